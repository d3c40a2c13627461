/*
 * Loads two independent lists, each switched on by its own feature value: matches found by a text
 * search, and specials taken from a league. Both signals are undefined while loading and an empty
 * list when there is nothing to show. The template relies on this difference: it shows the empty
 * state when both lists are known to be empty.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, Observable, of } from 'rxjs';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import { withFallback } from '../../../core/http/with-fallback';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_Evento } from '../../data/event';
import { freeTextSearch } from '../../data/event-operations';
import { readEvent } from '../../data/read-event';
import { SportService } from '../../data/sport.service';
import { SbEventList } from '../../events/sb-event-list';

/** The matches of the club that the operator sponsors, and the special bets on it. */
@Component({
  selector: 'page-velmora',
  imports: [EmptyState, PageLayout, SbEventList, SbNavbar],
  template: `
    <page-layout>
      <sb-navbar header back="home"><h1>Velmora</h1></sb-navbar>
      @if (matches(); as events) {
        @if (events.length) {
          <sb-event-list class="card" title="Próximos partidos" [events]="events" />
        }
        @if (specials()?.length) {
          <sb-event-list class="card" title="Vavidevu especiales" [events]="specials()" />
        }
        @if (!events.length && specials()?.length === 0) {
          <empty-state message="noMatches" />
        }
      } @else {
        <sb-event-list class="card" [events]="undefined" />
      }
    </page-layout>
  `,
})
export class VelmoraPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  /**
   * Must stay above the two lists, since `#load` reads it while they are initialised.
   */
  readonly #events = inject(Events);

  protected readonly matches = this.#load(this.#globalVars.features.VelmoraQuery, (text) =>
    this.#sports.send(freeTextSearch(text, true, readMatch)),
  );
  /**
   * The mode is added to a copy of each event.
   */
  protected readonly specials = this.#load(this.#globalVars.features.VelmoraId, (league) =>
    this.#sports
      .getEventsCountry(league)
      .pipe(map((events) => events.map((event) => ({ ...event, mode: 'expanded' as const })))),
  );

  /** Returns no events if the operator has not set the flag, or if the request fails. */
  #load(flag: string | undefined, request: (value: string) => Observable<C_Evento[]>) {
    // The fallback comes last, because a failure that had already become an empty list would no
    // longer reach `retryAfterAlert`.
    return toSignal(flag ? request(flag).pipe(retryAfterAlert(this.#events), withFallback([])) : of([]));
  }
}

/** Splits the name of the event at the first " - ", since the name of the opponent may contain another one. */
function readMatch(sent: unknown): C_Evento {
  const event = readEvent(sent);
  // "Velmora - Norte - B" gives the home team "Velmora" and the away team "Norte - B". Without a
  // separator, the whole name is the home team and the away team is empty.
  const [teamHome, ...away] = event.Name.split(' - ');
  return { ...event, teamHome, teamAway: away.join(' - ') };
}
