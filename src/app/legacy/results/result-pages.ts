import type { PaymentResult } from '../../cashier/payment-result';
import type { PageName } from '../../platform/page-name';

const pages = {
  deposit: { done: 'DepositPaymentOkPage', failed: 'DepositPaymentKoPage' },
  withdrawal: { done: 'ChargePaymentOkPage', failed: 'ChargePaymentKoPage' },
} satisfies Record<PaymentResult['kind'], Record<string, PageName>>;

/** The page on which the customer reads how his payment went. */
export const resultPageOf = ({ kind, success }: Pick<PaymentResult, 'kind' | 'success'>): PageName =>
  pages[kind][success ? 'done' : 'failed'];
