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

/** So many leagues start open. */
const openAtFirst = 10;

/** Everything that is in play now: a sport at a time, by league. */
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
  /** The one that most customers come for, unless it is not played now. */
  protected readonly sportHandle = signal('soccer');
  protected readonly events = signal<readonly C_Evento[] | undefined>(undefined);
  protected readonly country = signal(everywhere);
  protected readonly countries = signal<readonly Country[] | undefined>(undefined);
  /** Refreshes leave the countries alone, so that none moves under the finger. */
  #areCountriesOld = true;
  /** By league, until the customer chooses another sport or country. */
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
      this.#areCountriesOld = true;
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

  /** A league keeps the state it started with when it changes places. */
  protected startsOpen({ NodeId }: LiveLeague, index: number): boolean {
    const { leagues } = this.#startedOpen();
    const startsOpen = leagues.get(NodeId) ?? index < openAtFirst;
    leagues.set(NodeId, startsOpen);
    return startsOpen;
  }

  /** Only the sport that was asked for comes with its odds: the lists of another one wait for their own answer. */
  #choose(sportHandle: string): void {
    this.sportHandle.set(sportHandle);
    this.country.set(everywhere);
    this.countries.set(undefined);
    this.#areCountriesOld = true;
    this.events.set(undefined);
  }

  #show(now: readonly C_SportsLive[]): void {
    if (!now.length) void this.#tellNothingIsOn();
    const isFirst = !this.sports().length;
    this.sports.set(now);
    const chosen = now.find(({ SportHandle }) => SportHandle === this.sportHandle());
    const other = now.find(({ SportHandle }) => SportHandle !== 'videolive');
    if (isFirst && !chosen && other) return this.#choose(other.SportHandle);
    // When the last event of the chosen sport has ended, those of the first sport are shown.
    const events = (chosen ?? now.at(0))?.Events ?? [];
    this.events.set(events);
    if (this.#areCountriesOld) this.countries.set(countriesOf(events));
    this.#areCountriesOld = false;
  }

  async #tellNothingIsOn(): Promise<void> {
    const isRead = await this.#prompts.informOnce({ message: 'm_menu_noLive', ok: 'tAccept' });
    if (!isRead) return;
    // A step back would only bring the same message.
    this.#page.isDone = true;
    this.#globalVars.rootScope.gotoPage('HomePage');
  }
}
