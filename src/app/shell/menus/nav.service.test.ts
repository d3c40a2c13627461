/*
 * Checks which pages the 'TolvanCard' group of the menu offers, by licence, by whether the
 * customer's card is active and by whether linking is allowed. Each row sets the shared state
 * first and only then asks NavService for its groups.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../frame/global-vars';
import { testServer } from '../../frame/http/testing';
import { LicenseType } from '../../frame/licence';
import { NavService } from './nav.service';

// An expected undefined means that the whole group is missing, not that it is there without items.
it.each([
  [LicenseType.Nacional, { active: false, mayLink: true }, ['CardRequestPage', 'CardLinkPage']],
  [LicenseType.Nacional, { active: false, mayLink: false }, undefined],
  [LicenseType.Mexico, { active: false, mayLink: true }, ['CardLinkPage']],
  [
    LicenseType.Mexico,
    { active: true, mayLink: true },
    ['MisApuestasPresencialesPage', 'MyCardPage', 'MyCardTransferPage'],
  ],
])('under licence %i a customer with the card %o is offered %j', (LICENSE_TYPE, card, pages) => {
  testServer({ LICENSE_TYPE });
  const globalVars = TestBed.inject(GlobalVars);
  globalVars.user.tolvanCard.active = card.active;
  globalVars.features = { TarjetaTolvanEnabled: true, CardAssociationAllowed: card.mayLink };
  const group = TestBed.inject(NavService)
    .groups()
    .find(({ key }) => key === 'TolvanCard');
  expect(group?.items.map(({ page }) => page)).toEqual(pages);
});
