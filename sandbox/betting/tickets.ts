import type { House } from '../house.ts';
import { cents } from '../money.ts';
import type { Bet, BetLeg, Bettor } from './bets.ts';
import { winningsOf } from './order-form.ts';
import { betTypes } from './slip.ts';
import type { Leg, RaceBet, Slip } from './slip.ts';

/** A leg as the ticket names it. */
export const written = ({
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
  market: market.name,
  result: result.name,
});

function writtenRace({ Id, BetType, Participants, Ordered }: RaceBet, { offer }: House): BetLeg {
  const event = offer.event(Number(Id))!;
  return {
    id: Number(Participants[0].Id),
    odd: -1,
    banked: false,
    sport: event.league.sport,
    league: event.league.name,
    event: event.name,
    start: event.start,
    market: BetType,
    result: Participants.map(({ Name }) => Name).join(', '),
    arrival: { runners: Participants.map((runner) => Number(runner.Id)), ordered: Ordered },
  };
}

/** Writes the tickets of a slip and takes the money for them, or the free bet. Singles that are closed cost nothing. */
export function writeTickets(slip: Slip, customer: Bettor, house: House): void {
  const { legs, raceBets, type, size, stake, voucher } = slip;

  function write(bet: Pick<Bet, 'legs' | 'stake' | 'winnings'> & Partial<Bet>): string {
    house.tickets += 1;
    const licence = String(house.licence.code).padStart(2, '0');
    const ticket = `1${licence}0${48_200_000 + house.tickets * 37}`;
    const { winnings: plainWinnings } = bet;
    customer.bets.push({
      ticket,
      time: house.now(),
      type,
      size,
      plainWinnings,
      state: 'open',
      paid: 0,
      ...bet,
    });
    if (!bet.voucher) customer.balance = cents(customer.balance - bet.stake);
    return ticket;
  }

  if (legs.length && !slip.severalSingles) {
    const { boosted: winnings, plain: plainWinnings } = winningsOf(slip);
    const bet = { legs: legs.map(written), stake, winnings, plainWinnings, voucher: voucher?.code };
    // A single has its number on its leg.
    (type === betTypes.single ? slip.legs[0] : slip).ticket = write(bet);
    customer.vouchers = customer.vouchers.filter(({ code }) => code !== voucher?.code);
    return;
  }
  for (const leg of legs.filter(({ errors }) => !errors.length)) {
    const winnings = leg.odd === -1 ? 0 : cents(leg.amount * leg.odd);
    leg.ticket = write({ legs: [written(leg)], stake: leg.amount, winnings });
  }
  for (const bet of raceBets)
    bet.ticket = write({ legs: [writtenRace(bet, house)], stake: bet.amount, winnings: 0 });
}
