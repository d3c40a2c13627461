import { Component, effect, inject, signal, type Signal } from '@angular/core';
import { shownResult, type PaymentResult } from '../../cashier/payment-result';
import { infoOf, type RequestInfo } from '../../cashier/results/request-info';
import { ReturnedPayments } from '../../cashier/returned-payments';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage, type PageParams } from '../../platform/page';
import { injectIsShown } from '../../platform/shown';
import { resultPageOf } from './result-pages';

/** What the servers have confirmed of the links by which pages were opened: a step back leads to the same. */
const confirmed = new WeakMap<PageParams, PaymentResult | undefined>();

/**
 * What the page being built has to tell of a payment that has ended in this way. When a link leads here, `info` comes
 * late, or not at all: `isUnknown` then. When the payment has ended in the other way, the page for that opens instead.
 */
export function injectPayment(
  outcome: Pick<PaymentResult, 'kind' | 'success'>,
  more: Partial<RequestInfo>,
): { info: Signal<RequestInfo | undefined>; isUnknown: Signal<boolean> } {
  const page = injectPage();
  const { trustedParams: params } = page;
  const info = signal<RequestInfo | undefined>(undefined);
  const isUnknown = signal(false);
  const other = signal<PaymentResult | undefined>(undefined);
  const show = (result?: PaymentResult) => {
    if (!result) isUnknown.set(true);
    else if (result.success === outcome.success) info.set({ ...infoOf(result), ...more });
    else other.set(result);
  };
  const globalVars = inject(GlobalVars);
  const { rootScope, user } = globalVars;
  const isShown = injectIsShown();
  effect(() => {
    const result = other();
    if (!result || !isShown()) return;
    page.isDone = true;
    rootScope.gotoPage(resultPageOf(result), { ...result });
  });
  const told = shownResult(outcome, page);
  const isFromLink = page.isLinked || !Object.keys(params).length;
  if (!isFromLink) show(told);
  else if (confirmed.has(params)) show(confirmed.get(params));
  else
    void inject(ReturnedPayments)
      .confirm(told)
      .then((result) => {
        confirmed.set(params, result);
        show(result);
        const isPresent = user === globalVars.user && user.logged;
        // Whoever has gone to another page reads there that his money has moved.
        if (result?.success && !isShown() && isPresent)
          void rootScope.openDialog('CashierRequestInfoPageOk', { info: infoOf(result) });
      });
  return { info, isUnknown };
}

/** Tells that it is unknown how a payment went, and leads to the history. */
@Component({
  selector: 'payment-unknown',
  host: { class: 'card' },
  imports: [TranslatePipe],
  template: `
    <p>{{ 'paymentUnknown' | translate }}</p>
    <button
      type="button"
      class="button button--main"
      (click)="rootScope.openModalOrPage('CashierPage', { section: 'history' })"
    >
      {{ 'hTitle' | translate }}
    </button>
  `,
  styles: `
    :host {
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
export class PaymentUnknown {
  protected readonly rootScope = inject(GlobalVars).rootScope;
}
