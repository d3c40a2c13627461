/*
 * Lists special accumulator bets with their bonus and the number of selections they ask for.
 * Creation runs two requests in sequence: the countries of the sport, then the events of the first
 * league found. The answer is kept raw in #events, and a computed list turns it into what the
 * template shows. Opening an event hands it as an object to the page of its markets.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap } from 'rxjs';
import { TicketFacade } from '../../../betslip/ticket.facade';
import { Events } from '../../../core/events';
import { FormatOdd } from '../../../core/format/format-odd';
import { GlobalVars } from '../../../core/global-vars';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import { TranslatePipe } from '../../../core/translate-pipe';
import { TolvanIcon } from '../../../ui/icon/icon';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { SportSectionTitle } from '../../../ui/section-title/sport-section-title';
import type { C_Evento, C_Result } from '../../data/event';
import { countriesOfSport } from '../../data/event-operations';
import { SportService } from '../../data/sport.service';

/** Splits a name such as "10% (3+ sel)" into the bonus and the minimum number of selections. */
function offerOf(result: C_Result) {
  const { Name = '' } = result;
  // For "10% (3+ sel)" the text before the first space gives "10%" and the digits after the
  // bracket give "3", as a string. A name without a bracket followed by digits leaves selections
  // undefined, and a missing name also gives an empty percent.
  return { result, percent: Name.split(' ')[0], selections: /\((\d+)/.exec(Name)?.[1] };
}

/** Special bets that increase the winnings of an accumulator. */
@Component({
  selector: 'evento-mejora-page',
  imports: [FormatOdd, PageLayout, SportSectionTitle, TolvanIcon, TranslatePipe],
  templateUrl: './evento-mejora-page.html',
  styleUrl: './evento-mejora-page.css',
})
export class EventoMejoraPage {
  readonly #globalVars = inject(GlobalVars);
  protected readonly slip = inject(TicketFacade);

  readonly #events = signal<readonly C_Evento[]>([]);
  /**
   * Offers come from the first game alone, and an event without games gets an empty list. A
   * ChildrenCount of 1 or none leaves hasMore false; 2 makes it true.
   */
  protected readonly events = computed(() =>
    this.#events().map((event) => ({
      event,
      offers: (event.Games.at(0)?.Results ?? []).map(offerOf),
      hasMore: (event.ChildrenCount ?? 0) > 1,
    })),
  );

  constructor() {
    const sports = inject(SportService);
    sports
      .send(countriesOfSport('mejora_la_linea'))
      .pipe(
        switchMap((countries) => {
          // Without a country or a league the chain ends in EMPTY, and the list stays empty
          // without an error.
          const league = countries.at(0)?.Leagues.at(0);
          return league ? sports.getEventsCountry(league.NodeId) : EMPTY;
        }),
        retryAfterAlert(inject(Events)),
        takeUntilDestroyed(),
      )
      .subscribe((events) => this.#events.set(events));
  }

  protected openEvent(market: C_Evento): void {
    this.#globalVars.rootScope.gotoPage('MercadosPage', { market }, 'push');
  }
}
