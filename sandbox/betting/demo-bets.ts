import { roundToCents } from '../money.ts';
import type { Offer } from '../sports/offer.ts';
import { leagues } from '../sports/tree.ts';
import { settle } from './bets.ts';
import type { Bet } from './bets.ts';
import { product } from './lines.ts';
import { betTypes } from './slip.ts';
import { ticketLeg } from './tickets.ts';

const hour = 60 * 60 * 1000;

interface DemoBet {
  readonly sport: string;
  /** When the bet was placed. */
  readonly hoursAgo: number;
  /** The number of events in the bet. */
  readonly events: number;
  readonly stake: number;
  readonly shop?: true;
}

const demoBetList: readonly DemoBet[] = [
  { sport: 'soccer', hoursAgo: 74, events: 1, stake: 5 },
  { sport: 'tennis', hoursAgo: 51, events: 2, stake: 3 },
  { sport: 'basketball', hoursAgo: 50, events: 1, stake: 10 },
  { sport: 'soccer', hoursAgo: 49, events: 3, stake: 2, shop: true },
  { sport: 'soccer', hoursAgo: 27, events: 1, stake: 8 },
  { sport: 'soccer', hoursAgo: 1, events: 3, stake: 4 },
  { sport: 'soccer', hoursAgo: 0.5, events: 1, stake: 6, shop: true },
];

/** Demo bets of the last days, each on the next events of its sport. Bets whose events are over have been settled. */
export function demoBets(offer: Offer, now: number, unit: number): Bet[] {
  const all = demoBetList.map(({ sport, hoursAgo, events, stake, shop }, index): Bet => {
    const time = now - hoursAgo * hour;
    const found = leagues
      .filter((league) => league.sport === sport)
      .flatMap((league) => offer.events(league, time, time + 5 * hour))
      .filter(({ start }) => start > time)
      .slice(0, events);
    const legs = found.map((event) => {
      const [market] = offer.markets(event, time, [1, 97, 184]);
      const result = market.results.reduce((best, other) => (other.odd < best.odd ? other : best));
      return ticketLeg({
        id: result.id,
        odd: result.odd,
        banked: false,
        selection: { event, market, result },
      });
    });
    const winnings = roundToCents(stake * unit * product(legs.map(({ odd }) => odd)));
    return {
      ticket: String(100_000_000_001 + index),
      time,
      legs,
      shop,
      stake: stake * unit,
      winnings,
      type: events > 1 ? betTypes.combined : betTypes.single,
      size: 2,
      plainWinnings: winnings,
      state: 'open',
      paid: 0,
    };
  });
  // Shortly after the first event of the calendar there are no earlier events to bet on.
  const bets = all.filter(({ legs }) => legs.length > 0);
  settle({ bets, balance: 0 }, offer, now);
  return bets;
}
