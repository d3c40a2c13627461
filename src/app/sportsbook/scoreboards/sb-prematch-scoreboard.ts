import { Component, input } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import type { C_Evento } from '../data/event';
import { SbDuel } from './sb-duel';

/** The head of the page of an event that has not begun. */
@Component({
  selector: 'sb-prematch-scoreboard',
  imports: [ExtractDatePipe, SbDuel],
  template: `
    <sb-duel
      [home]="event().teamHome"
      [away]="event().teamAway"
      [belowHome]="event().pitcherHome"
      [belowAway]="event().pitcherAway"
    >
      @if (event().StarDate; as date) {
        {{ date | extractDate }}
      }
    </sb-duel>
  `,
})
export class SbPrematchScoreboard {
  readonly event = input.required<C_Evento>();
}
