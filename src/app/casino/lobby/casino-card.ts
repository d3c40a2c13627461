/*
 * Renders a game as one large button and hands the game to the parent on a click, without starting
 * it. The game's data decides the size class, the picture, the badges and whether an amount is
 * shown. Content that the parent places inside, such as the figures of a live table, appears
 * between the badges and the amount.
 */
import { booleanAttribute, Component, computed, inject, input, output } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { DeferLoadDirective } from '../../ui/directives/defer-load';
import { TolvanIcon } from '../../ui/icon/icon';
import { CasinoService } from '../casino.service';
import type { C_LobbyGame } from '../catalogue';
import { SlotName } from '../game-names';
import { lobbyImages, tilePicture } from './tile-picture';

/** The tile of a game, with its picture, its badges and the amount of its jackpot. */
@Component({
  selector: 'casino-card',
  imports: [DeferLoadDirective, ParseMoney, SlotName, TolvanIcon, TranslateAnyPipe],
  host: { '[class]': "grid() ? 'in-grid' : game().GameTileSize.toLowerCase()" },
  template: `
    <button type="button" [attr.aria-label]="game().GameName" (click)="onPlay.emit(game())">
      <img alt="" deferLoad [attr.data-src]="picture().address" [placeholder]="picture().fallback" />
      @if (game().Badges.length) {
        <span class="badges">
          @for (badge of game().Badges; track $index) {
            <img
              [src]="folder + 'icono_' + badge.toLowerCase() + '.svg'"
              [alt]="badge | translateAny"
              width="26"
              height="26"
            />
          }
        </span>
      }
      <ng-content />
      @if (jackpot(); as amount) {
        <b class="figures">{{ amount | parseMoney: 'full' }}</b>
      }
      @if (globalVars.isDesktop) {
        <span class="over" aria-hidden="true">
          <tolvan-icon name="play" />
          {{ game().GameName | slotName }}
        </span>
      }
    </button>
  `,
  styleUrl: './casino-card.css',
})
export class CasinoCardComponent {
  readonly #casino = inject(CasinoService);
  protected readonly globalVars = inject(GlobalVars);
  /**
   * The prefix of the badge icons as well: a badge "New" loads icono_new.svg from here, so the
   * file names must be in lower case.
   */
  protected readonly folder = lobbyImages();

  readonly game = input.required<C_LobbyGame>();
  /** True in a grid with several rows, where all tiles are square. */
  readonly grid = input(false, { transform: booleanAttribute });
  /**
   * When false, the amount is hidden even if the game has a jackpot.
   */
  readonly showGameTicker = input(true);
  readonly onPlay = output<C_LobbyGame>();

  protected readonly picture = computed(() => tilePicture(this.game(), this.game().ImageType, this.grid()));
  /**
   * A game's own jackpot grows by a cent per second. One that several games share changes with messages of the server.
   */
  protected readonly jackpot = computed(() => {
    const { Jackpot, JackpotAmount, JackpotId, JackpotProvider } = this.game().Slot;
    // A missing amount and an amount of 0 both leave the tile without a figure.
    if (!this.showGameTicker() || !JackpotAmount) return undefined;
    // The cents of the catalogue are dropped and the counter supplies new ones: 1500.75 with the
    // counter at 250 gives 1500 + 2.5 = 1502.5. Other tiles never read the counter, so its ticks
    // don't concern them.
    if (Jackpot) return Math.trunc(JackpotAmount) + this.#casino.jackpotCounter() / 100;
    // A shared jackpot needs both its id and its provider; with one of them missing, no amount is
    // shown.
    return JackpotId && JackpotProvider ? Math.trunc(JackpotAmount) : undefined;
  });
}
