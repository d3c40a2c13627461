import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import { injectColumns } from '../../ui/columns/columns';
import { RenderWhenIdle } from '../../ui/directives/render-when-idle';
import type { Match } from '../odds/sb-odds';
import type { C_GameGroupByName } from './market';
import { SbMarket } from './sb-market';

/** In rows: the title takes one, and buttons mostly stand in pairs. */
const heightOf = ({ Results, combinedResults }: C_GameGroupByName) =>
  1 + (combinedResults?.length ?? Results.length / 2);

/** The markets on the page of their event. Until they have come, something holds their place. */
@Component({
  selector: 'sb-markets',
  imports: [RenderWhenIdle, NgTemplateOutlet, SbMarket],
  template: `
    <div class="columns">
      @for (column of columns(); track $index) {
        <div>
          @for (market of column; track market.NodeId) {
            <sb-market *renderWhenIdle="$index < inView; else waiting" [market]="market" [match]="match()" />
          }
          @if (!markets()) {
            @for (box of placeholders; track box) {
              <ng-container [ngTemplateOutlet]="waiting" />
            }
          }
        </div>
      }
    </div>
    <ng-template #waiting><div class="card skeleton"></div></ng-template>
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
  /** So many of a column at most stand on a screen. The others are drawn after them. */
  protected readonly inView = 5;
  /** As each market came: one whose lines change must not push others into another column. */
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
