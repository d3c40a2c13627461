import { Component, computed, input, WritableSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ExtractDatePipe } from '../frame/format/date-pipes';
import { EmptyState } from '../ui/empty-state/empty-state';
import type { BetHistory } from './bet-history';
import { betStates } from './bet-records';
import { MyBetTicket } from './my-bet-ticket';
import { PlayerPropsCard } from './player-props-card';

/** Values with the keys of their names. */
type Choices = readonly (readonly [value: string, name: string])[];

const states: Choices = [
  ['All', 'histaptodas'],
  [betStates.open, 'histapabiertas'],
  [betStates.won, 'histapganadas'],
  [betStates.lost, 'histapperdidas'],
  [betStates.cashedOut, 'histapcobrada'],
  [betStates.other, 'histapotras'],
];

/** In days. */
const periods: Choices = [
  ['365', 'histaptodas'],
  ['90', 'histapu90d'],
  ['15', 'histapu15d'],
  ['7', 'histapu7d'],
  ['2', 'histapu2d'],
];

/** A history by day, with the choice of what it shows. */
@Component({
  selector: 'bet-list',
  imports: [EmptyState, ExtractDatePipe, MyBetTicket, PlayerPropsCard, TranslatePipe],
  template: `
    <div class="buttons">
      @for (filter of filters(); track filter.name) {
        <label class="field">
          {{ filter.name | translate }}
          <span class="field__box">
            <select #box (change)="choose(filter.chosen, box.value)">
              @for (choice of filter.choices; track choice[0]) {
                <option [value]="choice[0]" [selected]="choice[0] === filter.chosen()">
                  {{ choice[1] | translate }}
                </option>
              }
            </select>
          </span>
        </label>
      }
    </div>
    @for (day of history().days(); track day.date) {
      <section>
        <h2>{{ day.date | extractDate: [1] }}</h2>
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
      @if (history().isLoading()) {
        <div class="skeleton"></div>
        <div class="skeleton"></div>
        <div class="skeleton"></div>
      } @else if (history().days()) {
        <empty-state message="noBet" subMessage="noBetMsg" imageSource="assets/img/apuestas.svg" />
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

  protected readonly filters = computed(() => [
    { name: 'hStade', choices: states, chosen: this.history().state },
    { name: 'histapfecha', choices: periods, chosen: this.history().period },
  ]);

  protected choose(filter: WritableSignal<string>, value: string): void {
    filter.set(value);
    this.history().load();
  }
}
