/*
 * Runs a game in a frame that fills the page, and leads back to the lobby if the game is lost in a
 * reload. The constructor looks for the game's address in the trusted parameters: without it, it
 * only forwards to the stored lobby. With it, it stores the lobby for a later reload and adapts
 * the device while the page is shown. From then on, messages of the game close the page or open
 * the cashier.
 */
import { Component, inject, signal } from '@angular/core';
import { BalancesService } from '../../core/balances.service';
import { FrameMessages } from '../../core/embedded/frame-messages';
import { FrameAddress } from '../../core/embedded/web-address';
import { GlobalVars } from '../../core/global-vars';
import { tabStore } from '../../core/storage';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { NativePlatform } from '../../platform/native-platform';
import { injectPage } from '../../platform/page';
import { isLobby, routeNameOf } from '../../platform/route-table';
import { whileShown } from '../../platform/shown';
import { TolvanIcon } from '../../ui/icon/icon';

/** The route of the lobby from which the game was opened. */
const lobbyKey = 'gameLobby';

/** Shows a game full screen on phones and tablets. The game sends a message when it ends. */
@Component({
  selector: 'slotsgame-page',
  imports: [FrameAddress, FrameMessages, TolvanIcon, TranslatePipe],
  template: `
    @if (!loaded()) {
      <span class="skeleton"></span>
    }
    <iframe
      #frame
      allowfullscreen
      allow="autoplay; fullscreen"
      nested
      [title]="'play' | translate"
      [src]="page.trustedParams.url | frameAddress"
      [messagesFrom]="page.trustedParams.url"
      (frameMessage)="onMessage($event.data)"
      (load)="loaded.set(frame.src !== '')"
    ></iframe>
    @if (page.trustedParams.buttonenabled) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'v2_volver' | translate"
        (click)="page.close()"
      >
        <tolvan-icon name="home" />
      </button>
    }
  `,
  styles: `
    :host {
      background: var(--frame);
    }

    iframe {
      width: 100%;
      height: 100%;
      border: 0;
    }

    .skeleton {
      position: absolute;
      inset: var(--ion-safe-area-top, 0px) 0 auto;
      height: 4px;
      background: var(--brand);
    }

    button {
      position: absolute;
      top: calc(var(--ion-safe-area-top, 0px) + var(--gap-1));
      left: var(--gap-1);
      border-radius: 50%;
      background: rgb(0 0 0 / 45%);
      color: var(--on-frame);
      font-size: 20px;
    }
  `,
})
export class SlotsGamePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #balances = inject(BalancesService);
  /** The game's address comes from `trustedParams`, since a link could contain the address of any site. */
  protected readonly page = injectPage<{ url: string; buttonenabled: boolean }>();
  /**
   * Stays false when the frame reports a load without having an address, so that the loading bar
   * doesn't vanish before the game is there.
   */
  protected readonly loaded = signal(false);

  constructor() {
    const { rootScope, gNav } = this.#globalVars;
    if (!this.page.trustedParams.url) {
      // After a reload, the game's address is gone.
      this.page.isDone = true;
      // No lobby is stored if the game was opened from a page of another kind, hence the default.
      rootScope.tryToGoPage(tabStore.read(lobbyKey) ?? 'SlotsPage');
      // Without a game, the stored lobby and the device settings below are left alone.
      return;
    }
    // Takes the page below the top one, which relies on this page being on the stack already while
    // it is constructed. With fewer than two pages there is no opener, and the other branch runs.
    const opener = gNav.pages().at(-2);
    if (opener && isLobby(opener.name)) {
      tabStore.write(lobbyKey, routeNameOf(opener)!);
    } else {
      // Otherwise a reload would lead to the lobby of an earlier game.
      tabStore.remove(lobbyKey);
      inject(TrackingService).event('AccessToSlotsGamePage', { description: 'Acceder a SlotsGamePage' });
    }
    const platform = inject(NativePlatform);
    whileShown(() => {
      platform.hideStatusBar();
      platform.unlockOrientation();
      // Games have fields for amounts, for which the keyboard's bar with arrows and "done" is needed.
      platform.hideFormAccessoryBar(false);
      // Undoes the three settings above one by one. A setting added there needs its counterpart
      // here, or it would outlast the game.
      return () => {
        platform.showStatusBar('#79C000');
        platform.lockOrientation('portrait');
        platform.hideFormAccessoryBar(true);
      };
    });
  }

  /**
   * Reacts to two exact strings and ignores whatever else the game sends. Unlike 'closeGame',
   * 'cashGame' does not close this page before the cashier opens.
   */
  protected onMessage(message: unknown): void {
    if (message === 'closeGame') void this.page.close();
    if (message !== 'cashGame') return;
    this.#balances.refreshBalance(true);
    this.#globalVars.rootScope.openModalOrPage('CashierPage');
  }
}
