import { booleanAttribute, Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { filter, map, switchMap, tap } from 'rxjs';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { retryAfterAlert } from '../../core/http/retry-after-alert';
import { withFallback } from '../../core/http/with-fallback';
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

/** The markets that rows of this sport show everywhere. */
const mainMarkets: C_CategoryInfo = { CategoryId: -1, name: 'Principal' };

/**
 * The events of a league under chips that choose the category of their odds. What stands inside the element follows
 * below them, once they have come.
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
  /** The odds keep up with those of the server. */
  readonly refreshed = input(false, { transform: booleanAttribute });
  /** A category was chosen: the first one by itself, the others by the customer. */
  readonly filter = output<C_CategoryInfo>();

  protected readonly categories = signal<readonly C_CategoryInfo[] | undefined>(undefined);
  /** Choosing the same one again asks for its events again. */
  protected readonly category = signal<C_CategoryInfo | undefined>(undefined);
  protected readonly events = signal<readonly C_Evento[] | undefined>(undefined);

  constructor() {
    toObservable(this.league)
      .pipe(
        tap(() => {
          if (this.#beginsWithMain()) this.category.set(mainMarkets);
        }),
        switchMap((league) =>
          this.#sports.GetCategoriesByLeague(league.NodeId, league).pipe(withFallback([])),
        ),
        map((categories) => this.#chipsOf(categories)),
        takeUntilDestroyed(),
      )
      .subscribe((chips) => {
        this.categories.set(chips);
        this.category.update((chosen) => chosen ?? chips.at(0) ?? mainMarkets);
      });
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
    return this.refreshed()
      ? this.#buffers.newBuffer(request, 'regular', this.#shown)
      : request.pipe(retryAfterAlert(this.#events));
  }

  /** Phones show the main markets of few sports as a category of their own. */
  #beginsWithMain(): boolean {
    return showsSixPack(this.league()) || this.#globalVars.isDesktop;
  }

  /** Without the categories that the rows show already. */
  #chipsOf(categories: readonly C_LeagueCategory[]): C_CategoryInfo[] {
    const shown = showsSixPack(this.league()) ? gameTypes.getSport(this.league().SportHandle) : [];
    const chips = categories
      .filter(({ CategoryId, CategoryName }) => CategoryName && !shown.includes(CategoryId))
      .map(({ CategoryId, CategoryName: name }) => ({ CategoryId, name }));
    return this.#beginsWithMain() ? [mainMarkets, ...chips] : chips;
  }
}
