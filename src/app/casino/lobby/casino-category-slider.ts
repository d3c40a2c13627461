import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import type { C_LobbyGame } from '../catalogue';
import { CasinoLiveCardComponent } from '../live/casino-live-card';
import { CasinoCardComponent } from './casino-card';
import type { LobbyCategory } from './lobby';
import { LobbySliderComponent } from './lobby-slider';

/** The games of a category in a row. Tiles are built as far as the next two widths of the row reach. */
@Component({
  selector: 'casino-category-slider',
  imports: [CasinoCardComponent, CasinoLiveCardComponent, LobbySliderComponent],
  template: `
    <lb-slider (moved)="build($event)">
      @for (game of category().games.slice(0, built()); track game.GameId) {
        <casino-card [game]="game" (onPlay)="onPlay.emit($event)">
          @if (game.live) {
            <casino-live-card [game]="game" />
          }
        </casino-card>
      }
    </lb-slider>
  `,
})
export class CasinoCategorySliderComponent {
  readonly category = input.required<LobbyCategory>();
  readonly onPlay = output<C_LobbyGame>();

  readonly #inWidth = inject(GlobalVars).isDesktop ? 7 : 3;
  protected readonly built = linkedSignal({ source: this.category, computation: () => this.#reach(0) });

  protected build(moved: number): void {
    this.built.update((built) => Math.max(built, this.#reach(moved)));
  }

  #reach(moved: number): number {
    return Math.ceil((moved + 2) * this.#inWidth) + 2;
  }
}
