/*
 * Checks two things about `NavService`: which card entries it offers under each licence, and how
 * its badges and the announcement of free bets follow the session. The badge tests log a sandbox
 * visitor in and exchange the user object in `GlobalVars`, calling `bindBadges` to load the counts
 * for a new user.
 */
import { TestBed } from '@angular/core/testing';
import { delay } from 'rxjs';
import { Visitor } from '../../../../sandbox/testing.ts';
import { GlobalVars } from '../../core/global-vars';
import { testOperator } from '../../core/http/test-operator';
import { testServer } from '../../core/http/testing';
import { LicenseType } from '../../core/licence';
import { C_User } from '../../core/models/user';
import { Prompts } from '../../core/prompts';
import { NavService } from './nav.service';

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
  // `undefined` stands for a missing group, not for an empty one: with no card and no right to
  // link one, no item is left and the heading goes too.
  expect(group?.items.map(({ page }) => page)).toEqual(pages);
});

it('resets the count of free bets at the logout', () => {
  const visitor = new Visitor();
  visitor.login('carla');
  testOperator(visitor);
  TestBed.overrideProvider(Prompts, { useValue: { confirm: vi.fn(), text: (key: string) => key } });
  const globalVars = TestBed.inject(GlobalVars);
  const menu = TestBed.inject(NavService);
  const badges = () => menu.groups().reduce((sum, { badge }) => sum + badge, 0);
  globalVars.user = new C_User(true);
  menu.bindBadges();
  expect(badges()).toBeGreaterThan(0);
  globalVars.user = new C_User(false);
  menu.bindBadges();
  // Sets the flag on the same user object without calling `bindBadges` again. A count that was
  // merely hidden while logged out would reappear here, so zero shows that it was really reset.
  globalVars.user.logged = true;
  expect(badges()).toBe(0);
});

it('does not announce free bets if the customer has logged out before the reply', async () => {
  // Must come before the requests, so that the delay of 500 ms runs on the fake clock.
  vi.useFakeTimers();
  const visitor = new Visitor();
  visitor.login('carla');
  testOperator(visitor, {}, (answer) => answer.pipe(delay(500)));
  const confirm = vi.fn();
  TestBed.overrideProvider(Prompts, { useValue: { confirm, text: (key: string) => key } });
  const globalVars = TestBed.inject(GlobalVars);
  const menu = TestBed.inject(NavService);
  // The order matters, because the calls of `confirm` add up over both rounds: 0 after the
  // customer who left, then 1 after the one who stayed.
  for (const stays of [false, true]) {
    globalVars.user = new C_User(true);
    menu.bindBadges();
    // The reply is still on its way here, as the clock moves only in the next step.
    if (!stays) globalVars.user = new C_User(false);
    await vi.advanceTimersByTimeAsync(500);
    expect(confirm).toHaveBeenCalledTimes(Number(stays));
  }
  vi.useRealTimers();
});
