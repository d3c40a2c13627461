import { computed, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, finalize, firstValueFrom, interval, noop, switchMap } from 'rxjs';
import { BalancesService } from '../../core/balances.service';
import { decodeText } from '../../core/decode-text';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { retryAfterAlert } from '../../core/http/retry-after-alert';
import { LicenseType } from '../../core/licence';
import { loadable } from '../../core/loadable';
import { BasePage, PageTrackingInfo } from '../../core/tracking/base-page';
import { EventName } from '../../core/tracking/event-names';
import { TrackingService } from '../../core/tracking/tracking.service';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { PromotionCode } from '../../registration/promotion-code';
import { CasinoService } from '../casino.service';
import type { C_LobbyGame } from '../catalogue';
import { CatalogueService } from '../catalogue.service';
import type { C_Jackpot } from '../jackpots/jackpot';
import { JackpotsService } from '../jackpots/jackpots.service';
import type { HubMessage } from '../live/hub-messages';
import { C_SocketCasino } from '../live/live-tables';
import { SignalRService } from '../live/signal-r.service';
import { GameLauncher } from '../play/game-launcher';
import { SlotSession } from '../play/slot-session';
import { SlotsVisit } from '../play/slots-visit';
import type { GameReturn } from '../session-operations';
import { Lobby, LobbySelection } from './lobby';

/** The parameters of a lobby. Those from a link are still URL-encoded. */
interface LobbyParams extends GameReturn {
  gameType: string;
  category: string;
  filter: string;
  playgame: string;
  codepromotion: string;
}

/** The jackpot under which the customer has found a game, for tracking. */
export interface JackpotName {
  readonly id: string | number;
  readonly name: string;
}

/** How visits to each kind of lobby are tracked. */
const trackingOfTypes: Partial<Record<string, { uri: string; event: EventName; description: string }>> = {
  bingo: {
    uri: '/videoBingo',
    event: 'AccessToBingo',
    description: 'Acceder a bingo',
  },
  casino: { uri: '/casino', event: 'AccessToCasino', description: 'Acceder a Casino' },
  jackpot: {
    uri: '/jackpot',
    event: 'AccessToJackpots',
    description: 'Acceder a Jackpots',
  },
  slots: { uri: '/slots', event: 'AccessToSlots', description: 'Acceder a Slots' },
};
const slotsTracking = {
  uri: '/lobby',
  event: 'AccessToSlots',
  description: 'Acceder a Slots',
} as const;

/**
 * The parameters of lobbies that have started the game of their link. "Back" opens a lobby with the same object again,
 * which must not start the game a second time.
 */
const launchedParams = new WeakSet<object>();

/** Base class of all casino lobbies: loads the games, holds the selection, and starts a game after a click. */
@Directive()
export abstract class CasinoBase extends BasePage {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly page = injectPage<LobbyParams>();
  protected readonly session = inject(SlotSession);
  readonly #launcher = inject(GameLauncher);
  readonly #catalogue = inject(CatalogueService);
  readonly #events = inject(Events);
  readonly #jackpotFeed = inject(JackpotsService);
  readonly #hub = inject(SignalRService);
  readonly #tables = inject(C_SocketCasino);
  readonly #casino = inject(CasinoService);
  readonly #balances = inject(BalancesService);
  readonly #bonuses = inject(SlotsBonusesService);
  readonly #tracking = inject(TrackingService);

  readonly #visit = new SlotsVisit(this.page, {
    from: this.page.isLinked ? this.page.params : undefined,
  });
  /** "slot" or "slots", "casino", "bingo" or "jackpot". */
  readonly gameType = this.page.params.gameType ?? 'slot';

  /** Undefined until the catalogue has been loaded, and when it can't be loaded. */
  readonly lobby = signal<Lobby | undefined>(undefined);
  /** The jackpots that several games of the lobby share. */
  protected readonly jackpots = loadable<readonly C_Jackpot[]>(() =>
    firstValueFrom(this.#jackpotFeed.getJackpots(this.lobby()!.all)),
  );
  protected readonly isLoading = signal(true);
  readonly selection = signal<LobbySelection>({ type: 'All' });
  /** The selected games; undefined while all categories are shown. */
  protected readonly list = computed(() => this.lobby()?.list(this.selection()));
  protected readonly filterIndex = computed(() => this.lobby()?.filterIndex(this.selection()) ?? 0);

  /** On phones, the offer of bonuses covers the lobby. Closing it shows the lobby again, which must not reopen it. */
  #wasCoveredByOffer = false;

  constructor() {
    super();
    const { codepromotion } = this.page.params;
    if (codepromotion) inject(PromotionCode).store(codepromotion);
    const shown = injectShown();
    let isShown = false;
    shown.pipe(takeUntilDestroyed()).subscribe((now) => {
      isShown = now;
      if (now) return this.onEnter();
      this.#wasCoveredByOffer = this.globalVars.gNav.top()?.name === 'PlaytechIframePage';
      this.#balances.refreshBalance(true);
    });
    // The hub is connected only while the lobby is shown. It sends the current figures with each new connection.
    shown
      .pipe(
        switchMap((now) => (now ? this.#hub.broadcaster : EMPTY)),
        takeUntilDestroyed(),
      )
      .subscribe((message) => this.#onMessage(message));
    let seconds = 0;
    interval(1000)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        if (isShown) this.#casino.tickJackpotCounter((seconds += 1));
      });
    this.#load();
  }

  getTrackingInfo(): PageTrackingInfo {
    const { uri } = trackingOfTypes[this.gameType] ?? slotsTracking;
    return { uri, description: `Lobby page - ${this.gameType}` };
  }

  /** Called each time the lobby is shown. */
  protected onEnter(): void {
    this.#balances.slotsGameType = this.gameType;
    this.#loadTables();
    this.#visit.enter();
    if (this.lobby()) this.#offerBonuses();
  }

  /** Looks for bonuses that the customer has yet to answer. */
  #offerBonuses(): void {
    if (this.gameType === 'jackpot' || this.#wasCoveredByOffer) return;
    if (this.globalVars.user.logged && this.#balances.inCasino()) this.#bonuses.showBonusesWaitingMessages();
  }

  protected showAll(): void {
    this.selection.set({ type: 'All' });
  }

  protected selectFilter(name: string): void {
    const isAll = this.lobby()?.filterIndex({ type: 'Filter', name }) === 0;
    this.selection.set(isAll ? { type: 'All' } : { type: 'Filter', name });
  }

  protected selectCategory(name: string): void {
    this.selection.set({ type: 'Category', name });
  }

  protected selectSearch(term: string): void {
    this.selection.set({ type: 'Search', term });
    this.#tracking.event('CasinoLobbySearch', { id: term, second: this.#tracking.getTrackingDevice() });
  }

  /** Starts the game of a link or a banner, which contain its name in the catalogue. */
  protected loadGame(name: string): void {
    const game = this.lobby()?.game(name);
    if (game) void this.btPlayDetail(game);
  }

  /** Handles a click on a game. Without a login, the description of the game opens first or, in Spain, the login. */
  async btPlayDetail(entry: C_LobbyGame, jackpot?: JackpotName): Promise<void> {
    const { user, licenseType } = this.globalVars;
    const startsDirectly = user.logged || licenseType === LicenseType.Nacional;
    if (jackpot) this.#trackJackpot(entry, jackpot);
    if (startsDirectly) await this.#launcher.play({ game: entry.Slot, category: this.#categoryOf(entry) });
    else await this.#playFromDetail(entry, jackpot);
  }

  async #playFromDetail(entry: C_LobbyGame, jackpot?: JackpotName): Promise<void> {
    if (!jackpot) {
      this.#tracking.event('GameDescriptionOpened', {
        id: entry.GameId,
        second: this.#tracking.getTrackingDevice(),
        description: entry.Slot.Name,
      });
    }
    const dialog = await this.globalVars.rootScope.openDialog(
      'LobbyPlaygroundDetailPage',
      { game: entry },
      { cssClass: 'lobby-modal' },
    );
    const choice = await dialog.answered;
    const opensWindow = this.globalVars.isDesktop && choice === 'demo';
    if (!opensWindow) await dialog.closed;
    if (choice !== 'demo' && choice !== 'game') return;
    const category = this.#categoryOf(entry);
    await this.#launcher.play({ game: entry.Slot, category, demo: choice === 'demo', fromDetail: true });
  }

  #load(): void {
    this.#catalogue
      .getCasinoLobbyGames(this.gameType === 'casino')
      .pipe(
        retryAfterAlert(this.#events),
        finalize(() => this.isLoading.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe({ next: (games) => this.#open(new Lobby(games)), error: noop });
  }

  #open(lobby: Lobby): void {
    const isFirst = !this.lobby();
    this.lobby.set(lobby);
    this.jackpots.load();
    this.#loadTables();
    if (!isFirst) return;
    this.#applyParams();
    // After the game of a link has begun to start, so that the offer waits for it.
    this.#offerBonuses();
  }

  #loadTables(): void {
    if (this.lobby()?.all.some(({ live }) => live)) this.#tables.load();
  }

  /** Updates only the amounts and tables that a message is about, without loading the lobby again. */
  #onMessage(message: HubMessage): void {
    if (message.type !== 'JackpotTicker') return this.#tables.onMessage(message);
    const { payload } = message;
    for (const jackpot of this.jackpots.value() ?? [])
      if (jackpot.matches(payload)) jackpot.setAmount(payload.CurrentAmount);
  }

  /** Selects the category from the page's parameters, and starts the game that they name. */
  #applyParams(): void {
    const { category, filter, playgame } = this.page.params;
    if (filter) this.selectFilter(decodeText(filter));
    if (category) this.selectCategory(decodeText(category));
    if (!playgame || launchedParams.has(this.page.trustedParams)) return;
    launchedParams.add(this.page.trustedParams);
    this.loadGame(decodeText(playgame));
  }

  #categoryOf({ GameGroupName, GameLobbyGroupType }: C_LobbyGame): string {
    return this.selection().type === 'Search' ? 'Search-Filter' : `${GameGroupName}-${GameLobbyGroupType}`;
  }

  #trackJackpot({ GameId, GameName }: C_LobbyGame, { id, name }: JackpotName): void {
    this.#tracking.event('Click_JP_Game', {
      id: `JP:${id} - Game:${GameId}`,
      second: `JP:${name} - Game:${GameName}`,
      description: 'juego de jackpot',
    });
  }

  /** Tracks a lobby once, when it is opened. */
  override ngOnInit(): void {
    super.ngOnInit();
    const { event, description } = trackingOfTypes[this.gameType] ?? slotsTracking;
    this.#tracking.event(event, { description });
  }
}
