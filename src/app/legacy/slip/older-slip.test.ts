/*
 * Checks the rules of the older slip as three tables: which warning replaces the bet button, which
 * bet types are offered, and which stakes are suggested. Tickets for the first two are parsed from
 * partial data, so each row names only the fields that matter to it.
 */
import { LicenseType } from '../../core/licence';
import { C_TicketApuestas, OrderForm } from '../../betslip/ticket';
import { olderTabs, warningOf } from './older-slip';
import { suggestedStakes } from './suggested-stakes';

const { Nacional, Madrid, Mexico, Colombia, Panama } = LicenseType;

const changed = 'Las cuotas han cambiado.';
const lowBalance = 'No tienes saldo suficiente.';

it.each([
  ['0', 'falls', [changed], undefined],
  ['0', '', [lowBalance], { text: lowBalance, needsAcceptance: true }],
  ['1', 'rises', [changed], undefined],
  ['1', 'rises', [changed, lowBalance], { text: lowBalance, needsAcceptance: false }],
  ['1', 'falls', [changed], { text: 'sharechange', needsAcceptance: true }],
  ['2', 'rises', [changed], { text: 'quotachanged', needsAcceptance: false }],
  ['2', 'falls', [changed], { text: 'sharechange', needsAcceptance: true }],
  [
    '2',
    '',
    ['Error: The bet amount exceeds allowable limit for this event.'],
    { text: 'For this event you can no longer place live bets', needsAcceptance: false },
  ],
])(
  'setting "%s", odds that %s and errors %o show %o',
  (acceptedChanges, direction, OrderErrorMessages, warning) => {
    // The odds of the leg stay at 2 in each row; only the flags `upOdd` and `downOdd` tell the
    // direction.
    const leg = { Index: 1, Id: 1, Odd: 2, Amount: 1, TotalPotentialWin: 2 };
    // Errors are keyed by code, so a row with two texts other than `changed` would keep only the
    // last one under 51902.
    const ticket = C_TicketApuestas.parse({
      LineItems: [{ ...leg, upOdd: direction === 'rises', downOdd: direction === 'falls' }],
      OrderErrorMessages,
      OrderErrors: Object.fromEntries(
        OrderErrorMessages.map((text) => [text === changed ? '51937' : '51902', text]),
      ),
    });
    expect(warningOf(ticket.markChangesInOdds(acceptedChanges), acceptedChanges)).toEqual(warning);
  },
);

it.each<[LicenseType, OrderForm, string]>([
  [Nacional, { MaxCombinations: 3 }, '-tSen tAcu'],
  [Nacional, { MaxCombinations: 1 }, 'tSen -tAcu'],
  [Madrid, { MaxCombinations: 2 }, 'tSen tAcu -tMul'],
  [Madrid, { MaxCombinations: 3, MultipleChoice: true }, 'tSen tMWay tMul'],
  [Mexico, { MaxCombinations: 1, MultipleChoice: true }, 'tSen -tMWay -tMul'],
  [Mexico, { MaxCombinations: 0, BetType: 1 }, 'tSen -tAcu -tMul'],
])('under the licence %i a ticket with %o has the bet types %s', (licence, form, tabs) => {
  // A minus sign marks a disabled tab: under Nacional, three possible combinations disable the
  // single bet and give "-tSen tAcu".
  const names = olderTabs(C_TicketApuestas.parse(form), licence).map(
    ({ name, disabled }) => (disabled ? '-' : '') + name,
  );
  expect(names.join(' ')).toBe(tabs);
});

it.each([
  [Nacional, 0, 1, [5, 10, 20, 50, 100]],
  [Nacional, 0, 4, [5, 10, 20, 50, 100]],
  [Nacional, 1, 1, [0.2, 0.6, 1, 2, 100]],
  [Madrid, 2, 3, [0.6, 1.8, 3, 6, 99.6]],
  [Mexico, 0, 1, [10, 30, 50, 100, 500]],
  [Mexico, 2, 3, [12, 36, 60, 120, 492]],
  [Colombia, 0, 1, [1000, 3000, 5000, 10_000, 30_000]],
  [Panama, 0, 1, [0.2, 0.6, 1, 2, 100]],
])(
  'under the licence %i a ticket of type %i with %i bets has the suggested stakes %o',
  (licence, BetType, TotalBets, stakes) => {
    // The comparison is exact, so an unrounded 0.2 * 3 = 0.6000000000000001 would fail. For three
    // system bets in Mexico the unit is 3, raised to 12 to reach the minimum of 10, and the
    // largest multiple up to 500 is 41 * 12 = 492.
    expect(suggestedStakes({ BetType, TotalBets }, licence)).toEqual(stakes);
  },
);
