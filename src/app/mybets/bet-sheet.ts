import { Component, computed, inject, input } from '@angular/core';
import { ExtractDatePipe } from '../frame/format/date-pipes';
import { FormatOdd } from '../frame/format/format-odd';
import { FormatTitleEventPipe } from '../frame/format/name-pipes';
import { ParseStakeMoney } from '../frame/format/parse-money';
import { GlobalVars } from '../frame/global-vars';
import { TranslatePipe } from '../frame/translate-pipe';
import type { BetHistoryInfo } from './bet-records';
import { hasBoost, linesOf, winningsName } from './bet-rules';
import { BetState } from './bet-state';
import { LegalNotes } from './legal-notes';

/** All about one bet: its figures, whatever stands between the tags, its legs and what the law adds. */
@Component({
  selector: 'bet-sheet',
  imports: [
    BetState,
    ExtractDatePipe,
    FormatOdd,
    FormatTitleEventPipe,
    LegalNotes,
    ParseStakeMoney,
    TranslatePipe,
  ],
  templateUrl: './bet-sheet.html',
  styleUrl: './bet-sheet.css',
})
export class BetSheet {
  readonly #globalVars = inject(GlobalVars);
  readonly bet = input.required<BetHistoryInfo>();

  protected readonly linesOf = linesOf;
  protected readonly hasBoost = computed(() => hasBoost(this.bet(), this.#globalVars));
  protected readonly winnings = computed(() => {
    const name = winningsName(this.bet());
    return this.hasBoost() && name === 'compapuestaP2' ? 'v2_mejTuPremConmej' : name;
  });
}
