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
import { cut, ListShape, shapeEvent, ShapingStep, sixPack, special, withSixPack } from './columns';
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

/** An event with all its markets, each as its page shows it. */
export interface EventWithMarkets extends C_Evento {
  readonly Games: readonly C_GameGroupByName[];
}

const byDate = ({ StarDate: one }: C_Evento, { StarDate: other }: C_Evento) =>
  one < other ? -1 : Number(one > other);

/** Asks the server for everything that the sportsbook shows. */
@Service()
export class SportService extends BaseService {
  getSports(): Observable<C_Sport[]> {
    return this.send(sports);
  }

  /** The highlighted sports below a node of the tree; "-1" is its root. */
  getHighlightSports(parentId: string): Observable<C_Sport[]> {
    return this.send(highlightSports(parentId));
  }

  getHighlightCountries(sport: string, most: number): Observable<C_League[]> {
    return this.send(highlights(readLeague, sport, most));
  }

  /** The countries of a sport with their leagues. */
  getCountries(parentId: string): Observable<C_Country[]> {
    return this.send(countries(parentId));
  }

  /** The events of a league, with its main markets or with all those of one category. */
  getEventsCountry(league: string, category = 0, sport?: string): Observable<C_Evento[]> {
    const chosen = Math.max(category, 0);
    const shape = { category: chosen, ownColumns: true };
    return this.refreshed(events(league, chosen, sport)).pipe(
      map((list) =>
        this.#shape(list, [special, sixPack, cut, withSixPack], shape).sort(
          (one, other) => other.Priority - one.Priority || byDate(one, other),
        ),
      ),
    );
  }

  getEventsByDate(league: string, dayDifference: number, sport: string): Observable<C_Evento[]> {
    return this.refreshed(eventsByDate(league, dayDifference, sport)).pipe(
      map((list) => this.#shape(list, [special, sixPack, cut, withSixPack])),
    );
  }

  getHighligthEventsBySportHandle(sport: string, count = 20): Observable<C_Evento[]> {
    return this.send(highlightedEvents(sport, count)).pipe(
      map((list) => this.#shape(list, [special, sixPack, cut])),
    );
  }

  getLastMinute(): Observable<C_Evento[]> {
    return this.refreshed(lastMinute()).pipe(
      map((list) => this.#shape(list, [sixPack, special, cut, withSixPack])),
    );
  }

  /** The highlighted events of every sport, or of one. */
  getHomeEvent(sport?: string): Observable<SportHighlights[]> {
    return this.refreshed(homeHighlights(sport), true).pipe(
      map((groups) =>
        groups.map((group) => ({
          ...group,
          Events: this.#shape(group.Events, [special, sixPack, withSixPack, cut]),
        })),
      ),
    );
  }

  /** The running events of one sport, or of all. */
  GetLiveEventsBySportHandle(sport = ''): Observable<C_SportsLive[]> {
    return this.refreshed(liveEvents(sport)).pipe(
      map((list) => list.map((item) => this.#liveSport(item, [special, cut], byDate))),
    );
  }

  getHomeLiveEventCount(includeLiveCount = true): Observable<HomeLive> {
    return this.refreshed(homeLiveEvents(includeLiveCount), true).pipe(
      map((reply) => ({
        ...reply,
        events: reply.events.map((item) => this.#liveSport(item, [cut])),
      })),
    );
  }

  /** The markets of an event that has not begun. */
  getGamesNoLiveEvent(event: C_Evento): Observable<C_GameGroupByName[]> {
    return this.send(gamesNoLive(event.NodeId)).pipe(map((Games) => marketsOfEvent({ ...event, Games })));
  }

  /** A running event with its markets; nothing once it is over. */
  getGamesLiveEvent(nodeId: string): Observable<EventWithMarkets | undefined> {
    return this.refreshed(gamesLive(nodeId)).pipe(
      map((event) => (event?.NodeId ? { ...event, Games: marketsOfEvent(event) } : undefined)),
    );
  }

  /** The market categories of a league. Desktops show some markets as columns already. */
  GetCategoriesByLeague(league: string, kind: EventKind): Observable<C_LeagueCategory[]> {
    const shown = this.globalVars.isMobile ? [] : (gameTypes.getOne(kind) ?? []);
    return this.send(categoriesByLeague(league)).pipe(
      map((list) => list.filter(({ CategoryId }) => !shown.includes(CategoryId))),
    );
  }

  /**
   * Asks for a list that is refreshed. Once the customer has it, he is not told of a lost network. The home page has
   * several such lists: with an alert for each failure they would come again and again, so he is told once.
   */
  refreshed<Reply>(operation: Operation<Reply>, isHome = false): Observable<Reply> {
    let isPatient = isHome;
    let isTold = false;
    const onError: OnError = (failure, reply) => {
      if (isPatient && failure.status === 0)
        return timer(this.globalVars.home_rt).pipe(switchMap(() => reply));
      const tell = isTold ? this.handleBackgroundFailure : this.handleError;
      isTold = true;
      return tell(failure, reply);
    };
    const answered = () => {
      isPatient = true;
      isTold = false;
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
