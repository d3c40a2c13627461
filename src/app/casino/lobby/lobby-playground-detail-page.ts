/*
 * Shows one game with its picture, jackpot, description and start buttons, and hands the choice to
 * its opener as the value with which the page closes; it launches nothing itself. The game is read
 * once from the page's parameters, and the other fields derive from it, so the order of the field
 * initialisers matters. Afterwards only the picture's address and the jackpot amount change.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { CasinoService } from '../casino.service';
import type { C_LobbyGame } from '../catalogue';
import { SlotName } from '../game-names';
import { tilePicture } from './tile-picture';
import { DialogHead } from '../../ui/dialog-head/dialog-head';

/** Describes a game. Closes with "demo" or "game" when the user starts it. */
@Component({
  selector: 'page-lobby-playground-detail',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [DialogHead, ParseMoney, SlotName, TranslatePipe],
  template: `
    <dialog-head (leave)="page.close()">
      <h2>{{ game.GameName | slotName }}</h2>
    </dialog-head>
    <div class="picture">
      <img [src]="source()" [alt]="game.GameName" (error)="source.set(picture.fallback)" />
      @if (game.Slot.Jackpot) {
        <b class="figures">{{ amount() | parseMoney: 'full' }}</b>
      }
    </div>
    <div class="buttons">
      <button type="button" class="button" [disabled]="!hasDemo" (click)="page.close('demo')">
        {{ 'slotd' | translate }}
      </button>
      <button type="button" class="button button--main" (click)="page.close('game')">
        {{ 'play' | translate }}
      </button>
    </div>
    <p>{{ game.Slot.Description }}</p>
  `,
  styles: `
    .picture {
      position: relative;
    }

    img {
      display: block;
      width: 100%;
      max-height: 46vh;
      border-radius: var(--radius);
      object-fit: cover;
    }

    b {
      position: absolute;
      inset: auto 0 0;
      padding: var(--gap-2);
      border-radius: 0 0 var(--radius) var(--radius);
      background: var(--over-picture);
      color: var(--score);
      font-size: var(--text-large);
      text-align: center;
    }

    p {
      margin: 0;
    }
  `,
})
export class LobbyPlaygroundDetailPage {
  protected readonly page = injectPage<{ game: C_LobbyGame }>();
  protected readonly game = this.page.trustedParams.game!;
  /**
   * Without the grid argument, the tile size decides between the square and the rectangular
   * picture.
   */
  protected readonly picture = tilePicture(this.game, 'jpg');
  /**
   * A failed load switches to the fallback. If that fails too, setting the same address again
   * changes nothing, so there is no endless reload.
   */
  protected readonly source = signal(this.picture.address);
  /**
   * Both the flag and an address are required, because GameLauncher can only answer a demo without
   * an address with a message.
   */
  protected readonly hasDemo = this.game.Slot.HasDemo && Boolean(this.game.Slot.DemoUrl);

  readonly #seconds = inject(CasinoService).jackpotCounter;
  /**
   * The counter replaces the decimals of the server's amount: 12345.67 with the counter at 42
   * gives 12345 + 0.42 = 12345.42.
   */
  protected readonly amount = computed(
    () => Math.trunc(this.game.Slot.JackpotAmount) + this.#seconds() / 100,
  );
}
