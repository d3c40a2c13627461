/*
 * Renders one market inside a dropdown, choosing the layout from the fields that earlier
 * processing has filled in. Combined rows win over score columns, and a market with neither
 * becomes a plain list of odds; column titles appear above whichever layout is used. In a table
 * each row passes its own results to `sb-odds`, while score columns create a separate `sb-odds`
 * for every single result. The plain list passes no results, only the market itself.
 */
import { Component, input, signal } from '@angular/core';
import { SbDropdown } from '../../ui/bars/sb-dropdown';
import { SbGridHeader } from '../events/sb-grid-header';
import { Match, SbOdds } from '../odds/sb-odds';
import type { C_GameGroupByName } from './market';
import { MarketTitle } from './market-title';

/** A market on the page of its event, in a collapsible box that starts open. */
@Component({
  selector: 'sb-market',
  imports: [MarketTitle, SbDropdown, SbGridHeader, SbOdds],
  template: `
    <sb-dropdown [title]="market().Name | marketTitle" [(open)]="open">
      <div class="content" [class.table]="market().combinedResults">
        @if (market().headerTitles; as titles) {
          <sb-grid-header [headerTitles]="titles" />
        }
        @if (market().combinedResults; as rows) {
          @for (row of rows; track $index) {
            <div class="row">
              <span>{{ row.title | marketTitle }}</span>
              <sb-odds [market]="market()" [results]="row.results" [match]="match()" titled />
            </div>
          }
        } @else if (market().scoreColumns; as columns) {
          <div class="columns">
            @for (results of columns; track $index) {
              <div>
                @for (result of results; track result.NodeId) {
                  <sb-odds [market]="market()" [results]="[result]" [match]="match()" />
                }
              </div>
            }
          </div>
        } @else {
          <sb-odds [market]="market()" [match]="match()" />
        }
      </div>
    </sb-dropdown>
  `,
  styles: `
    :host {
      display: block;
    }

    .content {
      padding: 0 var(--gap-2) var(--gap-2);
    }

    .table {
      --row-title: 30%;
    }

    .row {
      display: flex;
      gap: 3px;
      align-items: center;
      margin-top: 3px;
    }

    .row span {
      flex: 0 0 var(--row-title);
      font-size: var(--text-small);
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .row sb-odds {
      flex: 1;
    }

    .columns {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--gap-2);
    }

    .columns > div {
      display: grid;
      align-content: start;
      gap: 3px;
    }
  `,
})
export class SbMarket {
  /**
   * `headerTitles`, `combinedResults` and `scoreColumns` are optional, and their presence alone
   * selects the layout.
   */
  readonly market = input.required<C_GameGroupByName>();
  readonly match = input.required<Match>();

  /**
   * Bound in both directions to the dropdown, so its toggling is stored here. The state doesn't
   * depend on the market input: new odds for the same instance leave a closed box closed.
   */
  protected readonly open = signal(true);
}
