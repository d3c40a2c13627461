import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { injectColumns } from '../../ui/columns/columns';
import { RenderWhenIdle } from '../../ui/directives/render-when-idle';
import type { Match } from '../odds/sb-odds';
import type { C_GameGroupByName } from './market';
import { SbMarket } from './sb-market';

/** The estimated height in rows: one for the title, and one for each row of a table or pair of buttons. */
const heightOf = ({ Results, combinedResults }: C_GameGroupByName) =>
  1 + (combinedResults?.length ?? Results.length / 2);

/** All markets on the page of an event. Shows placeholders until they are loaded. */
@Component({
  selector: 'sb-markets',
  imports: [RenderWhenIdle, NgTemplateOutlet, SbMarket],
  template: `
    <div class="columns">
      @for (column of columns(); track $index) {
        <div>
          @for (market of column; track market.NodeId) {
            <sb-market
              *renderWhenIdle="$index < renderedAtOnce; else skeleton"
              [market]="market"
              [match]="match()"
            />
          }
          @if (!markets()) {
            @for (box of placeholders; track box) {
              <ng-container [ngTemplateOutlet]="skeleton" />
            }
          }
        </div>
      }
    </div>
    <ng-template #skeleton><div class="card skeleton"></div></ng-template>
  `,
  styles: `
    :host {
      display: block;
    }

    .skeleton {
      height: 106px;
    }
  `,
})
export class SbMarkets {
  readonly markets = input.required<readonly C_GameGroupByName[] | undefined>();
  readonly match = input.required<Match>();

  protected readonly placeholders = [1, 2, 3, 4];
  /** The number of markets per column that are rendered at once. The others are rendered when the browser is idle. */
  protected readonly renderedAtOnce = 5;
  /** The first height of each market, by its id. Later changes of height must not move markets to another column. */
  readonly #heights = new Map<string | undefined, number>();
  protected readonly columns = injectColumns(
    () => this.markets() ?? [],
    (market) => {
      const height = this.#heights.get(market.NodeId) ?? heightOf(market);
      this.#heights.set(market.NodeId, height);
      return height;
    },
  );
}
