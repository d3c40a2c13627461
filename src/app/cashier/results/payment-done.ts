import { Component, computed, inject, input, OnInit } from '@angular/core';
import { amountOf } from '../../core/format/money';
import { ParseMoney } from '../../core/format/parse-money';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { injectPage, type PageParams } from '../../platform/page';
import { TolvanIcon } from '../../ui/icon/icon';
import { isNews } from '../told-payments';
import { ContactLine } from './contact-line';
import { isPending, isRefused, PaymentReports } from './payment-reports';
import { depositFailed, withdrawalFailed, type RequestInfo } from './request-info';

/** Deposits by this provider tell their own title. */
const untitled = 754310016;

/** What the pages were opened with that have told their result to the trackers. */
const reported = new WeakSet<PageParams>();

/**
 * Tells the customer, and whoever else has to know, that a deposit or a withdrawal has gone through, or that its
 * provider still works on it. Buttons stand inside.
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
      @if (info().paymentMethod !== untitled) {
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
  readonly #reports = inject(PaymentReports);
  readonly #page = injectPage();
  readonly info = input.required<RequestInfo>();

  protected readonly untitled = untitled;
  protected readonly amount = computed(() => amountOf(this.info().amount) ?? 0);
  protected readonly isPending = computed(() => isPending(this.info()));
  protected readonly isRefused = computed(() => isRefused(this.info()));
  protected readonly refusal = computed(() =>
    this.info().type === 'withdrawal' ? withdrawalFailed : depositFailed,
  );

  ngOnInit(): void {
    const { trustedParams: params } = this.#page;
    const { type, idTransaction, isUnconfirmed } = this.info();
    if (isUnconfirmed) return;
    // A step through the history leads here again, as a new start does, and each report may bring a bonus.
    const isFirst =
      !reported.has(params) && (!idTransaction || isNews(`${type} ${idTransaction}`, 'trackers'));
    if (isFirst) this.#reports.report(this.info());
    reported.add(params);
  }
}
