/*
 * Reads a competition from the page parameters and turns its list of ids into one league per id.
 * The first league goes to the league component, which loads under the title with a second list
 * inside it. That second list joins the events of the remaining leagues, and is left out while it
 * is loading or empty.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { forkJoin, map } from 'rxjs';
import { decodeText } from '../../../core/decode-text';
import { Events } from '../../../core/events';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import * as read from '../../../core/read';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { injectPage } from '../../../platform/page';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { SportService } from '../../data/sport.service';
import { SbEventList } from '../../events/sb-event-list';
import { SbLeagueEvents } from '../../events/sb-league-events';

/** A competition whose matches belong to several leagues. */
const readSpecial = read.record({
  Name: read.withDefault(read.text, ''),
  SportHandle: read.withDefault(read.text, ''),
  CountryCode: read.text,
  /** The ids, separated by "-". */
  idLeagues: read.withDefault(read.text, ''),
  NodeId: read.text,
});

/** The events of a competition: first those of its main league, with category chips, then those of other leagues. */
@Component({
  selector: 'page-evento-special',
  imports: [PageLayout, SbEventList, SbLeagueEvents, SbNavbar],
  template: `
    <page-layout #layout>
      <sb-navbar header back="home">
        <h1>{{ name }}</h1>
      </sb-navbar>
      @if (main) {
        <sb-league-events [league]="main" (filter)="layout.scrollToTop()">
          @if (others()?.length) {
            <sb-event-list class="card" title="Vavidevu Anticipadas" [events]="others()" />
          }
        </sb-league-events>
      }
    </page-layout>
  `,
})
export class EventoSpecialPage extends BasePage {
  readonly #sports = inject(SportService);
  readonly #special = readSpecial(injectPage().params);
  /** Links contain a URL-encoded name. */
  protected readonly name = decodeText(this.#special.Name);
  /**
   * "12-34-56" gives three copies of the competition that differ in their NodeId. Splitting an
   * empty text gives one empty id, which the filter removes.
   */
  readonly #leagues = this.#special.idLeagues
    .split('-')
    .filter(Boolean)
    .map((NodeId) => ({ ...this.#special, NodeId }));

  /**
   * Undefined without ids; the page then shows just its title.
   */
  protected readonly main = this.#leagues.at(0);
  /**
   * The requests run together, and the lists are joined in the order of the ids once the last one
   * has answered. If one fails, the joined request fails. With fewer than two ids there is nothing
   * to request, and the signal stays undefined.
   */
  protected readonly others = toSignal(
    forkJoin(
      this.#leagues
        .slice(1)
        .map(({ NodeId, SportHandle }) => this.#sports.getEventsCountry(NodeId, -1, SportHandle)),
    ).pipe(
      map((lists) => lists.flat()),
      retryAfterAlert(inject(Events)),
    ),
  );

  /**
   * Reports the NodeId of the competition itself, not that of its main league.
   */
  getTrackingInfo(): PageTrackingInfo {
    const { name: nodeName } = this;
    return {
      uri: encodeURI(`/specialEvent/${nodeName}`),
      description: `Evento especial page - ${nodeName}`,
      additionalData: {
        nodeId: this.#special.NodeId,
        nodeName,
        sportHandle: this.#special.SportHandle,
      },
    };
  }
}
