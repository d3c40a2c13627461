import type { PaymentResult } from '../payment-result';

/** What the cards tell that follow a deposit or a withdrawal. */
export interface RequestInfo {
  readonly type: 'deposit' | 'withdrawal';
  /** Keys of the language table. */
  readonly title: string;
  readonly subtitle: string;
  readonly idTransaction?: string;
  readonly amount?: number | string;
  readonly isFirstDeposit?: boolean;
  readonly paymentMethod?: number | string;
  /** Anything but "OK": the provider still works on it. */
  readonly paymentStatus?: string;
  readonly error?: string;
}

export const depositDone = { type: 'deposit', title: 'depositOK', subtitle: 'tDepOk' } as const;
export const depositFailed = { type: 'deposit', title: 'depositKOtitle', subtitle: 'depositKO' } as const;
export const withdrawalDone = {
  type: 'withdrawal',
  title: 'chargeOKtxt01',
  subtitle: 'chargeOKtxt02',
} as const;
export const withdrawalFailed = { type: 'withdrawal', title: 'chargeKOtx01', subtitle: 'chargeKO' } as const;

/** The card for what a provider has told about a deposit. */
export const infoOf = (result: PaymentResult): RequestInfo =>
  result.success ? { ...depositDone, ...result } : { ...depositFailed, error: result.error };
