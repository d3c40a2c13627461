/*
 * Shows a category as a sliding row and adds tiles as the customer scrolls, so that a long
 * category doesn't render at once. The slider reports its position, from which the number of tiles
 * is derived. Clicks on the tiles are passed on to the parent.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import type { C_LobbyGame } from '../catalogue';
import { CasinoLiveCardComponent } from '../live/casino-live-card';
import { CasinoCardComponent } from './casino-card';
import type { LobbyCategory } from './lobby';
import { LobbySliderComponent } from './lobby-slider';

/** The games of a category in a row. Tiles are rendered one row width ahead of the visible part. */
@Component({
  selector: 'casino-category-slider',
  imports: [CasinoCardComponent, CasinoLiveCardComponent, LobbySliderComponent],
  template: `
    <lb-slider (scrolled)="renderUpTo($event)">
      @for (game of category().games.slice(0, renderedCount()); track game.GameId) {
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

  readonly #tilesPerRow = inject(GlobalVars).isDesktop ? 7 : 3;
  protected readonly renderedCount = linkedSignal({
    source: this.category,
    // Another category starts again with the first tiles: 16 on desktops, 8 on phones.
    computation: () => this.#countFor(0),
  });

  protected renderUpTo(scrolled: number): void {
    // The count never shrinks within a category, so scrolling back keeps the tiles that exist.
    this.renderedCount.update((renderedCount) => Math.max(renderedCount, this.#countFor(scrolled)));
  }

  #countFor(scrolled: number): number {
    // Covers the visible row, the next one and two spare tiles. Scrolled by half a row on a
    // desktop, that is ceil(2.5 * 7) + 2 = 20.
    return Math.ceil((scrolled + 2) * this.#tilesPerRow) + 2;
  }
}
