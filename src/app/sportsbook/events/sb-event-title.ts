import { Component, computed, input } from '@angular/core';
import { ExtractDatePipe } from '../../frame/format/date-pipes';
import { TitleCasePipe } from '../../frame/format/name-pipes';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { periodName, playingTime } from '../scoreboards/live-time';

/** Who plays, and when or how far they are. */
@Component({
  selector: 'sb-event-title',
  imports: [ExtractDatePipe, TitleCasePipe, TolvanIcon],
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
    <span class="when figures" [class.live]="event().isLive">
      {{ state() ?? (event().StarDate | extractDate) }}
      @if (event().StreamingEnabled) {
        <tolvan-icon name="video" />
      }
    </span>
  `,
  styles: `
    :host {
      display: grid;
      min-width: 0;
      text-align: left;
    }

    b {
      overflow: hidden;
      font-weight: 600;
      line-height: 20px;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    small,
    .when {
      color: var(--text-soft);
      font-size: var(--text-small);
      font-weight: 400;
    }

    .whole {
      white-space: normal;
    }

    .live {
      color: var(--brand-text);
    }

    tolvan-icon {
      vertical-align: -0.3em;
    }
  `,
})
export class SbEventTitle {
  readonly event = input.required<C_Evento>();

  protected readonly state = computed(() => {
    const { liveData, SportHandle } = this.event();
    if (!liveData) return undefined;
    return `${periodName(SportHandle, liveData)} ${playingTime(liveData) ?? ''}`.trim();
  });
}
