import { afterRenderEffect, Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { FormatOdd } from '../core/format/format-odd';
import { FormatTitleEventPipe } from '../core/format/name-pipes';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { TranslatePipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';
import type { ListedBet } from './bet-history';
import { canBeSold, linesOf, totalOdds, winningsLabel } from './bet-rules';
import { BetSheet } from './bet-sheet';
import type { BetSource } from './bet-sources';
import { BetState } from './bet-state';
import { CashOutButton } from './cash-out-button';

/** A bet of the history. A tap opens all there is to know about it. */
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
  /** The customer opens the bet, or closes it. */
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
  /** The server pays for the bet, as far as the list knows. */
  protected readonly isForSale = computed(() => canBeSold(this.bet()) && this.bet().CashOutAmount !== 0);

  constructor() {
    // The button that pays for the bet must not come below the edge of the screen.
    afterRenderEffect(() => {
      if (this.#isOpened()) this.#card.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
    });
  }
}
