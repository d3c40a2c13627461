/*
 * Shows the small line of text above the names of an event. The template branches on isLive: a
 * running event gets a mark with the computed state, others their formatted date. The video icon
 * and the league are added independently of that branch.
 */
import { Component, computed, input } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { periodName, playingTime } from '../scoreboards/live-time';

/** The start time of an event, or the period and clock of a running one, followed by the league. */
@Component({
  selector: 'sb-event-state',
  imports: [ExtractDatePipe, TolvanIcon, TranslatePipe],
  template: `
    @if (event().isLive) {
      <b class="live-mark"
        ><span class="hidden-text">{{ 'nowLive' | translate }}</span> {{ state() }}</b
      >
    } @else {
      {{ event().StarDate | extractDate }}
    }
    @if (event().StreamingEnabled) {
      <tolvan-icon name="video" />
    }
    @if (withLeague() && event().LeagueName) {
      · {{ event().LeagueName }}
    }
  `,
  styles: `
    :host {
      color: var(--text-soft);
      font-size: var(--text-small);
      font-variant-numeric: tabular-nums;
      line-height: 18px;
    }

    tolvan-icon {
      height: 18px;
      margin-left: var(--gap-1);
      vertical-align: top;
    }
  `,
})
export class SbEventState {
  readonly event = input.required<C_Evento>();
  readonly withLeague = input(true);

  /**
   * The clock can be missing: the empty string then leaves a space after the period, which trim()
   * removes. Without liveData the result is empty too, and the live mark keeps only its text for
   * screen readers.
   */
  protected readonly state = computed(() => {
    const { liveData, SportHandle } = this.event();
    return liveData && `${periodName(SportHandle, liveData)} ${playingTime(liveData) ?? ''}`.trim();
  });
}
