import { Component, inject, signal, type Signal } from '@angular/core';
import { shownResult, type PaymentResult } from '../../cashier/payment-result';
import { infoOf, type RequestInfo } from '../../cashier/results/request-info';
import { ReturnedPayments } from '../../cashier/returned-payments.service';
import { GlobalVars } from '../../frame/global-vars';
import { TranslatePipe } from '../../frame/translate-pipe';
import { injectPage, type PageParams } from '../../platform/page';

/** What was found of the links by which pages were opened: a step back leads to the same. */
const found = new WeakMap<PageParams, PaymentResult | undefined>();

/**
 * What the page being built has to tell of a payment that has ended in this way. `info` comes late, or not at all, when
 * a link leads here: `isUnknown` then.
 */
export function injectPayment(
  outcome: Pick<PaymentResult, 'kind' | 'success'>,
  more: Partial<RequestInfo>,
): { info: Signal<RequestInfo | undefined>; isUnknown: Signal<boolean> } {
  const page = injectPage();
  const { params } = page;
  const info = signal<RequestInfo | undefined>(undefined);
  const isUnknown = signal(false);
  const show = (result?: PaymentResult) => {
    if (result) info.set({ ...infoOf(result), ...more });
    isUnknown.set(!result);
  };
  const told = shownResult(outcome, page);
  const isFromLink = page.isLinked || !Object.keys(params).length;
  if (!isFromLink) show(told);
  else if (found.has(params)) show(found.get(params));
  else
    void inject(ReturnedPayments)
      .believed(told)
      .then((result) => {
        found.set(params, result);
        show(result);
      });
  return { info, isUnknown };
}

/** A link tells of a payment that nobody knows. */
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
