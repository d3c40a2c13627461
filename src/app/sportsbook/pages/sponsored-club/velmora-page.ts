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
  readonly #events = inject(Events);

  protected readonly matches = this.#ask(this.#globalVars.features.VelmoraQuery, (text) =>
    this.#sports.send(freeTextSearch(text, true, readMatch)),
  );
  protected readonly specials = this.#ask(this.#globalVars.features.VelmoraId, (league) =>
    this.#sports
      .getEventsCountry(league)
      .pipe(map((events) => events.map((event) => ({ ...event, mode: 'expanded' as const })))),
  );

  /** A part that the operator has not set up, or that fails, is left out. */
  #ask(flag: string | undefined, request: (value: string) => Observable<C_Evento[]>) {
    return toSignal(flag ? request(flag).pipe(retryAfterAlert(this.#events), withFallback([])) : of([]));
  }
}

/** The club may meet a side whose own name holds the sign between the two. */
function readMatch(sent: unknown): C_Evento {
  const event = readEvent(sent);
  const [teamHome, ...away] = event.Name.split(' - ');
  return { ...event, teamHome, teamAway: away.join(' - ') };
}
