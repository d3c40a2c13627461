/*
 * Lays out the names in the first column of a grid and the score in the second. Two sides take a
 * row each, with the pitcher beside the name. Events of another mode, or without an away team,
 * show their plain name across both rows instead. That name and the score span with grid-row 1 /
 * -1, which reaches only to the last explicit row, so the two rows in grid-template-rows have to
 * stay declared.
 */
import { Component, input } from '@angular/core';
import { TitleCasePipe } from '../../core/format/name-pipes';
import type { C_Evento } from '../data/event';
import { SbOverviewScore } from '../scoreboards/sb-overview-score';

/** The names and the current score, on a line for each side. */
@Component({
  selector: 'sb-event-title',
  imports: [SbOverviewScore, TitleCasePipe],
  template: `
    @if (event().mode === 'teams' && event().teamAway) {
      <b>
        {{ event().teamHome | titleCase: event().CountryCode }}
        <small>{{ event().pitcherHome | titleCase }}</small>
      </b>
      <b>
        {{ event().teamAway | titleCase: event().CountryCode }}
        <small>{{ event().pitcherAway | titleCase }}</small>
      </b>
    } @else {
      <b class="whole">{{ event().Name }}</b>
    }
    <sb-overview-score [event]="event()" />
  `,
  styles: `
    :host {
      display: grid;
      grid-template-rows: auto auto;
      grid-template-columns: minmax(0, 1fr) auto;
      gap: var(--gap-1) var(--gap-2);
      text-align: left;
    }

    b {
      font-weight: 600;
      line-height: 18px;
      overflow-wrap: break-word;
    }

    /* On narrower screens, long names would break within a word. */
    @media (max-width: 340px) {
      b {
        font-size: var(--text-small);
      }
    }

    small {
      color: var(--text-soft);
      font-size: var(--text-small);
      font-weight: 400;
    }

    .whole,
    sb-overview-score {
      grid-row: 1 / -1;
    }

    sb-overview-score {
      grid-column: 2;
    }
  `,
})
export class SbEventTitle {
  readonly event = input.required<C_Evento>();
}
