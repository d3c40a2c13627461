/*
 * Shows the list of a `BetHistory` that the parent supplies, and passes filter changes and clicks
 * on bets back to it. It keeps no list of its own: the template reads the signals of the history,
 * and a changed filter calls `load()`, which reads the chosen state and period. Earlier days stay
 * visible during a reload. With no days to show, placeholders appear until a list has arrived and
 * loading has ended; only then does the empty message appear.
 */
import { Component, computed, input } from '@angular/core';
import { ExtractDatePipe } from '../core/format/date-pipes';
import { EmptyState } from '../ui/empty-state/empty-state';
import { type Choices, type ListFilter, ListFilters, periods } from '../ui/list-filters/list-filters';
import type { BetHistory } from './bet-history';
import { betStates } from './bet-records';
import { MyBetTicket } from './my-bet-ticket';
import { PlayerPropsCard } from './player-props-card';

/**
 * The first value of each pair is what the request for the list sends as `typeBetH`.
 */
const states: Choices = [
  ['All', 'histaptodas'],
  [betStates.open, 'histapabiertas'],
  [betStates.won, 'histapganadas'],
  [betStates.lost, 'histapperdidas'],
  [betStates.cashedOut, 'histapcobrada'],
  [betStates.other, 'histapotras'],
];

/**
 * The period is a number of days subtracted from today, so even the widest choice reaches back
 * just 365 days.
 */
const allPeriods: Choices = [['365', 'histaptodas'], ...periods];

/** The bets by day, with filters for state and period. */
@Component({
  selector: 'bet-list',
  imports: [EmptyState, ExtractDatePipe, ListFilters, MyBetTicket, PlayerPropsCard],
  template: `
    <list-filters [filters]="filters()" (changed)="history().load()" />
    @for (day of history().days(); track day.date) {
      <section>
        <h2>{{ day.date | extractDate: 'day' }}</h2>
        @for (bet of day.bets; track bet.info.TicketNumber) {
          <my-bet-ticket
            [ticket]="bet"
            [source]="history().source"
            (selectBet)="history().toggle(bet.info.TicketNumber)"
          />
        }
        @for (bet of day.playerProps; track $index) {
          <player-props-card [bet]="bet" />
        }
      </section>
    } @empty {
      @if (history().days() && !history().isLoading()) {
        <empty-state message="noBet" subMessage="noBetMsg" imageSource="assets/img/apuestas.svg" />
      } @else {
        <div class="skeleton"></div>
        <div class="skeleton"></div>
        <div class="skeleton"></div>
      }
    }
  `,
  styles: `
    :host,
    section {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-3);
    }

    h2 {
      margin-top: var(--gap-2);
      color: var(--text-soft);
      font-size: var(--text-normal);
    }

    .skeleton {
      height: 176px;
    }
  `,
})
export class BetList {
  readonly history = input.required<BetHistory>();

  /**
   * Hands over the signals themselves without reading them, so the filters are rebuilt for another
   * history but not for each new choice.
   */
  protected readonly filters = computed((): readonly ListFilter[] => [
    { name: 'hStade', choices: states, chosen: this.history().state },
    { name: 'histapfecha', choices: allPeriods, chosen: this.history().period },
  ]);
}
