/*
 * Shows the amount on offer on a button and hands a click to `CashOut`. One computed amount drives
 * both the text and the visibility: zero stands for no offer, leaves the template empty and hides
 * the host. The amount shown is a preview, because `CashOut.start` gets the ticket number and the
 * source, loads the bet again and asks about the amount it finds then.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { TranslatePipe } from '../core/translate-pipe';
import type { BetHistoryInfo, CashOutOffer } from './bet-records';
import { hasCashOutOffer } from './bet-rules';
import type { BetSource } from './bet-sources';
import { CashOut } from './cash-out';

/** Cashes out a bet. The button is hidden while the server makes no offer. */
@Component({
  selector: 'cash-out-button',
  imports: [ParseStakeMoney, TranslatePipe],
  host: { '[hidden]': '!amount()' },
  template: `
    @if (amount(); as amount) {
      <button
        type="button"
        class="button button--main"
        [attr.aria-busy]="isPending() || null"
        (click)="payOutTicket()"
      >
        {{ 'Cobraryabtn' | translate }} {{ amount / 100 | parseStakeMoney }}!
      </button>
    }
  `,
  styles: `
    .button {
      width: 100%;
    }
  `,
})
export class CashOutButton {
  readonly #cashOut = inject(CashOut);
  readonly #globalVars = inject(GlobalVars);

  readonly bet = input.required<BetHistoryInfo>();
  readonly offer = input.required<CashOutOffer | null | undefined>();
  readonly source = input.required<BetSource>();
  protected readonly isPending = signal(false);

  /** In hundredths. */
  protected readonly amount = computed(() => {
    const offer = this.offer();
    // The template divides by 100, so an offer of 1250 reaches the money pipe as 12.5.
    return this.#globalVars.user.logged && hasCashOutOffer(this.bet(), offer) ? offer.Amount : 0;
  });

  protected async payOutTicket(): Promise<void> {
    // `aria-busy` does not disable the button, so clicks during a running cash-out still arrive
    // and are dropped here.
    if (this.isPending()) return;
    this.isPending.set(true);
    await this.#cashOut.start(this.bet().TicketNumber, this.source());
    this.isPending.set(false);
  }
}
