import { get } from '../http/server-request';
import type { StatusReply, SuccessReply } from './replies';
import { accountOperation, type TransactionResult } from './transactions';

/** A deposit or a withdrawal. Amounts may be texts with a decimal comma. */
export interface TransactionRow {
  /** A server date. */
  Fecha: string;
  Cantidad: number | string;
  CantidadNeta?: number | string;
  CantidadImpuestos?: number | string;
  Metodo: string;
  /** "Pendiente" can still be cancelled. */
  Estado: string;
  Referencia: string;
  Cuenta: string;
  CodigoTransacion?: string;
  /** The draw record of a Mexican deposit, or the tax receipt of a withdrawal. */
  DrawId?: string | null;
  PartialWidthdrawDrawId?: string | null;
  /** Not the server's: whoever collects the rows tells them apart with it. */
  Tipo?: 'Deposito' | 'Cobro';
}

/** The movements of one day; withdrawals come under the same name. */
export interface TransactionHistoryGroup {
  Date: string;
  DepositPayments: TransactionRow[];
}

export type MovementState = 'all' | 'Completada' | 'Pendiente' | 'Cancelada' | 'Aprobada';

/** What a draw paid with a Mexican movement came to. */
export interface DepositDrawInfo {
  Id: string;
  CreationDateString: string;
  ExternalTransactionId: string;
  ServiceAmount: number;
  PlayedAmount: number;
  /** The prize, if any. */
  Draw: number | null;
  /** Numbers with commas between them. */
  OwnedCards: string;
  CasinoCards: string;
  Promotion: number;
}

export interface WithdrawalRetentionInfo {
  TaxPeriodFrom: string;
  TaxPeriodTo: string;
  Amount: number;
  TaxedAmount: number;
  TaxesAmount: number;
}

type Groups = TransactionHistoryGroup[] | null;
type Rows = TransactionRow[] | null;

export const getDeposits = (state: MovementState, days: number) =>
  accountOperation<Groups>('Account/GetDeposits', { state, days });
export const getPayments = (state: MovementState, days: number) =>
  accountOperation<Groups>('Account/GetPayments', { state, days });

export const getPendingPayments = (username: string) =>
  accountOperation<Rows>('account/ConsultPendingPayments', { username }, { userName: username });
export const getPendingOnlinePayments = (username: string) =>
  accountOperation<Rows>('account/ConsultOnlinePayments', { username }, { userName: username });

/** The main API refuses with `status` "ko", the transactions API with `success` false. */
export type CancelOnlinePayment = Partial<StatusReply & TransactionResult & { payments: TransactionRow[] }>;

export const cancelPendingPayments = (username: string, id: string, isCancelExternal: boolean) =>
  accountOperation<CancelOnlinePayment>('account/CancelOnlinePayment', { id, username, isCancelExternal });
/** Cancels the code of a withdrawal that waits at a shop. */
export const cancelTransaction = (id: string, cantidad: number | string) =>
  accountOperation<SuccessReply>('account/CancelTransaction', { cantidad, id }, { id });

export const getDepositDrawInformation = (drawid: string) =>
  get<DepositDrawInfo>('transactions', '/Payments/DepositDrawInformation', { drawid });
export const getChargeDrawInformation = (withdrawId: string) =>
  get<WithdrawalRetentionInfo>('transactions', '/Payments/WitdrawTaxRetentionInformation', { withdrawId });
