/*
 * Checks which state stateOf derives from a ticket and which stake and winnings figuresOf shows
 * for it. Each case lists only the fields that matter, and the slip helper lays them over a ticket
 * with one leg. The figures are compared with toMatchObject, so a case may leave out the stake.
 */
import { C_TicketApuestas, OrderForm, TicketLineItem } from '../ticket';
import { figuresOf, stateOf } from './slip-state';

/**
 * The defaults agree with each other: a stake of 3 at odds of 2 wins 6.
 */
const leg = (more: Partial<TicketLineItem> = {}): TicketLineItem => ({
  Index: 1,
  Id: 1,
  Odd: 2,
  Amount: 3,
  AmountLocal: 3,
  TotalPotentialWin: 6,
  ...more,
});
/**
 * The form is spread last, so a case can replace the single default leg with its own LineItems.
 */
const slip = (form: OrderForm) => new C_TicketApuestas().with({ LineItems: [leg()], ...form });
const errors = { OrderErrors: { 1: 'No' }, OrderErrorMessages: ['No'] };

// The cases also fix which state wins when several could apply. Errors come before changed odds,
// and a TicketNumber means placed even while Status is 0 or 1. One leg with a number is enough for
// that.
it.each<[string, OrderForm]>([
  ['empty', { LineItems: [] }],
  ['building', {}],
  ['errors', { ...errors, hasChangesInOdds: true }],
  ['odds-changed', { hasChangesInOdds: true }],
  ['pending', { OveraskInfo: { Status: 0 } }],
  ['offer', { OveraskInfo: { Status: 1 } }],
  ['timed-out', { OveraskInfo: { Status: 1 }, overaskTimeOut: 'timed-out' }],
  ['rejected', { OveraskInfo: { Status: 3 } }],
  ['placed', { OveraskInfo: { Status: 2 } }],
  ['placed', { OveraskInfo: { Status: 0 }, TicketNumber: '100' }],
  [
    'placed',
    {
      LineItems: [leg({ TicketNumber: '100' }), leg()],
      OveraskInfo: { Status: 1 },
      overaskTimeOut: 'declined',
    },
  ],
])('the state is "%s" for %o', (state, form) => {
  expect(stateOf(slip(form))).toBe(state);
});

// Winnings scale with the shown stake: 6 for a saved 3 becomes 6 / 3 * 4.5 = 9 for "4,5". With
// several singles each leg is scaled by itself, so the untouched leg gives 6 and the one typed as
// 6 gives 12, together 18.
it.each<[string, OrderForm, object]>([
  ['as the server sends them', { Total: 3, TotalLocal: '3', TotalPotentialWin: 6 }, { winnings: 6 }],
  ['for the typed stake', { Total: 3, TotalLocal: '4,5', TotalPotentialWin: 6 }, { winnings: 9 }],
  ['for an emptied stake', { Total: 3, TotalLocal: '0', TotalPotentialWin: 6 }, { winnings: 0 }],
  [
    'for the stake that the traders offer',
    { Total: 3, TotalLocal: '3', TotalPotentialWin: 6, OveraskInfo: { Status: 1, MaxStake: 1 } },
    { stake: 1, winnings: 2 },
  ],
  [
    'for the original stake while the traders review it',
    { Total: 3, TotalLocal: '3', TotalPotentialWin: 6, OveraskInfo: { Status: 0, MaxStake: 1 } },
    { stake: '3', winnings: 6 },
  ],
  [
    'for several singles while the stake of one is being typed',
    { LineItems: [leg(), leg({ AmountLocal: '6' })], Total: 6, TotalLocal: '9', TotalPotentialWin: 12 },
    { winnings: 18 },
  ],
  [
    'of a placed bet, which come in hundredths',
    { Total: 3, TotalPotentialWin: 600, TicketNumber: '100' },
    { stake: 3, winnings: 6 },
  ],
  [
    'of the placed ones of several singles',
    { LineItems: [leg({ TicketNumber: '100', TotalPotentialWin: 600 }), leg()], Total: 6 },
    { stake: 3, winnings: 6 },
  ],
])('the slip shows winnings %s', (_case, form, figures) => {
  expect(figuresOf(slip(form))).toMatchObject(figures);
});
