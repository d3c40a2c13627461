/*
 * Shows one event as two rows, one per side, each with a button holding the team and pitcher names
 * and, beside it, that side's odds. The event input drives everything: a computed value reshapes
 * its fields into a home row and an away row, and the template loops over them. The component does
 * no navigation itself, since a click on a name only emits an event to the parent. The rows have
 * no identity of their own and are tracked by position.
 */
import { Component, computed, input, output } from '@angular/core';
import { TitleCasePipe } from '../../core/format/name-pipes';
import type { C_Evento, C_Game } from '../data/event';
import { SbOdds } from '../odds/sb-odds';
import { SbGridHeader } from './sb-grid-header';

/** The row of an event with the odds for winner, handicap and total of both sides. */
@Component({
  selector: 'sb-six-pack',
  imports: [SbGridHeader, SbOdds, TitleCasePipe],
  template: `
    <sb-grid-header [headerTitles]="['Ganador', 'Handicap', 'Totales']"></sb-grid-header>
    @for (side of sides(); track $index) {
      <div class="side">
        <button type="button" (click)="navigate.emit()">
          <b>{{ side.team | titleCase: event().CountryCode }}</b>
          <small>{{ side.pitcher | titleCase }}</small>
        </button>
        <sb-odds [market]="market" [results]="side.results" [match]="event()" />
      </div>
    }
  `,
  styles: `
    :host {
      /* Lets the odds fill their columns: the rows of other events may set a narrower width. */
      --button-width: minmax(0, 1fr);
      --row-title: 34%;
      display: grid;
      gap: 3px;
    }

    .side {
      display: flex;
      gap: 3px;
    }

    button {
      display: grid;
      flex: 0 0 var(--row-title);
      align-content: center;
      min-width: 0;
      padding: 0;
      border: 0;
      background: none;
      text-align: left;
      cursor: pointer;
    }

    b {
      overflow: hidden;
      font-weight: 600;
      line-height: 1.25;
      text-overflow: ellipsis;
    }

    small {
      color: var(--text-soft);
      font-size: var(--text-small);
    }

    /* Stretches the odds to the height of the names beside them. */
    sb-odds {
      flex: 1;
      align-content: stretch;
    }
  `,
})
export class SbSixPack {
  readonly event = input.required<C_Evento>();
  /**
   * Carries no payload: both name buttons emit the same signal, so the parent must already know
   * which event the row belongs to.
   */
  readonly navigate = output();

  /**
   * Its own results stay empty because each row hands its odds to `sb-odds` separately; this
   * object only supplies the display type, and both rows share it.
   */
  protected readonly market: C_Game = { DisplayTypeName: '6buttonlist', Results: [] };
  protected readonly sides = computed(() => {
    // The default applies only when `sixPack` is undefined. Both sides then get an empty list, so
    // the names still appear, without odds.
    const { teamHome, teamAway, pitcherHome, pitcherAway, sixPack: [home, away] = [[], []] } = this.event();
    return [
      { team: teamHome, pitcher: pitcherHome, results: home },
      { team: teamAway, pitcher: pitcherAway, results: away },
    ];
  });
}
