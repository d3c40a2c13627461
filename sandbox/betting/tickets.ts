import { roundToCents } from '../money.ts';
import type { OperatorContext } from '../operator-context.ts';
import type { Bet, BetLeg, Bettor } from './bets.ts';
import { winningsOf } from './order-form.ts';
import { betTypes } from './slip.ts';
import type { Entry, Leg, RaceBet, Slip } from './slip.ts';

/** A selection in the form in which a ticket stores it. */
export const ticketLeg = ({
  id,
  odd,
  banked,
  place,
  selection: { event, market, result },
}: Omit<Leg, 'change' | 'amount' | 'errors'>): BetLeg => ({
  id,
  odd,
  banked,
  place,
  sport: event.league.sport,
  league: event.league.name,
  event: event.name,
  start: event.start,
  market: place === 2 ? 'Colocado' : market.name,
  result: result.name,
});

const arrivals: Readonly<Record<string, string>> = { Forecast: 'Gemela', Tricast: 'Trío' };

/** A forecast or tricast. The customer may have chosen the second runner first, so they are sorted by place. */
function raceTicketLeg({ Id, BetType, Participants, Ordered }: RaceBet, { offer }: OperatorContext): BetLeg {
  const event = offer.event(Number(Id))!;
  const runners = Participants.toSorted((one, other) => one.Place - other.Place);
  return {
    id: Number(runners[0].Id),
    odd: -1,
    banked: false,
    sport: event.league.sport,
    league: event.league.name,
    event: event.name,
    start: event.start,
    market: arrivals[BetType],
    result: runners.map(({ Place, Name }) => (Ordered ? `${Place}º ${Name}` : Name)).join(', '),
    arrival: { runners: runners.map((runner) => Number(runner.Id)), ordered: Ordered },
  };
}

/** Writes the ticket of one single, or of the slip as a whole, and charges the stake or uses up the free bet. */
export function writeTicket(
  slip: Slip,
  single: Entry | undefined,
  customer: Bettor,
  context: OperatorContext,
): void {
  const { ticked: legs, type, size, stake, voucher } = slip;

  function write(bet: Pick<Bet, 'legs' | 'stake' | 'winnings'> & Partial<Bet>): string {
    context.tickets += 1;
    const licence = String(context.licence.code).padStart(2, '0');
    const ticket = `1${licence}0${48_200_000 + context.tickets * 37}`;
    const { winnings: plainWinnings } = bet;
    customer.bets.push({
      ticket,
      time: context.now(),
      type,
      size,
      plainWinnings,
      state: 'open',
      paid: 0,
      ...bet,
    });
    if (!bet.voucher) customer.balance = roundToCents(customer.balance - bet.stake);
    return ticket;
  }

  if (single) {
    const { amount } = single;
    const isLeg = 'selection' in single;
    const winnings = isLeg && single.odd !== -1 ? roundToCents(amount * single.odd) : 0;
    const leg = isLeg ? ticketLeg(single) : raceTicketLeg(single, context);
    single.ticket = write({ legs: [leg], stake: amount, winnings });
    return;
  }
  const { boosted: winnings, plain: plainWinnings } = winningsOf(slip);
  const bet = { legs: legs.map(ticketLeg), stake, winnings, plainWinnings, voucher: voucher?.code };
  // The number of a single belongs to its selection, not to the slip.
  (type === betTypes.single ? legs[0] : slip).ticket = write(bet);
  customer.vouchers = customer.vouchers.filter(({ code }) => code !== voucher?.code);
}
