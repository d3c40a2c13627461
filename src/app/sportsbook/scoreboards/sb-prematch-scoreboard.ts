import { Component, input } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import type { C_Evento } from '../data/event';
import { SbDuel } from './sb-duel';

/** The names and the start time at the top of the page of an event that has not started. */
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
