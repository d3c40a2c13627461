import { Component, computed, inject, input, signal } from '@angular/core';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { TranslatePipe } from '../core/translate-pipe';
import type { BetHistoryInfo, CashOutOffer } from './bet-records';
import { isForSale } from './bet-rules';
import type { BetSource } from './bet-sources';
import { CashOut } from './cash-out';

/** Closes a bet early. There is a button only while the server pays for the bet. */
@Component({
  selector: 'cash-out-button',
  imports: [ParseStakeMoney, TranslatePipe],
  host: { '[hidden]': '!amount()' },
  template: `
    @if (amount(); as amount) {
      <button
        type="button"
        class="button button--main"
        [attr.aria-busy]="isUnderWay() || null"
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
  protected readonly isUnderWay = signal(false);

  /** In hundredths. */
  protected readonly amount = computed(() => {
    const offer = this.offer();
    return this.#globalVars.user.logged && isForSale(this.bet(), offer) ? offer.Amount : 0;
  });

  protected async payOutTicket(): Promise<void> {
    if (this.isUnderWay()) return;
    this.isUnderWay.set(true);
    await this.#cashOut.offer(this.bet().TicketNumber, this.source());
    this.isUnderWay.set(false);
  }
}
