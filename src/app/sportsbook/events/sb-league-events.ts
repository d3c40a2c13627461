import { booleanAttribute, Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { catchError, filter, map, of, switchMap, tap, timer } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { retryAfterAlert } from '../../core/http/retry-after-alert';
import { injectShown } from '../../platform/shown';
import { SbFilter } from '../../ui/bars/sb-filter';
import { BufferFacade } from '../data/buffer.facade';
import type { C_LeagueCategory } from '../data/catalogue';
import type { C_Evento } from '../data/event';
import { gameTypes, showsSixPack } from '../data/game-types';
import { SportService } from '../data/sport.service';
import type { C_CategoryInfo } from '../markets/categories';
import { SbEventList } from './sb-event-list';

export interface League {
  readonly NodeId: string;
  readonly SportHandle: string;
  readonly CountryCode?: string;
}

/** The chip for the main markets of the sport, which all lists of events show. */
const mainMarkets: C_CategoryInfo = { CategoryId: -1, name: 'Principal' };

/** How long phones wait for the first category before they show the main markets, in milliseconds. */
const maxWaitMs = 3000;

/**
 * The events of a league, with chips to choose the category of their markets. Projected content is shown below the
 * events once they are loaded.
 */
@Component({
  selector: 'sb-league-events',
  imports: [SbEventList, SbFilter],
  template: `
    <sb-filter
      class="page-top"
      [filters]="categories()"
      [selected]="category()"
      (filter)="category.set({ ...$event })"
    />
    <sb-event-list class="card" ofLeague [events]="events()" />
    @if (events()) {
      <ng-content />
    }
  `,
})
export class SbLeagueEvents {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #events = inject(Events);
  readonly #buffers = inject(BufferFacade);
  readonly #shown = injectShown();

  readonly league = input.required<League>();
  /** Polls the server for new odds while the page is in front. */
  readonly polled = input(false, { transform: booleanAttribute });
  /** Emits the category that is shown first, and each one that the customer chooses. */
  readonly filter = output<C_CategoryInfo>();

  protected readonly categories = signal<readonly C_CategoryInfo[] | undefined>(undefined);
  /** Each click sets a new object, so that a click on the current category reloads its events. */
  protected readonly category = signal<C_CategoryInfo | undefined>(undefined);
  protected readonly events = signal<readonly C_Evento[] | undefined>(undefined);

  constructor() {
    toObservable(this.league)
      .pipe(
        tap(() => {
          if (this.#hasMainChip()) this.category.set(mainMarkets);
        }),
        // Phones wait for the first category: if they showed other odds meanwhile, the odds would move when it arrives.
        switchMap((league) =>
          this.#sports.GetCategoriesByLeague(league.NodeId, league).pipe(catchError(() => of([]))),
        ),
        map((categories) => this.#chipsOf(categories)),
        takeUntilDestroyed(),
      )
      .subscribe((chips) => {
        this.categories.set(chips);
        this.category.update((chosen) => chosen ?? chips.at(0) ?? mainMarkets);
      });
    timer(maxWaitMs)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.category.update((chosen) => chosen ?? mainMarkets));
    toObservable(this.category)
      .pipe(
        filter((category) => category !== undefined),
        switchMap((category) => {
          this.filter.emit(category);
          return this.#load(category);
        }),
        takeUntilDestroyed(),
      )
      .subscribe((events) => this.events.set(events));
  }

  #load({ CategoryId }: C_CategoryInfo) {
    const { NodeId, SportHandle } = this.league();
    const request = this.#sports.getEventsCountry(NodeId, CategoryId, SportHandle);
    return this.polled()
      ? this.#buffers.newBuffer(request, 'regular', this.#shown)
      : request.pipe(retryAfterAlert(this.#events));
  }

  /** Phones have a chip for the main markets in some sports only. */
  #hasMainChip(): boolean {
    return showsSixPack(this.league()) || this.#globalVars.isDesktop;
  }

  /** Leaves out the categories whose odds are part of the main markets. */
  #chipsOf(categories: readonly C_LeagueCategory[]): C_CategoryInfo[] {
    const shown = showsSixPack(this.league()) ? gameTypes.getSport(this.league().SportHandle) : [];
    const chips = categories
      .filter(({ CategoryId, CategoryName }) => CategoryName && !shown.includes(CategoryId))
      .map(({ CategoryId, CategoryName: name }) => ({ CategoryId, name }));
    // Phones that show the main markets because the categories are late need a chip for them, too.
    return this.category() ? [mainMarkets, ...chips] : chips;
  }
}
