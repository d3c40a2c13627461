/*
 * Lines up titles in equal columns after a first cell for projected content. The width of that
 * cell comes from the inherited --row-title, so a table sets it once for its header and rows.
 */
import { Component, input } from '@angular/core';
import { MarketTitle } from '../markets/market-title';

/** The column titles of a table of odds. */
@Component({
  selector: 'sb-grid-header',
  imports: [MarketTitle],
  template: `
    <span class="start"><ng-content /></span>
    @for (title of headerTitles(); track $index) {
      <b>{{ title | marketTitle }}</b>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 3px;
      align-items: center;
      min-height: 28px;
      color: var(--text-soft);
      font-size: var(--text-small);
    }

    /* The space above the row titles. */
    .start {
      flex: 0 0 var(--row-title, 0);
    }

    b {
      flex: 1 1 0;
      min-width: 0;
      font-weight: 600;
      line-height: 1.2;
      hyphens: auto;
      overflow-wrap: anywhere;
      text-align: center;
    }
  `,
})
export class SbGridHeader {
  /**
   * Tracked by index in the template, so the same title may occur twice.
   */
  readonly headerTitles = input.required<readonly string[]>();
}
