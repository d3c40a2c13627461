import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ParseMoney } from '../frame/format/parse-money';
import { GlobalVars } from '../frame/global-vars';
import type { BetHistoryInfo, CashOutOffer } from './bet-records';
import { isForSale } from './bet-rules';
import type { BetSource } from './bet-sources';
import { CashOut } from './cash-out';

/** Closes a bet early. There is a button only while the server pays for the bet. */
@Component({
  selector: 'cash-out-button',
  imports: [ParseMoney, TranslatePipe],
  host: { '[hidden]': '!amount()' },
  template: `
    @if (amount(); as amount) {
      <button type="button" class="button button--main" (click)="payOutTicket(amount)">
        {{ 'Cobraryabtn' | translate }} {{ amount / 100 | parseMoney }}!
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

  /** In hundredths. */
  protected readonly amount = computed(() => {
    const offer = this.offer();
    return this.#globalVars.user.logged && isForSale(this.bet(), offer) ? offer.Amount : 0;
  });

  protected payOutTicket(amount: number): void {
    void this.#cashOut.offer(this.bet().TicketNumber, amount, this.source());
  }
}
