/*
 * Shows a payment as refused, pending or done, judged by its status, and starts the side effects
 * that belong to the result. On initialisation a pending deposit starts the balance refresh, and
 * then the payment goes to the trackers unless it was reported before. Two memories prevent
 * repeated reports: a set of page parameters in this module and the stored list of payment ids.
 */
import { Component, computed, inject, input, OnInit } from '@angular/core';
import { BalancesService } from '../../core/balances.service';
import { amountOf } from '../../core/format/money';
import { ParseMoney } from '../../core/format/parse-money';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { injectPage, type PageParams } from '../../platform/page';
import { TolvanIcon } from '../../ui/icon/icon';
import { markReported } from '../reported-payments';
import { ContactLine } from './contact-line';
import { isPending, isRefused, PaymentReports } from './payment-reports';
import { depositFailed, withdrawalFailed, type RequestInfo } from './request-info';

/** The code of a provider whose deposits have no title. */
const methodWithoutTitle = 754310016;

/** The parameters of pages whose result has been sent to the trackers. */
const reportedParams = new WeakSet<PageParams>();

/**
 * Shows a successful or pending payment, and reports it to the trackers. Buttons are projected as content.
 */
@Component({
  selector: 'payment-done',
  imports: [ContactLine, ParseMoney, TolvanIcon, TranslateAnyPipe, TranslatePipe],
  template: `
    @if (isRefused()) {
      <tolvan-icon name="warning" class="bad" />
      <h1>{{ refusal().title | translate }}</h1>
      <p>{{ refusal().subtitle | translate }}</p>
    } @else if (isPending()) {
      <tolvan-icon name="clock" />
      <h1>{{ (info().type === 'withdrawal' ? 'withdrawalPending' : 'depositPending') | translate }}</h1>
    } @else {
      <tolvan-icon name="done" class="good" />
      @if (info().paymentMethod !== methodWithoutTitle) {
        <h1>{{ info().title | translateAny }}</h1>
      }
      <p>{{ info().subtitle | translateAny }}</p>
    }
    <dl class="facts" id="payment-result">
      @if (amount() > 0) {
        <dt>{{ 'dCCount' | translate }}:</dt>
        <dd class="figures">{{ amount() | parseMoney }}</dd>
      }
      @if (info().idTransaction) {
        <dt>{{ 'tIDTran' | translate }}</dt>
        <dd class="figures">{{ info().idTransaction }}</dd>
      }
    </dl>
    <contact-line />
    <ng-content />
  `,
  styleUrl: './request-info.css',
})
export class PaymentDone implements OnInit {
  readonly #balances = inject(BalancesService);
  readonly #reports = inject(PaymentReports);
  readonly #page = injectPage();
  readonly info = input.required<RequestInfo>();

  protected readonly methodWithoutTitle = methodWithoutTitle;
  /**
   * Without a usable number the amount becomes 0, and the template then leaves out its row.
   */
  protected readonly amount = computed(() => amountOf(this.info().amount) ?? 0);
  protected readonly isPending = computed(() => isPending(this.info()));
  protected readonly isRefused = computed(() => isRefused(this.info()));
  /**
   * The texts come from the constants for failures, because `info` can still carry the title and
   * subtitle of a success when only its status shows the refusal.
   */
  protected readonly refusal = computed(() =>
    this.info().type === 'withdrawal' ? withdrawalFailed : depositFailed,
  );

  ngOnInit(): void {
    const { trustedParams } = this.#page;
    const { type, idTransaction, isUnconfirmed } = this.info();
    // `isPending` is also true for a status such as "REJECTED", so refusals have to be excluded
    // here, just as the template tests them first. This runs before the return below: an
    // unconfirmed pending deposit still refreshes the balance.
    if (type === 'deposit' && this.isPending() && !this.isRefused()) this.#balances.refreshUntilApproved();
    if (isUnconfirmed) return;
    // "Back" and a reload open this page again, but each report may trigger a bonus: a payment is reported once.
    const isFirst =
      !reportedParams.has(trustedParams) &&
      (!idTransaction || markReported(`${type} ${idTransaction}`, 'trackers'));
    // By now `markReported` has stored the id together with the type, so deposit "7" and
    // withdrawal "7" count as two payments. Without an id, only the set of page parameters tells a
    // repeated visit.
    if (isFirst) this.#reports.report(this.info());
    // The set compares objects by identity and holds them weakly, so it doesn't keep the
    // parameters of closed pages in memory.
    reportedParams.add(trustedParams);
  }
}
