/*
 * Lists the shared jackpots that have games to show, and lets customers join or leave them. The
 * filtered list feeds both the template and the service that keeps amounts and joined flags
 * current. Clicks come back from the cards: a join may need a login first, and leaving needs a
 * confirmation. The id in opting marks the card that is busy and blocks further clicks until the
 * action has ended.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { webAddress } from '../../core/embedded/web-address';
import { TrackingService } from '../../core/tracking/tracking.service';
import { ListState } from '../../ui/list-state/list-state';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { CasinoBase } from '../lobby/casino-base';
import { CasinoCardComponent } from '../lobby/casino-card';
import { LobbySliderComponent } from '../lobby/lobby-slider';
import { Prompts } from '../../core/prompts';
import { BlueRibbonService } from './blue-ribbon.service';
import type { C_Jackpot } from './jackpot';
import { JackpotCardComponent } from './jackpot-card';

/** The jackpots that several games share, each with its games. */
@Component({
  selector: 'lobby-jackpot',
  imports: [CasinoCardComponent, JackpotCardComponent, ListState, LobbySliderComponent, PageLayout],
  template: `
    <page-layout>
      <h1>
        @if (header) {
          <img alt="Jackpots" [src]="header" width="300" height="60" />
        } @else {
          Jackpots
        }
      </h1>
      <list-state
        [of]="jackpots"
        [empty]="!shown().length"
        emptyMessage="No hay jackpots disponibles"
        theme="lobby"
      >
        @for (jackpot of shown(); track jackpot.id) {
          <lb-jackpot
            [jackpot]="jackpot"
            [busy]="opting() === jackpot.id"
            (join)="optSelected($event)"
            (info)="infoSelected($event)"
          >
            <lb-slider>
              @for (game of jackpot.games; track game) {
                <casino-card
                  [game]="game"
                  [showGameTicker]="false"
                  (onPlay)="btPlayDetail($event, jackpot)"
                />
              }
            </lb-slider>
          </lb-jackpot>
        }
      </list-state>
    </page-layout>
  `,
  styles: `
    :host {
      --ion-background-color: var(--frame);
      --ion-text-color: var(--on-frame);
      --surface-sunken: var(--frame-raised);

      scrollbar-color: var(--frame-line) transparent;
    }

    h1 {
      margin: var(--gap-2) 0 var(--gap-4);
      color: var(--on-frame);
      text-align: center;
    }

    img {
      max-width: 70%;
      height: auto;
    }

    list-state {
      --bar-height: 330px;
    }
  `,
})
export class LobbyJackpotPage extends CasinoBase {
  readonly #tracking = inject(TrackingService);
  readonly #blueRibbon = inject(BlueRibbonService);
  readonly #prompts = inject(Prompts);

  /**
   * Undefined without a usable address, in which case the heading is plain text.
   */
  protected readonly header = webAddress(this.globalVars.features.JackpotLobbyHeader)?.href;
  /**
   * A jackpot can be without games here, because none of them is in this lobby or, except on
   * desktops, because their tiles have another size. While there is no value yet, the list is
   * empty.
   */
  protected readonly shown = computed(() =>
    (this.jackpots.value() ?? []).filter(({ games }) => games.length),
  );
  /** The id of the jackpot that the customer is joining or leaving. */
  protected readonly opting = signal<string | undefined>(undefined);

  constructor() {
    super();
    // Runs again when the list or the login changes. The filter reads only the games, which are
    // not reactive, so a new amount does not restart the feed.
    effect(() => this.#blueRibbon.watch(this.shown()));
  }

  /** Joins the jackpot, after a login if necessary, or leaves it after a confirmation. */
  protected async optSelected(jackpot: C_Jackpot): Promise<void> {
    const { rootScope, user } = this.globalVars;
    if (!user.logged) {
      return rootScope.openLogin(() => {
        // The login is checked again, so a callback without one joins nothing. The action is fixed
        // to joining, because the click was made on a page that showed no joined jackpots.
        if (this.globalVars.user.logged) void this.#blueRibbon.opt(jackpot, 'join');
      });
    }
    // One action at a time for the whole page: while one jackpot is being processed, clicks on the
    // others are ignored too.
    if (this.opting()) return;
    // Set before the confirmation opens, so the card is busy and a second click cannot open
    // another one.
    this.opting.set(jackpot.id);
    const header = '¿Estás seguro que quieres perder la oportunidad de ganar el Jackpot?';
    const leave = { header, ok: 'Salir', cancel: 'Seguir Jugando' } as const;
    // Decided before the wait for the confirmation. An event from the feed that changes userJoined
    // in the meantime does not turn leaving into joining.
    const action = jackpot.userJoined ? 'leave' : 'join';
    if (action === 'join' || (await this.#prompts.confirm(leave)))
      await this.#blueRibbon.opt(jackpot, action);
    // Also reached when the customer cancels or the request fails, since opt handles such failures
    // itself. Otherwise the buttons would stay blocked.
    this.opting.set(undefined);
  }

  protected infoSelected({ id, name, art }: C_Jackpot): void {
    this.#tracking.event('Click_JP_Mas_Info', {
      id: `“JP”:${id}`,
      second: name,
      description: 'info de jackpot',
    });
    // The page is opened even when the jackpot has no usable address for its terms. The url is
    // then undefined.
    this.globalVars.rootScope.gotoPage('PromotionsPage', {
      url: webAddress(art.termsAndConditionsUrl)?.href,
    });
  }
}
