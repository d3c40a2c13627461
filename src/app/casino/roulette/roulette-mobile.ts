import { Component, computed, effect, inject, input, OnDestroy, signal, viewChild } from '@angular/core';
import { FrameMessages } from '../../core/embedded/frame-messages';
import { FrameAddress } from '../../core/embedded/web-address';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import type { PageName } from '../../platform/page-name';
import { PageStack } from '../../platform/page-stack';
import { isCasinoPage } from '../../platform/route-table';
import { BackHandlers } from '../../platform/back-handlers';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { BalancesService } from '../../core/balances.service';
import { PanHorizontalDirective } from '../../ui/directives/pan-horizontal';
import { TolvanIcon } from '../../ui/icon/icon';
import { Prompts } from '../../core/prompts';
import { gameUnavailable } from '../game-unavailable';
import { casinoGameAddress, checkSession } from '../session-operations';
import { SlotsService } from '../slots.service';

/** The drawer is hidden on these pages for customers who want to play less. */
const responsibleGamingPages: readonly (PageName | undefined)[] = [
  'LimitsPage',
  'limitsFormulPage',
  'SelfExclusion',
];

/** The mini roulette, in a drawer that the customer pulls in from the right edge over any page. */
@Component({
  selector: 'roulette-mobile',
  imports: [FrameAddress, FrameMessages, PanHorizontalDirective, TolvanIcon, TranslatePipe],
  host: { '[hidden]': 'isHidden()', '[class.drawn]': 'backdropOpacity()' },
  template: `
    <div class="backdrop" [style.opacity]="backdropOpacity()"></div>
    <div
      panHorizontal
      class="drawer"
      [closed]="closed()"
      (onOpened)="onOpened($event)"
      (onBackground)="onBackground($event)"
    >
      @if (hasHandle()) {
        <button
          type="button"
          class="handle"
          [attr.aria-label]="'miniRoulette' | translate"
          [attr.aria-expanded]="isActive()"
          (click)="isActive() ? closeGame() : pan().open()"
        >
          @if (isActive()) {
            <tolvan-icon name="arrow-right" />
          } @else {
            <span class="wheel"></span>
          }
        </button>
      }
      <div class="game" [inert]="!isActive()">
        @if (gameURL(); as address) {
          <iframe
            nested
            allow="autoplay; fullscreen"
            [title]="'miniRoulette' | translate"
            [src]="address | frameAddress"
            [messagesFrom]="address"
            (frameMessage)="onMessage($event.data)"
          ></iframe>
        }
      </div>
    </div>
  `,
  styleUrl: './roulette-mobile.css',
})
export class RouletteMobileComponent implements OnDestroy {
  readonly #globalVars = inject(GlobalVars);
  readonly #slots = inject(SlotsService);
  readonly #stack = inject(PageStack);
  readonly #users = inject(UserService);
  readonly #balances = inject(BalancesService);
  readonly #prompts = inject(Prompts);
  readonly #events = inject(Events);
  readonly #tracking = inject(TrackingService);
  readonly #bonuses = inject(SlotsBonusesService);
  protected readonly pan = viewChild.required(PanHorizontalDirective);

  /** True while the user menu or the bet slip covers the handle. */
  readonly menuOpen = input(false);

  protected readonly isActive = signal(false);
  protected readonly closed = signal(false);
  protected readonly backdropOpacity = signal(0);
  protected readonly gameURL = signal('');
  /**
   * On pages with other games and on those for responsible gaming, the drawer is shown only while its game is played.
   */
  protected readonly isHidden = computed(() => {
    const { currentPage } = this.#globalVars;
    return (
      !this.#slots.playingMiniGame &&
      (isCasinoPage(currentPage) || responsibleGamingPages.includes(currentPage))
    );
  });
  protected readonly hasHandle = computed(
    () => this.isActive() || !(this.menuOpen() || this.#stack.top()?.hidesFloatingWindows()),
  );
  #isLoading = false;
  /** Set when the component has been removed: replies that arrive later are ignored. */
  #isDestroyed = false;
  readonly #unsubscribe = this.#events.subscribe('minigame:askclose', () => this.#endGame());

  constructor() {
    const backHandlers = inject(BackHandlers);
    effect((onCleanup) => {
      if (this.isActive()) onCleanup(backHandlers.add(() => this.closeGame()));
    });
  }

  ngOnDestroy(): void {
    this.#isDestroyed = true;
    this.#unsubscribe();
    if (!this.#slots.playingMiniGame) return;
    // The game's page is removed with the drawer, so it can't close its session itself.
    if (this.#globalVars.user.logged) this.#closeSession();
    else this.#slots.playingMiniGame = false;
  }

  protected onOpened(isOpen: boolean): void {
    this.isActive.set(isOpen);
    if (!isOpen) return;
    this.closed.set(false);
    this.#tracking.event('InitVerticalGame', { description: 'Iniciar juego vertical' });
    if (!this.gameURL() && !this.#isLoading) void this.#load();
  }

  protected onBackground(opacity: number): void {
    this.backdropOpacity.set(opacity);
    if (opacity || !this.isActive()) return;
    this.isActive.set(false);
    this.#refreshBalance();
  }

  /** Hides the drawer. The game stays loaded, and continues when the drawer is opened again. */
  protected closeGame(): void {
    this.closed.set(true);
    this.isActive.set(false);
    this.#bonuses.notifyBalanceChange();
    this.#refreshBalance();
  }

  protected onMessage(message: unknown): void {
    if (message === 'closeGame' && this.#slots.playingMiniGame) this.#events.publish('minigame:askclose');
  }

  async #load(): Promise<void> {
    const { VerticalRouletteGameGuid: GameId = '', VerticalRouletteGameProviderGuid: ProviderId = '' } =
      this.#globalVars.features;
    this.#isLoading = true;
    const address = await this.#users.request(casinoGameAddress({ GameId, ProviderId }));
    const check = address.reply ? await this.#users.request(checkSession(false)) : undefined;
    this.#isLoading = false;
    // The customer has closed the drawer in the meantime.
    if (this.#isDestroyed || !this.isActive()) return;
    if (check?.reply?.CanPlay) {
      this.gameURL.set(address.reply!);
      this.#slots.playingMiniGame = true;
      return;
    }
    // The requests are sent again when the drawer is opened the next time.
    this.closeGame();
    const { state } = check ?? address;
    if (state === 'answered') await this.#prompts.inform('tFail', 'noCasino');
    if (state === 'lost') await this.#prompts.confirm(gameUnavailable(this.#prompts, 'Mini Casino'));
  }

  #refreshBalance(): void {
    if (this.gameURL()) this.#balances.refreshAfterPayment();
  }

  #endGame(): void {
    this.#closeSession(() => {
      this.closeGame();
      this.gameURL.set('');
      this.#events.publish('minigame:closeFromSlots');
    });
  }

  /** Calls `onClosed` when the session is closed, also after a failure. */
  #closeSession(onClosed?: () => void): void {
    this.#slots.playingMiniGame = false;
    this.#slots.closeSlotSessions().subscribe({ complete: onClosed });
  }
}
