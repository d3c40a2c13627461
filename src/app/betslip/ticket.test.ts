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
const ticket = (form: OrderForm) => C_TicketApuestas.parse(form);

describe('the order form', () => {
  const changed = 'Las cuotas han cambiado.';
  it.each([
    ['0', { downOdd: true }, false, []],
    ['1', { upOdd: true }, false, []],
    ['1', { downOdd: true }, true, []],
    ['2', { upOdd: true }, true, []],
    ['2', {}, false, [changed]],
  ])('with the rule "%s" takes %o as a change to look at: %s', (accept, odds, marked, errors) => {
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

  it.each<[string, number | undefined, string[], Outcome]>([
    ['a bet with its number, whatever the traders say', 0, ['1'], 'placed'],
    ['a bet that they look at', 0, [''], 'pending'],
    ['a bet that they have taken', 2, [''], 'placed'],
    ['a bet that they refuse', 3, [''], 'rejected'],
    ['a single that they look at beside a placed one', 0, ['1', ''], 'pending'],
    ['a single for which they offer less', 1, ['1', ''], 'offer'],
    ['a single that they refuse beside a placed one', 3, ['1', ''], 'placed'],
    ['a refused single', undefined, ['1', ''], 'placed'],
    ['a new bet', undefined, [''], 'open'],
  ])('knows %s', (_what, Status, numbers, outcome) => {
    const LineItems = numbers.map((TicketNumber, Id) => leg({ Id, TicketNumber }));
    const OveraskInfo = Status === undefined ? undefined : { Status };
    expect(ticket({ LineItems, OveraskInfo }).outcome).toBe(outcome);
  });

  it('takes the number of a lone bet from its entry', () => {
    const placed = ticket({ LineItems: [leg({ TicketNumber: '1000123', TotalPotentialWin: 200 })] });
    expect(placed).toMatchObject({ TicketNumber: '1000123', TotalPotentialWin: 200, isConfirmed: true });
    expect(placed.with({ Opened: true }).TicketNumber).toBe('1000123');
  });

  it.each([
    [['1', '2'], undefined, []],
    [['1', ''], 'someNotPlaced', []],
    [['', ''], undefined, ['Ninguna de las apuestas ha sido confirmada']],
  ])('tells what became of singles with the tickets %j', (numbers, some, none) => {
    const LineItems = numbers.map((TicketNumber, Id) => leg({ Id, TicketNumber }));
    const { MultisingleError, OrderErrorMessages } = ticket({ LineItems }).filterConfirmation();
    expect([MultisingleError, OrderErrorMessages]).toEqual([some, none]);
  });

  it.each([
    ['horse_racing', 0, 'CF'],
    ['soccer', 0, 'N/A'],
    ['soccer', 4, '3.5'],
  ])('writes the odds of a bet on %s that wins %i as %s', (SportHandle, TotalPotentialWin, text) => {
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
    'offers licence %i with bet type %i and %i legs to combine %j',
    (licence, BetType, MaxCombinations, tabs) => {
      const offered = betTypeTabs(ticket({ BetType, MaxCombinations }), licence);
      expect(offered.map(({ name, disabled }) => (disabled ? '-' : '') + name)).toEqual(tabs);
    },
  );

  it('offers the sizes of a system without its bankers', () => {
    const form = { BetType: 2, NumberOfResults: 5, NumberOfBanks: 1, MaxCombinations: 3, Combinations: 3 };
    const options = systemBetOptions(ticket({ ...form, TotalBets: 4 }), 'apuestas');
    expect(options.map(({ text }) => text)).toEqual(['2/4', '3/4 : 4 apuestas']);
  });
});
