import { Component, effect, inject, input, signal, type Signal } from '@angular/core';
import { resultFromPage, type PaymentResult } from '../../cashier/payment-result';
import { PaymentCheck } from '../../cashier/results/payment-check';
import { infoOf, type RequestInfo } from '../../cashier/results/request-info';
import { ReturnedPayments } from '../../cashier/returned-payments';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage, type PageParams } from '../../platform/page';
import { injectIsShown } from '../../platform/shown';
import { resultPageOf } from './result-pages';

/**
 * The results that the servers have confirmed for pages opened by a link. "Back" opens a page with the same parameters.
 */
const confirmed = new WeakMap<PageParams, PaymentResult | undefined>();

/**
 * Returns the result of the payment for a result page. For a page opened by a link the servers have to confirm the
 * result first: `info` is set later, or `isUnknown` if there is no confirmation. If the payment has ended in the
 * opposite way, the page for that result opens instead.
 */
export function injectPayment(
  expected: Pick<PaymentResult, 'kind' | 'success'>,
  extraInfo: Partial<RequestInfo>,
): { info: Signal<RequestInfo | undefined>; isUnknown: Signal<boolean> } {
  const page = injectPage();
  const { trustedParams } = page;
  const info = signal<RequestInfo | undefined>(undefined);
  const isUnknown = signal(false);
  const oppositeResult = signal<PaymentResult | undefined>(undefined);
  const show = (result?: PaymentResult) => {
    if (!result) isUnknown.set(true);
    else if (result.success === expected.success) info.set({ ...infoOf(result), ...extraInfo });
    else oppositeResult.set(result);
  };
  const globalVars = inject(GlobalVars);
  const { rootScope, user } = globalVars;
  const isShown = injectIsShown();
  effect(() => {
    const result = oppositeResult();
    if (!result || !isShown()) return;
    page.isDone = true;
    rootScope.gotoPage(resultPageOf(result), { ...result });
  });
  const reported = resultFromPage(expected, page);
  const isFromLink = page.isLinked || !Object.keys(trustedParams).length;
  if (!isFromLink) show(reported);
  else if (confirmed.has(trustedParams)) show(confirmed.get(trustedParams));
  else
    void inject(ReturnedPayments)
      .verify(reported)
      .then((result) => {
        confirmed.set(trustedParams, result);
        show(result);
        const isSameUser = user === globalVars.user && user.logged;
        // The customer has opened another page, and sees the result in a dialog there.
        if (result?.success && !isShown() && isSameUser)
          void rootScope.openDialog('CashierRequestInfoPageOk', { info: infoOf(result) });
      });
  return { info, isUnknown };
}

/** Replaces the result while the servers are asked for it, and when they don't know it. */
@Component({
  selector: 'payment-without-result',
  imports: [PaymentCheck, TranslatePipe],
  template: `
    @if (isUnknown()) {
      <div class="card">
        <p>{{ 'paymentUnknown' | translate }}</p>
        <button
          type="button"
          class="button button--main"
          (click)="rootScope.openModalOrPage('CashierPage', { section: 'history' })"
        >
          {{ 'hTitle' | translate }}
        </button>
      </div>
    } @else {
      <payment-check />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .card {
      display: grid;
      gap: var(--gap-4);
      padding: var(--gap-4);
      text-align: center;
    }

    p {
      margin: 0;
    }
  `,
})
export class PaymentWithoutResult {
  protected readonly rootScope = inject(GlobalVars).rootScope;
  readonly isUnknown = input.required<boolean>();
}
