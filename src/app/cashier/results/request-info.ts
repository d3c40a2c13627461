import type { PaymentResult } from '../payment-result';
import type { EventName } from '../../core/tracking/event-names';

/** What the customer is told after a deposit or a withdrawal. */
export interface RequestInfo {
  readonly type: 'deposit' | 'withdrawal';
  /** Texts, or the keys of them. */
  readonly title: string;
  readonly subtitle: string;
  readonly idTransaction?: string;
  readonly amount?: number | string;
  readonly isFirstDeposit?: boolean;
  readonly paymentMethod?: number | string;
  /** Anything but "OK" and "APPROVED": the provider still works on it. */
  readonly paymentStatus?: string;
  /** The operator's servers don't know the payment: it is reported to nobody. */
  readonly isUnconfirmed?: boolean;
  readonly error?: string;
  /** The subtitle stands beside the error. Without this it takes the place of a missing one. */
  readonly explains?: boolean;
  /** The names under which the trackers hear of it, and of the chat that a failure opens. */
  readonly track: EventName;
  readonly trackChat?: string;
}

export const depositDone = {
  type: 'deposit',
  title: 'depositOK',
  subtitle: 'tDepOk',
  track: 'CashierDepositOk',
} as const;
export const depositFailed = {
  type: 'deposit',
  title: 'depositKOtitle',
  subtitle: 'depositKO',
  track: 'CashierDepositKO',
} as const;
export const withdrawalDone = {
  type: 'withdrawal',
  title: 'chargeOKtxt01',
  subtitle: 'chargeOKtxt02',
  track: 'CashierWithdrawalOk',
} as const;
export const withdrawalFailed = {
  type: 'withdrawal',
  title: 'chargeKOtx01',
  subtitle: 'chargeKO',
  track: 'CashierWithdrawalKo',
} as const;

const done = { deposit: depositDone, withdrawal: withdrawalDone };
const failed = { deposit: depositFailed, withdrawal: withdrawalFailed };

/** What there is to tell about a payment at a provider. */
export const infoOf = (result: PaymentResult): RequestInfo =>
  result.success ? { ...done[result.kind], ...result } : { ...failed[result.kind], error: result.error };
