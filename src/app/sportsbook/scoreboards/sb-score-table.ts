import { Component, computed, input } from '@angular/core';
import { TitleCasePipe } from '../../core/format/name-pipes';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_LiveData } from '../data/event';
import { scoreColumns } from './score-columns';

/** The score of a running event, period by period. */
@Component({
  selector: 'sb-score-table',
  imports: [TitleCasePipe, TolvanIcon, TranslateAnyPipe, TranslatePipe],
  templateUrl: './sb-score-table.html',
  styleUrl: './sb-score-table.css',
})
export class SbScoreTable {
  readonly sport = input.required<string>();
  readonly live = input.required<C_LiveData>();

  protected readonly columns = computed(() => scoreColumns(this.sport(), this.live()));
  protected readonly sides = computed(() => {
    const { ParticipantHome, ParticipantAway } = this.live();
    return [
      { name: ParticipantHome, side: 'home', index: 0 },
      { name: ParticipantAway, side: 'away', index: 1 },
    ] as const;
  });
}
