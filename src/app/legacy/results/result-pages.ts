/*
 * Finds the result page for the kind and outcome of a payment: a failed deposit gives
 * 'DepositPaymentKoPage'.
 */
import type { PaymentResult } from '../../cashier/payment-result';
import type { PageName } from '../../platform/page-name';

/**
 * `satisfies` makes a missing kind or an unknown page name a compile error.
 */
const pages = {
  deposit: { done: 'DepositPaymentOkPage', failed: 'DepositPaymentKoPage' },
  withdrawal: { done: 'ChargePaymentOkPage', failed: 'ChargePaymentKoPage' },
} satisfies Record<PaymentResult['kind'], Record<string, PageName>>;

/** The page that shows the result of a payment. */
export const resultPageOf = ({ kind, success }: Pick<PaymentResult, 'kind' | 'success'>): PageName =>
  pages[kind][success ? 'done' : 'failed'];
