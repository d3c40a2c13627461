/*
 * Shows one bet and derives what its template needs from the functions in `bet-rules`. The bet
 * comes in from the parent and the licence from the shared `GlobalVars`; the computed values
 * follow when another bet is set.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ExtractDatePipe } from '../core/format/date-pipes';
import { FormatOdd } from '../core/format/format-odd';
import { FormatTitleEventPipe } from '../core/format/name-pipes';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { TranslatePipe } from '../core/translate-pipe';
import type { BetHistoryInfo } from './bet-records';
import { hasBoost, linesOf, winningsLabel } from './bet-rules';
import { BetState } from './bet-state';
import { LegalNotes } from './legal-notes';

/** The details of one bet: amounts, projected content, legs and legal texts. */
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
  readonly isPaperTicket = input(false);

  /**
   * A template reaches only members of its component, so the imported function is exposed as a
   * field.
   */
  protected readonly linesOf = linesOf;
  protected readonly hasBoost = computed(() => hasBoost(this.bet(), this.#globalVars));
  protected readonly winningsLabel = computed(() => {
    const label = winningsLabel(this.bet());
    // A bet that is won or cashed out keeps 'hDetailsGan' even with a bonus. An open bet without a
    // voucher, raised from 10 to 11 outside Mexico, gets the bonus label.
    return this.hasBoost() && label === 'compapuestaP2' ? 'v2_mejTuPremConmej' : label;
  });
}
