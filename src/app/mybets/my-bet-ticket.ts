import { afterRenderEffect, Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { FormatOdd } from '../core/format/format-odd';
import { FormatTitleEventPipe } from '../core/format/name-pipes';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { TranslatePipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';
import type { ListedBet } from './bet-history';
import { canCashOut, linesOf, totalOdds, winningsLabel } from './bet-rules';
import { BetSheet } from './bet-sheet';
import type { BetSource } from './bet-sources';
import { BetState } from './bet-state';
import { CashOutButton } from './cash-out-button';

/** A bet of the list. A click shows or hides its details. */
@Component({
  selector: 'my-bet-ticket',
  host: { class: 'card' },
  imports: [
    BetSheet,
    BetState,
    CashOutButton,
    FormatOdd,
    FormatTitleEventPipe,
    ParseStakeMoney,
    TolvanIcon,
    TranslatePipe,
  ],
  templateUrl: './my-bet-ticket.html',
  styleUrl: './bet-card.css',
})
export class MyBetTicket {
  readonly #card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly globalVars = inject(GlobalVars);
  readonly ticket = input.required<ListedBet>();
  readonly source = input.required<BetSource>();
  /** The customer opens or closes the details. */
  readonly selectBet = output();

  readonly #isOpened = computed(() => this.ticket().isOpened);
  protected readonly bet = computed(() => this.ticket().info);
  protected readonly event = computed(() => this.bet().betEvents.at(0));
  protected readonly lines = computed(() => linesOf(this.event()?.EventName ?? ''));
  protected readonly odds = computed(() => totalOdds(this.bet()));
  protected readonly winningsLabel = computed(() => winningsLabel(this.bet()));
  protected readonly counts = computed(() => {
    const { BetTypeNumber, X, Y } = this.bet();
    return BetTypeNumber === '1' || X === Y ? Y : `${X}/${Y}`;
  });
  /** Whether a cash-out seems possible from the data of the list. The offer comes with the detail. */
  protected readonly mayCashOut = computed(() => canCashOut(this.bet()) && this.bet().CashOutAmount !== 0);

  constructor() {
    // Keeps the cash-out button of an opened bet on the screen.
    afterRenderEffect(() => {
      if (this.#isOpened()) this.#card.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    });
  }
}
