import { booleanAttribute, Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, map, switchMap } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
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

/** The events of a league under chips that choose the category of their odds. */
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
    <sb-event-list class="card" [events]="events()" />
  `,
})
export class SbLeagueEvents {
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #buffers = inject(BufferFacade);
  readonly #shown = injectShown();

  readonly league = input.required<League>();
  /** The odds keep up with those of the server. */
  readonly refreshed = input(false, { transform: booleanAttribute });
  /** A category was chosen: the first one by itself, the others by the customer. */
  readonly filter = output<C_CategoryInfo>();

  protected readonly categories = signal<readonly C_CategoryInfo[]>([]);
  /** Choosing the same one again asks for its events again. */
  protected readonly category = signal<C_CategoryInfo | undefined>(undefined);
  protected readonly events = signal<readonly C_Evento[] | undefined>(undefined);

  constructor() {
    toObservable(this.league)
      .pipe(
        switchMap((league) => this.#sports.GetCategoriesByLeague(league.NodeId, league)),
        map((categories) => this.#chipsOf(categories)),
        takeUntilDestroyed(),
      )
      .subscribe({
        next: (chips) => {
          this.categories.set(chips);
          this.category.update((chosen) => chosen ?? chips.at(0));
        },
        error: console.error,
      });
    toObservable(this.category)
      .pipe(
        switchMap((category) => {
          if (category) this.filter.emit(category);
          return this.#load(category).pipe(catchError(() => EMPTY));
        }),
        takeUntilDestroyed(),
      )
      .subscribe((events) => this.events.set(events));
  }

  #load(category = mainMarkets) {
    const { NodeId, SportHandle } = this.league();
    const request = this.#sports.getEventsCountry(NodeId, category.CategoryId, SportHandle);
    return this.refreshed() ? this.#buffers.newBuffer(request, 'regular', this.#shown) : request;
  }

  /** Without the categories that the rows show already. Phones show those of few sports. */
  #chipsOf(categories: readonly C_LeagueCategory[]): C_CategoryInfo[] {
    const isSixPack = showsSixPack(this.league());
    const shown = isSixPack ? gameTypes.getSport(this.league().SportHandle) : [];
    const chips = categories
      .filter(({ CategoryId }) => !shown.includes(CategoryId))
      .map(({ CategoryId, CategoryName: name }) => ({ CategoryId, name }));
    return isSixPack || this.#globalVars.isDesktop ? [mainMarkets, ...chips] : chips;
  }
}
