import { Component, computed, inject, input } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_LobbyGame } from '../catalogue';
import { C_SocketCasino } from './live-tables';

const red = [1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36];

export const colourOf = (result: number) =>
  result === 0 ? 'green' : red.includes(result) ? 'red' : undefined;

/**
 * Shows the players, the limits and the last results of a live table on the tile of its game. Empty for a closed table.
 */
@Component({
  selector: 'casino-live-card',
  imports: [ParseMoney, TolvanIcon],
  template: `
    @if (table(); as table) {
      <span class="info">
        <tolvan-icon name="players" />
        <b class="figures">{{ table.players }}</b>
        @if (table.max && size() === 'smallsquare') {
          <span class="figures">{{ table.max | parseMoney: 'any' }}</span>
        } @else if (table.max && size() === 'bigrectangle') {
          <span class="figures">
            {{ table.min | parseMoney: 'any' }} - {{ table.max | parseMoney: 'any' }}
          </span>
        }
      </span>
      <span class="numbers figures">
        @for (result of table.numbers; track resultId($index)) {
          <span [class]="colourOf(result)" [class.latest]="$first && table.rounds">{{
            twoDigits(result)
          }}</span>
        }
      </span>
    }
  `,
  styleUrl: './casino-live-card.css',
})
export class CasinoLiveCardComponent {
  readonly #tables = inject(C_SocketCasino);

  readonly game = input.required<C_LobbyGame>();

  protected readonly table = computed(() => this.#tables.table(this.game().GameId));
  protected readonly size = computed(() => this.game().GameTileSize.toLowerCase());
  protected readonly colourOf = colourOf;
  protected readonly twoDigits = (result: number) => String(result).padStart(2, '0');

  /** The `track` key of a result. It stays the same when new results arrive, so that the existing elements move. */
  protected resultId(index: number): number {
    return (this.table()?.rounds ?? 0) - index;
  }
}
