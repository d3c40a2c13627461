import { Service } from '@angular/core';
import { map, Observable, switchMap, tap, timer } from 'rxjs';
import { BaseService, OnError } from '../../core/http/base.service';
import type { Operation } from '../../core/http/server-request';
import { marketsOfEvent } from '../markets/event-markets';
import type { C_GameGroupByName } from '../markets/market';
import type {
  C_Country,
  C_League,
  C_LeagueCategory,
  C_Sport,
  C_SportsLive,
  HomeLive,
  SportHighlights,
} from './catalogue';
import { countries, highlights, highlightSports, sports } from './catalogue-operations';
import { selectColumns, ListShape, shapeEvent, ShapingStep, sixPack, special, withSixPack } from './columns';
import type { C_Evento } from './event';
import {
  categoriesByLeague,
  events,
  eventsByDate,
  gamesLive,
  gamesNoLive,
  highlightedEvents,
  homeHighlights,
  homeLiveEvents,
  lastMinute,
  liveEvents,
} from './event-operations';
import { EventKind, gameTypes } from './game-types';
import { readLeague } from './read-catalogue';

/** An event with all its markets, as its page shows them. */
export interface EventWithMarkets extends C_Evento {
  readonly Games: readonly C_GameGroupByName[];
}

const byDate = ({ StarDate: one }: C_Evento, { StarDate: other }: C_Evento) =>
  one < other ? -1 : Number(one > other);

/** Loads sports, leagues, events and markets from the server. */
@Service()
export class SportService extends BaseService {
  getSports(): Observable<C_Sport[]> {
    return this.send(sports);
  }

  /** The highlighted sports below a node of the tree; "-1" is its root. */
  getHighlightSports(parentId: string): Observable<C_Sport[]> {
    return this.send(highlightSports(parentId));
  }

  getHighlightCountries(sport: string, limit: number): Observable<C_League[]> {
    return this.send(highlights(readLeague, sport, limit));
  }

  /** The countries of a sport with their leagues. */
  getCountries(parentId: string): Observable<C_Country[]> {
    return this.send(countries(parentId));
  }

  /** The events of a league, with the main markets or with all markets of one category. */
  getEventsCountry(league: string, category = 0, sport?: string): Observable<C_Evento[]> {
    const chosen = Math.max(category, 0);
    const shape = { category: chosen, ownColumns: true };
    return this.sendPolled(events(league, chosen, sport)).pipe(
      map((list) =>
        this.#shape(list, [special, sixPack, selectColumns, withSixPack], shape).sort(
          (one, other) => other.Priority - one.Priority || byDate(one, other),
        ),
      ),
    );
  }

  getEventsByDate(league: string, dayDifference: number, sport: string): Observable<C_Evento[]> {
    return this.sendPolled(eventsByDate(league, dayDifference, sport)).pipe(
      map((list) => this.#shape(list, [special, sixPack, selectColumns, withSixPack])),
    );
  }

  getHighligthEventsBySportHandle(sport: string, count = 20): Observable<C_Evento[]> {
    return this.send(highlightedEvents(sport, count)).pipe(
      map((list) => this.#shape(list, [special, sixPack, selectColumns])),
    );
  }

  getLastMinute(): Observable<C_Evento[]> {
    return this.sendPolled(lastMinute()).pipe(
      map((list) => this.#shape(list, [sixPack, special, selectColumns, withSixPack])),
    );
  }

  /** The highlighted events of every sport, or of one. */
  getHomeEvent(sport?: string): Observable<SportHighlights[]> {
    return this.sendPolled(homeHighlights(sport), true).pipe(
      map((groups) =>
        groups.map((group) => ({
          ...group,
          Events: this.#shape(group.Events, [special, sixPack, withSixPack, selectColumns]),
        })),
      ),
    );
  }

  /** The running events of one sport, or of all. */
  GetLiveEventsBySportHandle(sport = ''): Observable<C_SportsLive[]> {
    return this.sendPolled(liveEvents(sport)).pipe(
      map((list) => list.map((item) => this.#liveSport(item, [special, selectColumns], byDate))),
    );
  }

  getHomeLiveEventCount(includeLiveCount = true): Observable<HomeLive> {
    return this.sendPolled(homeLiveEvents(includeLiveCount), true).pipe(
      map((reply) => ({
        ...reply,
        events: reply.events.map((item) => this.#liveSport(item, [selectColumns])),
      })),
    );
  }

  /** The markets of an event that has not started. */
  getGamesNoLiveEvent(event: C_Evento): Observable<C_GameGroupByName[]> {
    return this.send(gamesNoLive(event.NodeId)).pipe(map((Games) => marketsOfEvent({ ...event, Games })));
  }

  /** A running event with its markets, or `undefined` if it is over. */
  getGamesLiveEvent(nodeId: string): Observable<EventWithMarkets | undefined> {
    return this.sendPolled(gamesLive(nodeId)).pipe(
      map((event) => (event?.NodeId ? { ...event, Games: marketsOfEvent(event) } : undefined)),
    );
  }

  /** The market categories of a league, on desktops without those that are shown as columns. */
  GetCategoriesByLeague(league: string, kind: EventKind): Observable<C_LeagueCategory[]> {
    const shown = this.globalVars.isMobile ? [] : (gameTypes.getOne(kind) ?? []);
    return this.send(categoriesByLeague(league)).pipe(
      map((list) => list.filter(({ CategoryId }) => !shown.includes(CategoryId))),
    );
  }

  /**
   * Sends the request for a list that is polled. Of several failures in a row, only the first one causes an alert. Once
   * the list has been loaded, a lost network causes none: the request is repeated until the network is back. Lists of
   * the home page (`isHome`) never report a lost network, since several of them would do so at the same time.
   */
  sendPolled<Reply>(operation: Operation<Reply>, isHome = false): Observable<Reply> {
    let retriesLostNetwork = isHome;
    let isReported = false;
    const onError: OnError = (failure, reply) => {
      if (retriesLostNetwork && failure.status === 0)
        return timer(this.globalVars.home_rt).pipe(switchMap(() => reply));
      const handleFailure = isReported ? this.handleBackgroundFailure : this.handleError;
      isReported = true;
      return handleFailure(failure, reply);
    };
    const answered = () => {
      retriesLostNetwork = true;
      isReported = false;
    };
    return this.send(operation, onError).pipe(tap(answered));
  }

  #liveSport(
    sport: C_SportsLive,
    steps: readonly ShapingStep[],
    order: (one: C_Evento, other: C_Evento) => number = () => 0,
  ): C_SportsLive {
    return { ...sport, Events: this.#shape(sport.Events.toSorted(order), steps) };
  }

  #shape(
    list: readonly C_Evento[],
    steps: readonly ShapingStep[],
    shape: Omit<ListShape, 'isMobile'> = {},
  ): C_Evento[] {
    const { isMobile } = this.globalVars;
    return list.map((event) => shapeEvent(event, steps, { ...shape, isMobile }));
  }
}
