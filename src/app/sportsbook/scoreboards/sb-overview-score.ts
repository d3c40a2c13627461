import { Component, computed, input } from '@angular/core';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { overviewColumns } from './overview-columns';

/** The short score of a running event, for the rows of lists. */
@Component({
  selector: 'sb-overview-score',
  imports: [TolvanIcon],
  template: `
    @for (column of columns(); track column.name) {
      <span class="column figures" [class.strong]="column.strong[0]">
        @for (value of [column.home, column.away]; track $index) {
          <span>
            @if (!column.hasIcons) {
              {{ value }}
            } @else if (value) {
              <tolvan-icon [name]="$any(value)" />
            }
          </span>
        }
      </span>
    }
  `,
  styles: `
    /* Uses the rows of the parent grid, to stay aligned with names that take two lines. */
    :host {
      display: grid;
      grid-template-rows: subgrid;
      grid-auto-flow: column;
      column-gap: var(--gap-2);
      color: var(--text-soft);
    }

    .column {
      display: contents;
      font-size: var(--text-small);
      line-height: 18px;
      text-align: end;
    }

    /* A minimum width, so that changing points do not move the other columns. */
    .column > span {
      min-width: 2ch;
    }

    tolvan-icon {
      height: 18px;
      vertical-align: top;
    }

    .strong {
      color: var(--text);
      font-weight: 700;
    }
  `,
})
export class SbOverviewScore {
  readonly event = input.required<C_Evento>();

  protected readonly columns = computed(() => overviewColumns(this.event()));
}
