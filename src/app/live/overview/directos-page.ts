import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map, switchMap } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { Prompts } from '../../core/prompts';
import { BasePage, PageTrackingInfo } from '../../core/tracking/base-page';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { SbDropdown } from '../../ui/bars/sb-dropdown';
import { Chip, SbFilter } from '../../ui/bars/sb-filter';
import { SbNavbar } from '../../ui/bars/sb-navbar';
import { SbNavbarItem } from '../../ui/bars/sb-navbar-item';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { BufferFacade } from '../../sportsbook/data/buffer.facade';
import type { C_SportsLive } from '../../sportsbook/data/catalogue';
import type { C_Evento } from '../../sportsbook/data/event';
import { SportService } from '../../sportsbook/data/sport.service';
import { SbEventList } from '../../sportsbook/events/sb-event-list';
import { LiveLeague, leaguesOf, withVideoLive } from './live-lists';

interface Country extends Chip {
  readonly code?: string;
}

const everywhere: Country = { name: 'Todos' };

function countriesOf(events: readonly C_Evento[]): readonly Country[] {
  const names = new Map(events.map(({ CountryCode, CountryName }) => [CountryCode, CountryName]));
  const own = [...names].map(([code, name]): Country => ({ code, name: name ?? code ?? '' }));
  return [everywhere, ...own.filter(({ name }) => name)];
}

/** The number of leagues whose boxes start open. */
const initiallyOpenLeagues = 10;

/** The page with all running events of a sport, by league. */
@Component({
  selector: 'page-live',
  imports: [EmptyState, PageLayout, SbDropdown, SbEventList, SbFilter, SbNavbar, SbNavbarItem, TranslatePipe],
  templateUrl: './directos-page.html',
  styleUrl: './directos-page.css',
})
export class DirectosPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #service = inject(SportService);
  readonly #buffers = inject(BufferFacade);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #page = injectPage();
  readonly #shown = injectShown();
  private readonly layout = viewChild.required(PageLayout);

  protected readonly sports = signal<readonly C_SportsLive[]>([]);
  /** Starts with soccer, or with the first sport if there are no running soccer events. */
  protected readonly sportHandle = signal('soccer');
  protected readonly events = signal<readonly C_Evento[] | undefined>(undefined);
  protected readonly country = signal(everywhere);
  protected readonly countries = signal<readonly Country[] | undefined>(undefined);
  /** Whether the next reply replaces the country chips. Refreshes don't, since chips must not move under the finger. */
  #replacesCountries = true;
  /** Which leagues started open, by id. Reset when the customer chooses another sport or country. */
  readonly #startedOpen = computed(() => ({
    sport: this.sportHandle(),
    country: this.country(),
    leagues: new Map<string, boolean>(),
  }));

  protected readonly leagues = computed(() => {
    const { code } = this.country();
    const leagues = leaguesOf(this.events() ?? []);
    return code ? leagues.filter(({ country }) => country === code) : leagues;
  });

  constructor() {
    super();
    this.#shown.pipe(takeUntilDestroyed()).subscribe((shown) => {
      if (!shown) return;
      this.country.set(everywhere);
      this.#replacesCountries = true;
    });
    toObservable(this.sportHandle)
      .pipe(
        switchMap((handle) =>
          this.#buffers.newBuffer(this.#service.GetLiveEventsBySportHandle(handle), 'live', this.#shown),
        ),
        distinctUntilChanged(),
        map(withVideoLive),
        takeUntilDestroyed(),
      )
      .subscribe((sports) => this.#show(sports));
  }

  getTrackingInfo(): PageTrackingInfo {
    return { uri: '/live', description: 'Directos page' };
  }

  protected setCurrentSport({ SportId = '', SportHandle }: C_SportsLive, index: number): void {
    if (SportHandle === this.sportHandle()) return;
    this.#choose(SportHandle);
    const place = String(index);
    this.#tracking.event('ChangeSportInDirectosPage', {
      id: SportId,
      second: SportHandle,
      description: place,
    });
    this.layout().scrollToTop();
  }

  protected setCurrentFilter(country: Country): void {
    this.country.set(country);
    this.layout().scrollToTop();
  }

  /** Whether the box of a league starts open. Later moves in the list don't change this. */
  protected startsOpen({ NodeId }: LiveLeague, index: number): boolean {
    const { leagues } = this.#startedOpen();
    const startsOpen = leagues.get(NodeId) ?? index < initiallyOpenLeagues;
    leagues.set(NodeId, startsOpen);
    return startsOpen;
  }

  /** Clears the lists, since the present reply contains odds only for the sport that was requested. */
  #choose(sportHandle: string): void {
    this.sportHandle.set(sportHandle);
    this.country.set(everywhere);
    this.countries.set(undefined);
    this.#replacesCountries = true;
    this.events.set(undefined);
  }

  #show(now: readonly C_SportsLive[]): void {
    if (!now.length) void this.#showNoLiveEvents();
    const isFirst = !this.sports().length;
    this.sports.set(now);
    const chosen = now.find(({ SportHandle }) => SportHandle === this.sportHandle());
    const other = now.find(({ SportHandle }) => SportHandle !== 'videolive');
    if (isFirst && !chosen && other) return this.#choose(other.SportHandle);
    // When the last event of the chosen sport has ended, those of the first sport are shown.
    const events = (chosen ?? now.at(0))?.Events ?? [];
    this.events.set(events);
    if (this.#replacesCountries) this.countries.set(countriesOf(events));
    this.#replacesCountries = false;
  }

  async #showNoLiveEvents(): Promise<void> {
    const isConfirmed = await this.#prompts.informOnce({ message: 'm_menu_noLive', ok: 'tAccept' });
    if (!isConfirmed) return;
    // Back navigation skips this page, since it would only show the same message again.
    this.#page.isDone = true;
    this.#globalVars.rootScope.gotoPage('HomePage');
  }
}
