/*
 * Shows one running event and keeps it current by polling. The event that was passed in, or one
 * rebuilt from link parameters, stays in #opened, while replies pass through withStableIds into
 * #show, which updates the polled event and the markets. The computed signals for media,
 * categories and visible markets follow from those and from the chosen category. A count of empty
 * replies in a row decides when the event is taken as over: markets on the screen are then locked,
 * and without markets a message leads off the page.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { decodeTexts } from '../../core/decode-text';
import { GlobalVars } from '../../core/global-vars';
import { Prompts } from '../../core/prompts';
import { BasePage, PageTrackingInfo } from '../../core/tracking/base-page';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { BufferFacade } from '../../sportsbook/data/buffer.facade';
import type { C_Evento } from '../../sportsbook/data/event';
import { readEvent } from '../../sportsbook/data/read-event';
import { EventWithMarkets, SportService } from '../../sportsbook/data/sport.service';
import {
  allMarkets,
  C_CategoryInfo,
  fastMarkets,
  getCategories,
  marketsIn,
} from '../../sportsbook/markets/categories';
import type { C_GameGroupByName } from '../../sportsbook/markets/market';
import { SbMarkets } from '../../sportsbook/markets/sb-markets';
import { fastBetMarkets } from '../../sportsbook/markets/tennis-fast-markets';
import { hasTracker, MatchTracker } from '../../sportsbook/pages/event/match-tracker';
import { BetSuggestions } from '../../sportsbook/pages/widgets/bet-suggestions';
import { SbLiveScoreboard } from '../../sportsbook/scoreboards/sb-live-scoreboard';
import { SbFilter } from '../../ui/bars/sb-filter';
import { SbLiveNavbar } from '../../ui/bars/sb-live-navbar';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { leavePage } from '../leave-page';
import { EventVideo } from '../video/event-video';
import { VideoPlayer } from '../video/video-player';
import { locked, withMediaOf, withStableIds } from './polled-event';

/** The media that is open on the page. */
type Media = 'tracker' | 'video' | undefined;

/** The page of a running event, with its score and all current markets. */
@Component({
  selector: 'page-live-market',
  imports: [
    BetSuggestions,
    EmptyState,
    EventVideo,
    MatchTracker,
    PageLayout,
    SbFilter,
    SbLiveNavbar,
    SbLiveScoreboard,
    SbMarkets,
    TolvanIcon,
    TranslatePipe,
  ],
  templateUrl: './now-live-detail-page.html',
  styleUrl: '../../sportsbook/pages/event/mercados-page.css',
  styles: `
    .notice {
      margin-bottom: var(--gap-3);
    }
  `,
})
export class NowLiveDetailPage extends BasePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  /**
   * Must stay above #opened, whose initialiser reads the parameters from it.
   */
  readonly #page = injectPage<{ market: C_Evento }>();
  readonly #shown = injectShown();
  /**
   * A required view query throws when it is read before the view exists, so it is read in a
   * handler and not in the constructor.
   */
  private readonly layout = viewChild.required(PageLayout);

  /** Lists pass the event as an object; links contain its raw values. */
  readonly #opened =
    this.#page.trustedParams.market ?? readEvent({ ...decodeTexts(this.#page.params), isLive: true });
  /**
   * Starts with the opened event, so that event() has a value before the first reply. Empty
   * replies don't touch it, which keeps the last score.
   */
  readonly #polled = signal(this.#opened);
  protected readonly event = computed(() => withMediaOf(this.#opened, this.#polled()));
  protected readonly breadcrumbs = [this.#opened.SportName, this.#opened.LeagueName].filter(Boolean);
  protected readonly inFront = toSignal(this.#shown);

  protected readonly isTracked = computed(() => hasTracker(this.event()));
  /**
   * Worked out once, while #polled still holds the opened event. A tracker that only a later reply
   * makes available changes isTracked, but not this value.
   */
  protected readonly initialMedia: Media =
    this.isTracked() && this.#globalVars.isMobile ? 'tracker' : undefined;
  protected readonly media = signal(this.initialMedia);
  protected readonly player = inject(VideoPlayer);

  /**
   * Undefined means that no reply has brought markets yet. An empty array means that there were
   * some before, and #show treats the two differently.
   */
  protected readonly markets = signal<readonly C_GameGroupByName[] | undefined>(undefined);
  /** True after two replies without an event. The score and the markets of the last event stay, but locked. */
  protected readonly isOver = signal(false);
  protected readonly category = signal(allMarkets);
  protected readonly categories = computed(() => {
    const markets = this.markets();
    const isTennis = this.event().SportHandle.startsWith('tennis');
    return markets && [...getCategories(markets), ...(isTennis ? [fastMarkets] : [])];
  });
  protected readonly shownMarkets = computed(() => {
    const markets = this.markets();
    const category = this.category();
    if (!markets) return undefined;
    // Games must come from the markets signal: once the event is over, event() still holds the
    // last reply with its unlocked lines, while the signal holds the locked copies.
    if (category === fastMarkets) return fastBetMarkets({ ...this.event(), Games: markets });
    const chosen = marketsIn(category, markets);
    // The handle must match exactly here, whereas the fast category above is offered for any
    // handle that starts with 'tennis'.
    const hidesLocked = category !== allMarkets && this.event().SportHandle === 'tennis';
    // `Locked` of a market is that of its first line.
    return hidesLocked ? chosen.filter(({ Results }) => Results.some(({ Locked }) => !Locked)) : chosen;
  });

  /**
   * Counts empty replies in a row; #show defines what is empty and resets it to 0 at the first
   * other reply.
   */
  #emptyReplies = 0;

  constructor() {
    super();
    const { NodeId, SportHandle, Name } = this.#opened;
    // Runs again whenever the page is shown again, so returning to it counts as another view.
    // Without an argument, takeUntilDestroyed needs the injection context of the constructor.
    this.#shown.pipe(takeUntilDestroyed()).subscribe((shown) => {
      if (shown)
        this.#tracking.view('SelectEventLive', { id: NodeId, second: SportHandle, description: Name });
    });
    // An undefined reply passes through unchanged, since #show has to count it. The ids are
    // replaced before the markets reach a signal, so no part of the page sees those of the server.
    const request = inject(SportService)
      .getGamesLiveEvent(NodeId)
      .pipe(map((event) => event && { ...event, Games: withStableIds(event.Games) }));
    inject(BufferFacade)
      .newBuffer(request, 'live', this.#shown)
      .pipe(takeUntilDestroyed())
      .subscribe((event) => this.#show(event));
  }

  protected readonly toggleVideo = () => this.toggle('video');

  /**
   * Choosing the open medium closes it, choosing another one replaces it. With the tracker as
   * initial medium, 'video' twice gives video and then tracker, while 'tracker' gives undefined.
   */
  protected toggle(media: Media): void {
    const before = this.media();
    // Applies to a change from video to tracker too, not just to closing the video.
    if (before === 'video') this.player.close();
    if (before !== media) this.media.set(media);
    // Closing the video shows the tracker again.
    else this.media.set(media === 'video' ? this.initialMedia : undefined);
  }

  getTrackingInfo(): PageTrackingInfo {
    const { NodeId: nodeId, Name, SportHandle: sportHandle, LeagueName: leagueName } = this.#opened;
    // Built from the opened event, so polling doesn't change the address. encodeURI turns 'Vega -
    // Rico' into 'Vega%20-%20Rico' but leaves a slash within a name as it is.
    return {
      uri: encodeURI(`/${sportHandle}/${leagueName}/live/${Name}`),
      description: `NowLiveDetail page - ${Name}`,
      additionalData: { nodeId, sportHandle, leagueName },
    };
  }

  protected changeFilter(category: C_CategoryInfo): void {
    this.category.set(category);
    this.layout().scrollToTop();
  }

  protected leave(): void {
    leavePage(this.#page, this.#globalVars);
  }

  /** Two replies in a row without an event mean that the event is over: its markets stay visible, but locked. */
  #show(event: EventWithMarkets | undefined): void {
    const shown = this.markets();
    // Comes before the early return below, so an event without markets still updates the score.
    if (event) this.#polled.set(event);
    // Until markets have been shown, an event with no games counts as empty too. Afterwards only a
    // missing event does, and an event with no games simply empties the list.
    const isEmpty = shown ? !event : !event?.Games.length;
    this.#emptyReplies = isEmpty ? this.#emptyReplies + 1 : 0;
    // A single empty reply may be an error: the next one may contain the markets.
    if (this.#emptyReplies === 1) return;
    // Reached with a count of 0 or of at least 2. An event whose last list of markets was empty
    // doesn't count as over, as there is nothing to lock.
    this.isOver.set(!event && !!shown?.length);
    // Without an event the shown markets are replaced by locked copies; those that are already
    // locked are reused as they are. The message below waits for a count of exactly 2, so a third
    // empty reply doesn't ask for it again.
    if (shown || !isEmpty) this.markets.set(event?.Games ?? shown?.map(locked));
    else if (this.#emptyReplies === 2) void this.#showEventIsOver();
  }

  async #showEventIsOver(): Promise<void> {
    const isConfirmed = await this.#prompts.informOnce({ message: 'm_menu_noEventLive', ok: 'tAccept' });
    // The event may have continued in the meantime.
    if (!isConfirmed || this.markets()) return;
    // Back navigation skips this page, since it would only show the same message again.
    this.#page.isDone = true;
    // Has to follow isDone, which must be set before navigation starts. If another page is on top
    // by now, this does nothing, but the mark remains.
    this.leave();
  }
}
