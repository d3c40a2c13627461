import { serverDate } from '../server-date.ts';
import type { BettingEvent, Market } from './betting-event.ts';
import { countryNames } from './catalogue.ts';
import { scoreOf, matchStateAt } from './fixtures.ts';
import { liveData } from './live-data.ts';
import { categories } from './markets/market-plan.ts';
import { marketsOf } from './markets/markets.ts';
import type { Offer } from './offer.ts';
import { leagues, sportOf } from './tree.ts';

/** The type codes of the nodes in the sports tree. */
const nodeTypes = { event: 12, market: 13, result: 14 };

/** The offer and the current time. */
interface Offered {
  readonly offer: Offer;
  readonly now: () => number;
}

/** Leagues at the beginning of the catalogue have a higher priority. */
const priorityOf = ({ league }: BettingEvent) =>
  Math.max(1, 20 - leagues.filter(({ sport }) => sport === league.sport).indexOf(league));

function marketRecord(market: Market, event: BettingEvent, isLive: boolean) {
  const { id, type, name, display, category, priority, line, locked, results } = market;
  const common = { SportHandle: event.league.sport, Locked: locked };
  return {
    NodeId: String(id),
    ParentNodeId: String(event.id),
    EventNodeTypeId: nodeTypes.market,
    Name: name,
    GameType: type,
    DisplayTypeName: display,
    Priority: priority,
    ...(line && { Spov: line }),
    CategoryInfo: categories[category],
    CategoryInfos: [categories[category]],
    ChildrenCount: results.length,
    ...common,
    Results: results.map((result) => ({
      NodeId: String(result.id),
      ParentNodeId: String(id),
      EventNodeTypeId: nodeTypes.result,
      Name: result.name,
      Odd: result.odd,
      SortOrder: result.order,
      IsLive: isLive,
      Priority: 0,
      ChildrenCount: 0,
      ...common,
    })),
  };
}

/** The markets of an event in the server's format. */
export function marketRecords(event: BettingEvent, { offer, now }: Offered, types?: readonly number[]) {
  const moment = now();
  const isLive = event.start <= moment;
  return offer.markets(event, moment, types).map((market) => marketRecord(market, event, isLive));
}

/** The streaming providers of running events; every fourth event has none. */
const streamers = ['img', 'watchbet', 'betradar', ''];

/** An event in the server's format, with the markets of the given types. */
export function eventRecord(event: BettingEvent, offered: Offered, types?: readonly number[]) {
  const { id, league, name, start, fixture } = event;
  const now = offered.now();
  const state = fixture && matchStateAt(fixture, now);
  const sport = sportOf(league);
  const Games = marketRecords(event, offered, types);
  return {
    NodeId: String(id),
    ParentNodeId: league.id,
    EventNodeTypeId: nodeTypes.event,
    Name: name,
    LeagueName: league.name,
    CountryCode: league.country,
    CountryName: countryNames[league.country],
    SportHandle: sport.handle,
    SportName: sport.name,
    SportId: sport.id,
    StarDate: serverDate(start),
    Priority: priorityOf(event),
    Locked: false,
    isLive: state !== undefined,
    StatisticsId: String(id),
    StreamingId: String(id),
    StreamingEnabled: state ? streamers[id % streamers.length] : '',
    // The statistics provider only covers the first league of each sport.
    LTMEnabled: fixture !== undefined && sport.countries[0].leagues[0] === league,
    ChildrenCount: fixture ? marketsOf(fixture).length : 1,
    Games,
    ...(state && {
      liveData: liveData(fixture, now),
      DefaultGame: Games.at(0),
      IsActive: true,
      ResultInfo: scoreOf(fixture, state).join('-'),
    }),
  };
}
