/*
 * Shows the markets of one event under category chips and loads them anew on return to the page.
 * The event is fixed when the page is created; the title, the tracker check and the player props
 * check derive from it. When the page comes to the front, #load resets the view and requests the
 * markets, and the answer lands in the markets signal. Chips and visible groups are computed from
 * that signal, the groups also from the chosen category, so a new answer updates both without
 * further calls.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, switchMap } from 'rxjs';
import { Events } from '../../../core/events';
import { GlobalVars } from '../../../core/global-vars';
import { retryAfterAlert } from '../../../core/http/retry-after-alert';
import { Texts } from '../../../core/texts';
import { BasePage, PageTrackingInfo } from '../../../core/tracking/base-page';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { injectPage } from '../../../platform/page';
import { injectShown } from '../../../platform/shown';
import { SbFilter } from '../../../ui/bars/sb-filter';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { EmptyState } from '../../../ui/empty-state/empty-state';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import type { C_Evento } from '../../data/event';
import { readEvent } from '../../data/read-event';
import { SportService } from '../../data/sport.service';
import { allMarkets, C_CategoryInfo, getCategories, marketsIn } from '../../markets/categories';
import type { C_GameGroupByName } from '../../markets/market';
import { SbMarkets } from '../../markets/sb-markets';
import { SbPrematchScoreboard } from '../../scoreboards/sb-prematch-scoreboard';
import { BetSuggestions } from '../widgets/bet-suggestions';
import { EventPlayerProps } from '../widgets/event-player-props';
import { PlayerPropsService } from '../widgets/player-props.service';
import { hasTracker, MatchTracker } from './match-tracker';

/** The page with all markets of an event that has not started. */
@Component({
  selector: 'page-market',
  imports: [
    BetSuggestions,
    EmptyState,
    EventPlayerProps,
    MatchTracker,
    PageLayout,
    SbFilter,
    SbMarkets,
    SbNavbar,
    SbPrematchScoreboard,
  ],
  templateUrl: './mercados-page.html',
  styleUrl: './mercados-page.css',
})
export class MercadosPage extends BasePage {
  readonly #texts = inject(Texts);
  readonly #globalVars = inject(GlobalVars);
  readonly #sports = inject(SportService);
  readonly #events = inject(Events);
  readonly #tracking = inject(TrackingService);
  readonly #page = injectPage<{ market: C_Evento }>();
  /**
   * Reading a required query before the view exists throws, so changeCategory, and with it #load,
   * must not run until the template has been created.
   */
  private readonly layout = viewChild.required(PageLayout);

  readonly #shown = injectShown();
  /** Lists pass the event as an object; links contain its raw values. */
  protected readonly event = this.#page.trustedParams.market ?? readEvent(this.#page.params);
  /**
   * A missing name is dropped before the join, so an event without a league gives "Soccer" and not
   * "Soccer / ".
   */
  protected readonly title = [this.event.SportName, this.event.LeagueName]
    .filter(Boolean)
    .map((name) => this.#texts.ofAny(name))
    .join(' / ');

  /** The tracker works only on phones, and on one page at a time. */
  readonly #inFront = toSignal(this.#shown);
  /**
   * Falsy until #shown has emitted, because toSignal starts with undefined.
   */
  protected readonly isTracked = computed(
    () => this.#inFront() && this.#globalVars.isMobile && hasTracker(this.event),
  );

  protected readonly markets = signal<readonly C_GameGroupByName[] | undefined>(undefined);
  protected readonly playerProps: C_CategoryInfo = {
    CategoryId: -1000,
    name: this.#texts.of('playerprops'),
    icon: 'playerprops',
  };
  /** All chips appear together: a late one would move the others while the customer taps them. */
  protected readonly categories = computed(() => {
    const markets = this.markets();
    const categories = markets && getCategories(markets);
    // Player props go in at index 2: [all, goals, corners] becomes [all, goals, playerProps,
    // corners], and a list with fewer than two entries gets them at its end. toSpliced copies, so
    // the array from getCategories stays as it was. Before the markets arrive the result is
    // undefined.
    return this.#hasPlayerProps ? categories?.toSpliced(2, 0, this.playerProps) : categories;
  });
  protected readonly allMarkets = allMarkets;
  protected readonly category = signal(allMarkets);
  /**
   * Undefined means that no markets have loaded yet, which differs from a category without any.
   */
  protected readonly shownMarkets = computed(() => {
    const markets = this.markets();
    return markets && marketsIn(this.category(), markets);
  });
  /**
   * May stand below categories, which reads it: a computed runs at its first read, after the
   * fields are set.
   */
  readonly #hasPlayerProps = inject(PlayerPropsService).isOfferedFor(this.event);

  constructor() {
    super();
    // Leaving the page switches to EMPTY, which drops a request still under way. The last markets
    // stay in the signal until the next answer.
    this.#shown
      .pipe(
        switchMap((shown) => (shown ? this.#load() : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((markets) => this.markets.set(markets));
  }

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, Name: nodeName, SportHandle: sportHandle, LeagueName } = this.event;
    return {
      uri: encodeURI(`/${sportHandle}/${LeagueName}/nonLive/${nodeName}`),
      description: `Mercados page - ${nodeName}`,
      additionalData: { nodeId, nodeName, sportHandle, LeagueName },
    };
  }

  protected changeCategory(category: C_CategoryInfo): void {
    this.category.set(category);
    this.layout().scrollToTop();
  }

  /** Runs each time the customer returns to the page, since the odds may have changed. */
  #load() {
    const { NodeId, SportHandle, Name } = this.event;
    this.#tracking.view('SelectMarket', { id: NodeId, second: SportHandle, description: Name });
    this.changeCategory(allMarkets);
    // The retry wraps just the request, so repeating it neither counts another view nor resets the
    // chosen category.
    return this.#sports.getGamesNoLiveEvent(this.event).pipe(retryAfterAlert(this.#events));
  }
}
