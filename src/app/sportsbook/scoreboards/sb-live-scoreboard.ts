import { Component, computed, input, linkedSignal } from '@angular/core';
import { TitleCasePipe } from '../../core/format/name-pipes';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { isBreak, isHalfTime, periodName, playingTime } from './live-time';
import { SbAtBat } from './sb-at-bat';
import { SbDuel } from './sb-duel';
import { SbScoreTable } from './sb-score-table';

/** The scoreboard on the page of a running event. Its layout depends on the sport; some sports have none. */
@Component({
  selector: 'sb-live-scoreboard',
  imports: [SbAtBat, SbDuel, SbScoreTable, TitleCasePipe, TolvanIcon],
  host: { '[hidden]': '!event().detailScoreboard' },
  templateUrl: './sb-live-scoreboard.html',
  styleUrl: './sb-live-scoreboard.css',
})
export class SbLiveScoreboard {
  readonly event = input.required<C_Evento>();

  protected readonly sport = computed(() => this.event().SportHandle);
  protected readonly live = computed(() => this.event().liveData ?? {});
  /** Whether the scoreboard shows only names and score, without columns for the periods. */
  readonly #isPlain = computed(() => this.event().detailScoreboard === 'regular');
  protected readonly time = linkedSignal<string | undefined, string>({
    source: () => playingTime(this.live(), this.#isPlain() ? isHalfTime(this.live()) : isBreak(this.live())),
    // Without a time in the last reply, the time of the reply before stays.
    computation: (time, last) => time ?? last?.value ?? '',
  });
  protected readonly status = computed(() =>
    [periodName(this.sport(), this.live()), this.sport() === 'darts' ? '' : this.time()]
      .filter(Boolean)
      .join(this.#isPlain() ? ' - ' : ' '),
  );
  /** American football: the number of the down, and the yards to go. */
  protected readonly down = computed(() => {
    const { Try, Yards } = this.live();
    const shown = this.sport() === 'american_football' && !isHalfTime(this.live()) && Try !== undefined;
    return shown ? `${Try}° & ${Yards}°` : '';
  });
}
