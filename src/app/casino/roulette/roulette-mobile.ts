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
import { isForGames } from '../../platform/route-table';
import { BackHandlers } from '../../platform/back-handlers';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { BalancesService } from '../../core/balances.service';
import { PanHorizontalDirective } from '../../ui/directives/pan-horizontal';
import { TolvanIcon } from '../../ui/icon/icon';
import { Prompts } from '../../core/prompts';
import { notOpened } from '../not-opened';
import { casinoGameAddress, checkSession } from '../session-operations';
import { SlotsService } from '../slots.service';

/** For customers who want to play less. */
const limitingPages: readonly (PageName | undefined)[] = ['LimitsPage', 'limitsFormulPage', 'SelfExclusion'];

/** A small roulette that the customer draws in from the right edge, over whatever page is open. */
@Component({
  selector: 'roulette-mobile',
  imports: [FrameAddress, FrameMessages, PanHorizontalDirective, TolvanIcon, TranslatePipe],
  host: { '[hidden]': 'isForbidden()', '[class.drawn]': 'covered()' },
  template: `
    <div class="backdrop" [style.opacity]="covered()"></div>
    <div
      panHorizontal
      class="drawer"
      [closed]="closed()"
      (onOpened)="follow($event)"
      (onBackground)="cover($event)"
    >
      @if (withHandle()) {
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
            (frameMessage)="hear($event.data)"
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

  /** The user menu, or the open bet slip, lies where the handle is. */
  readonly menuOpen = input(false);

  protected readonly isActive = signal(false);
  protected readonly closed = signal(false);
  protected readonly covered = signal(0);
  protected readonly gameURL = signal('');
  /** Where there are other games, or none should tempt, the drawer shows only while its game is played. */
  protected readonly isForbidden = computed(() => {
    const { currentPage } = this.#globalVars;
    return !this.#slots.playingMiniGame && (isForGames(currentPage) || limitingPages.includes(currentPage));
  });
  protected readonly withHandle = computed(
    () => this.isActive() || !(this.menuOpen() || this.#stack.top()?.isUndisturbed()),
  );
  #isLoading = false;
  /** Another page has taken its place; what the servers still tell concerns nobody. */
  #isGone = false;
  readonly #unsubscribe = this.#events.subscribe('minigame:askclose', () => this.#end());

  constructor() {
    const backHandlers = inject(BackHandlers);
    effect((onCleanup) => {
      if (this.isActive()) onCleanup(backHandlers.add(() => this.closeGame()));
    });
  }

  ngOnDestroy(): void {
    this.#isGone = true;
    this.#unsubscribe();
    if (!this.#slots.playingMiniGame) return;
    // The page of the game goes with the drawer: nobody could end its session any more.
    if (this.#globalVars.user.logged) this.#closeSession();
    else this.#slots.playingMiniGame = false;
  }

  protected follow(isOpen: boolean): void {
    this.isActive.set(isOpen);
    if (!isOpen) return;
    this.closed.set(false);
    this.#tracking.event('InitVerticalGame', { description: 'Iniciar juego vertical' });
    if (!this.gameURL() && !this.#isLoading) void this.#load();
  }

  protected cover(share: number): void {
    this.covered.set(share);
    if (share || !this.isActive()) return;
    this.isActive.set(false);
    this.#followMoney();
  }

  /** Hides it: the game goes on when it is drawn in again. */
  protected closeGame(): void {
    this.closed.set(true);
    this.isActive.set(false);
    this.#bonuses.notifyBalanceChange();
    this.#followMoney();
  }

  protected hear(message: unknown): void {
    if (message === 'closeGame' && this.#slots.playingMiniGame) this.#events.publish('minigame:askclose');
  }

  async #load(): Promise<void> {
    const { VerticalRouletteGameGuid: GameId = '', VerticalRouletteGameProviderGuid: ProviderId = '' } =
      this.#globalVars.features;
    this.#isLoading = true;
    const address = await this.#users.request(casinoGameAddress({ GameId, ProviderId }));
    const check = address.reply ? await this.#users.request(checkSession(false)) : undefined;
    this.#isLoading = false;
    // Whoever has pushed the drawer back meanwhile no longer wants to play.
    if (this.#isGone || !this.isActive()) return;
    if (check?.reply?.CanPlay) {
      this.gameURL.set(address.reply!);
      this.#slots.playingMiniGame = true;
      return;
    }
    // The next opening asks again.
    this.closeGame();
    const { state } = check ?? address;
    if (state === 'answered') await this.#prompts.inform('tFail', 'noCasino');
    if (state === 'lost') await this.#prompts.confirm(notOpened(this.#prompts, 'Mini Casino'));
  }

  #followMoney(): void {
    if (this.gameURL()) this.#balances.followPayment();
  }

  #end(): void {
    this.#closeSession(() => {
      this.closeGame();
      this.gameURL.set('');
      this.#events.publish('minigame:closeFromSlots');
    });
  }

  /** It never fails. */
  #closeSession(then?: () => void): void {
    this.#slots.playingMiniGame = false;
    this.#slots.closeSlotSessions().subscribe({ complete: then });
  }
}
