/*
 * Renders a bet sheet for several pairs of licence and bet state, and checks the label beside the
 * winnings and the legal texts. The licence is set before the component is created, and the raw
 * ticket passes through `readTicket`, so the conversion from the server's format is covered too.
 * The expected texts are translation keys.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../core/global-vars';
import { testServer } from '../core/http/testing';
import { LicenseType } from '../core/licence';
import { readTicket } from './bet-records';
import { BetSheet } from './bet-sheet';

const { Nacional, Madrid, Colombia } = LicenseType;

it.each([
  [Nacional, '3', false, 'compapuestaP2', 'textBetLicenNac|testBootomTicket'],
  [Nacional, '1', true, 'hDetailsGan', 'textHistLicen|testBootomTicket'],
  [Madrid, '4', false, 'compapuestaP2', 'textHistLicen|testBootomTicket'],
  [Colombia, '0', false, 'compapuestaP2', ''],
  [Colombia, '5', true, 'hDetailsGan', 'textHistLicen|testBootomTicket'],
])(
  'under licence %i, a bet with state %s (paper ticket: %s) has the label %s for its winnings and the legal texts "%s"',
  async (licenseType, TicketStatusNumber, isPaperTicket, label, legalTexts) => {
    testServer();
    TestBed.inject(GlobalVars).licenseType = licenseType;
    const fixture = TestBed.createComponent(BetSheet);
    const sent = { TicketNumber: '1', TicketStatusNumber, Stake: 2, PotentialWinnings: 9 };
    fixture.componentRef.setInput('bet', readTicket({ ...sent, CancelationReason: 'Aplazado' }));
    fixture.componentRef.setInput('isPaperTicket', isPaperTicket);
    await fixture.whenStable();
    const sheet = fixture.nativeElement as HTMLElement;
    const labels = [...sheet.querySelectorAll('dt')];
    // When no `dt` has the expected label, the chain yields undefined, which `toMatch` rejects, so
    // a missing label fails as well.
    expect(labels.find(({ textContent }) => textContent === label)?.nextElementSibling?.textContent).toMatch(
      /9/,
    );
    const notes = [...sheet.querySelectorAll('legal-notes span')];
    // Joining keeps the document order, so swapped notes fail. The empty string for Colombia means
    // no legal text.
    expect(notes.map(({ textContent }) => textContent).join('|')).toBe(legalTexts);
  },
);
