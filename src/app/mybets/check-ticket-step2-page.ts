/*
 * Shows the paper ticket that the form page has looked up and offers what can still be done with
 * it. The page parameters fill a `BetDetail`, which `detail-ticket` displays together with the
 * cash-out button, while a prize is paid through `TicketPrize`. A login on this page reloads an
 * open bet to get its offer. Without a bet in the parameters, the customer is sent to the form.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import { TranslatePipe } from '../core/translate-pipe';
import { injectPage } from '../platform/page';
import { SbNavbar } from '../ui/bars/sb-navbar';
import { PageLayout } from '../ui/page-layout/page-layout';
import { BetHistoryInfo, betStates } from './bet-records';
import { paperTickets } from './bet-sources';
import { DetailTicket } from './detail-ticket';
import { BetDetail } from './bet-detail';
import { TicketPrize } from './ticket-prize';

interface Params {
  /** The ticket number that the customer has typed. */
  ticket: string;
  betHistory: BetHistoryInfo;
}

const licencesWithoutCashOut = [LicenseType.Nacional, LicenseType.PaisVasco];

/** The details of a paper ticket from a shop, with buttons to cash it out or to pay its prize into the account. */
@Component({
  selector: 'check-ticket-step-2-page',
  imports: [DetailTicket, PageLayout, SbNavbar, TranslatePipe],
  template: `
    <page-layout narrow>
      <sb-navbar header back="page">
        <h1>{{ 'cTSubT' | translate }}</h1>
      </sb-navbar>
      <detail-ticket [bet]="bet" [mayCashOut]="mayCashOut()" />
      <div class="actions">
        @if (hasPrize()) {
          <button type="button" class="button button--main" (click)="btDepositTicket()">
            {{ 'tDepTickPrem' | translate }}
          </button>
        }
        <button type="button" class="button" (click)="btBackCheckTicket()">
          {{ 'consulticketother' | translate }}
        </button>
      </div>
    </page-layout>
  `,
  styles: `
    .actions {
      display: grid;
      gap: var(--gap-3);
      margin-top: var(--gap-3);
    }
  `,
})
export class CheckTicketStep2Page {
  readonly #globalVars = inject(GlobalVars);
  readonly #prize = inject(TicketPrize);
  /**
   * The bet held here still has the state "won" after the payment, so this flag is what hides the
   * prize button.
   */
  readonly #isPaid = signal(false);
  protected readonly bet: BetDetail;

  /**
   * Permits the button for the licence. `CashOutButton` still hides itself without a login or an
   * offer.
   */
  protected readonly mayCashOut = computed(
    () => !licencesWithoutCashOut.includes(this.#globalVars.licenseType),
  );
  protected readonly hasPrize = computed(
    () =>
      this.#globalVars.features.loadTicket &&
      this.bet.info()?.TicketStatusNumber === betStates.won &&
      !this.#isPaid(),
  );

  constructor() {
    const page = injectPage<Params>();
    const { ticket = '', betHistory } = page.trustedParams;
    // Created even without a bet, because the template and `hasPrize` read it in any case.
    this.bet = new BetDetail(paperTickets, ticket, betHistory);
    // A link contains no ticket, so it leads to the form.
    if (!betHistory) {
      page.isDone = true;
      this.#globalVars.rootScope.gotoPage('CheckTicketPage');
    }
    // The cash-out offer needs a login, which may happen on this page.
    effect(() => {
      // Bets in other states cannot be cashed out, so they are not loaded again.
      if (this.#globalVars.user.logged && betHistory?.TicketStatusNumber === betStates.open)
        untracked(() => this.bet.load());
    });
  }

  protected btDepositTicket(): void {
    // Set whenever the button is shown, since `hasPrize` requires a bet that is won.
    const info = this.bet.info()!;
    // The callback marks the prize as paid. Without a login, the click opens the login and pays
    // nothing.
    if (this.#globalVars.user.logged) void this.#prize.pay(info, () => this.#isPaid.set(true));
    else this.#globalVars.rootScope.openLogin(noop);
  }

  protected btBackCheckTicket(): void {
    this.#globalVars.rootScope.gotoPage('CheckTicketPage', {}, 'push');
  }
}
