import type { PaymentResult } from '../payment-result';
import type { EventName } from '../../core/tracking/event-names';

/** The content of the result page of a deposit or a withdrawal. */
export interface RequestInfo {
  readonly type: 'deposit' | 'withdrawal';
  /** Texts or text keys. */
  readonly title: string;
  readonly subtitle: string;
  readonly idTransaction?: string;
  readonly amount?: number | string;
  readonly isFirstDeposit?: boolean;
  readonly paymentMethod?: number | string;
  /** Any value but "OK" and "APPROVED" means that the provider is still processing the payment. */
  readonly paymentStatus?: string;
  /** The operator's servers don't know the payment, so it is not sent to trackers. */
  readonly isUnconfirmed?: boolean;
  readonly error?: string;
  /** Shows the subtitle beside the error. By default it is shown only without an error. */
  readonly alwaysShowsSubtitle?: boolean;
  /** The tracking events for the result, and for the chat that a failure opens. */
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

/** Converts the result of a payment at a provider. */
export const infoOf = (result: PaymentResult): RequestInfo =>
  result.success ? { ...done[result.kind], ...result } : { ...failed[result.kind], error: result.error };
