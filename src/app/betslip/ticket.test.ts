/*
 * Checks what the slip derives from an order form: prompts for changed odds, the outcome of a bet,
 * refused singles, the odds text, and the choices of bet type and system size. The cases parse a
 * partial form into an immutable slip and compare the derived values, so they share no state.
 * Fields left out of a form take the values of an empty slip, such as single for the bet type.
 */
import { betTypeTabs, systemBetOptions } from './bet-choices';
import { C_TicketApuestas, OrderForm, Outcome, TicketLineItem } from './ticket';

const leg = (changes: object = {}): TicketLineItem => ({
  Index: 1,
  Id: 1,
  Odd: 2,
  Amount: 1,
  TotalPotentialWin: 2,
  ...changes,
});
/**
 * Parsing also moves the ticket number of a lone leg to the slip, so cases with one leg go through
 * that step too.
 */
const ticket = (form: OrderForm) => C_TicketApuestas.parse(form);

describe('the order form', () => {
  const changed = 'Las cuotas han cambiado.';
  it.each([
    ['0', { downOdd: true }, false, []],
    ['1', { upOdd: true }, false, []],
    ['1', { downOdd: true }, true, []],
    ['2', { upOdd: true }, true, []],
    ['2', {}, false, [changed]],
  ])('with the setting "%s" asks the customer to accept %o: %s', (accept, odds, marked, errors) => {
    // The message differs in case from its entry in `OrderErrors`, so it disappears only if
    // `deleteError` ignores case.
    const form = ticket({
      LineItems: [leg(odds)],
      OrderErrors: { 51937: changed },
      OrderErrorMessages: [changed.toUpperCase()],
    });
    const { hasChangesInOdds, OrderErrorMessages } = form.markChangesInOdds(accept);
    expect([hasChangesInOdds, OrderErrorMessages.map((text) => text.toLowerCase())]).toEqual([
      marked,
      errors.map((text) => text.toLowerCase()),
    ]);
  });

  // With numbers "1" and "", one of two singles is placed, so the review still counts: status 0
  // gives pending. Status 3 gives rejected, which yields to the number that exists.
  it.each<[string, number | undefined, string[], Outcome]>([
    ['a bet with a ticket number, whatever the review says', 0, ['1'], 'placed'],
    ['a bet under review', 0, [''], 'pending'],
    ['an accepted bet', 2, [''], 'placed'],
    ['a rejected bet', 3, [''], 'rejected'],
    ['a single under review beside a placed one', 0, ['1', ''], 'pending'],
    ['a single with an offer beside a placed one', 1, ['1', ''], 'offer'],
    ['a rejected single beside a placed one', 3, ['1', ''], 'placed'],
    ['a single without a ticket number beside a placed one', undefined, ['1', ''], 'placed'],
    ['a new bet', undefined, [''], 'open'],
  ])('knows the outcome of %s', (_what, Status, numbers, outcome) => {
    const LineItems = numbers.map((TicketNumber, Id) => leg({ Id, TicketNumber }));
    const OveraskInfo = Status === undefined ? undefined : { Status };
    expect(ticket({ LineItems, OveraskInfo }).outcome).toBe(outcome);
  });

  it('reads the ticket number of the only bet from its entry', () => {
    const placed = ticket({ LineItems: [leg({ TicketNumber: '1000123', TotalPotentialWin: 200 })] });
    expect(placed).toMatchObject({ TicketNumber: '1000123', TotalPotentialWin: 200, isConfirmed: true });
    // `with` does not repeat the move from the entry, whose number is now empty; the slip's own
    // number has to survive the copy.
    expect(placed.with({ Opened: true }).TicketNumber).toBe('1000123');
  });

  it.each([
    [['1', '2'], undefined, []],
    [['1', ''], 'someNotPlaced', []],
    [['', ''], undefined, ['Ninguna de las apuestas ha sido confirmada']],
  ])('reports which singles were not placed, for the ticket numbers %j', (numbers, some, none) => {
    const LineItems = numbers.map((TicketNumber, Id) => leg({ Id, TicketNumber }));
    const { MultisingleError, OrderErrorMessages } = ticket({ LineItems }).filterConfirmation();
    expect([MultisingleError, OrderErrorMessages]).toEqual([some, none]);
  });

  it.each([
    ['horse_racing', 0, 'CF'],
    ['soccer', 0, 'N/A'],
    ['soccer', 4, '3.5'],
  ])('writes the odds of a bet on %s that wins %i as %s', (SportHandle, TotalPotentialWin, text) => {
    // `amountBet` tests `IsSelected` for truth, so a soccer leg without the field would give "CF".
    const LineItems = [leg({ SportHandle, IsSelected: true })];
    expect(ticket({ LineItems, TotalPotentialWin, Odd: 3.5 }).amountBet).toBe(text);
  });

  it.each([
    [0, 0, 0, ['tSen', '-tAcu']],
    [1, 0, 2, ['tSen', 'tAcu', '-tMul']],
    [1, 0, 3, ['tSen', 'tAcu', 'tMul']],
    [1, 1, 1, ['tSen', 'tAcu', '-tMul']],
    [1, 0, 1, ['tSen', '-tAcu', '-tMul']],
  ])(
    'shows under licence %i, for bet type %i and %i combinable legs, the tabs %j',
    (licence, BetType, MaxCombinations, tabs) => {
      const offered = betTypeTabs(ticket({ BetType, MaxCombinations }), licence);
      // A leading minus marks a disabled tab, so one list checks order, presence and state.
      expect(offered.map(({ name, disabled }) => (disabled ? '-' : '') + name)).toEqual(tabs);
    },
  );

  // Bankers are left out of the second number: 5 selections with 1 banker give "/4". Size 4 is not
  // among the choices in the second row, so the first one is selected.
  it.each([
    [5, 1, 3, ['2/4', '3/4 : 4 apuestas']],
    [5, 1, 4, ['2/4 : 4 apuestas', '3/4']],
    [3, 1, 2, ['2/2 : 4 apuestas']],
  ])(
    'offers for %i selections with %i banker and the size %i the sizes %j, one of them selected',
    (NumberOfResults, NumberOfBanks, Combinations, texts) => {
      // The count in the selected text is this `TotalBets`, not a calculation: 2 out of 4 would
      // make 6 bets.
      const form = { BetType: 2, MaxCombinations: 3, TotalBets: 4 };
      const options = systemBetOptions(
        ticket({ ...form, NumberOfResults, NumberOfBanks, Combinations }),
        'apuestas',
      );
      expect(options.map(({ text }) => text)).toEqual(texts);
    },
  );
});
