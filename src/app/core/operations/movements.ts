import { amountOf } from '../format/money';
import { get } from '../http/server-request';
import { list, withDefault, record, text, type Reader } from '../read';
import { accountOperation, transactionResult, type TransactionResult } from './transactions';

/** A deposit or a withdrawal. */
export interface TransactionRow {
  /** A server date. */
  Fecha: string;
  Cantidad?: number;
  CantidadNeta?: number;
  CantidadImpuestos?: number;
  Metodo: string;
  /** "Pendiente" means that the movement can still be cancelled. */
  Estado: string;
  Referencia: string;
  Cuenta: string;
  CodigoTransacion?: string;
  /** The id of a Mexican deposit's draw, or of a withdrawal's tax receipt. */
  DrawId?: string;
  PartialWidthdrawDrawId?: string;
  /** Whether the row is a deposit or a withdrawal. The application sets this field; the server does not send it. */
  Tipo?: 'Deposito' | 'Cobro';
}

/** The movements of one day. `DepositPayments` also contains withdrawals. */
export interface TransactionHistoryGroup {
  Date: string;
  DepositPayments: TransactionRow[];
}

export type MovementState = 'all' | 'Completada' | 'Pendiente' | 'Cancelada' | 'Aprobada';

/** The receipt of a draw that a Mexican deposit takes part in. The amounts are texts, which are shown unchanged. */
export interface DepositDrawInfo {
  Id: string;
  CreationDateString: string;
  ExternalTransactionId: string;
  ServiceAmount: string;
  PlayedAmount: string;
  /** The prize, if any. */
  Draw?: string;
  /** Numbers, separated by commas. */
  OwnedCards: string;
  CasinoCards: string;
  Promotion: string;
}

export interface WithdrawalRetentionInfo {
  TaxPeriodFrom: string;
  TaxPeriodTo: string;
  Amount: string;
  TaxedAmount: string;
  TaxesAmount: string;
}

/** Reads a net amount or a tax. The servers send the number 0 if no tax was deducted, and otherwise a text. */
const taxAmount: Reader<number | undefined> = (reply) => (reply === 0 ? undefined : amountOf(reply));

const rows = (kind?: TransactionRow['Tipo']) =>
  list(
    record<TransactionRow>({
      Fecha: withDefault(text, ''),
      // Amounts may be texts with a decimal comma.
      Cantidad: amountOf,
      CantidadNeta: taxAmount,
      CantidadImpuestos: taxAmount,
      Metodo: withDefault(text, ''),
      Estado: withDefault(text, ''),
      Referencia: withDefault(text, ''),
      Cuenta: withDefault(text, ''),
      CodigoTransacion: text,
      DrawId: text,
      PartialWidthdrawDrawId: text,
      Tipo: () => kind,
    }),
  );
const groups = (kind: TransactionRow['Tipo']) =>
  list(record<TransactionHistoryGroup>({ Date: withDefault(text, ''), DepositPayments: rows(kind) }));

export const getDeposits = (state: MovementState, days: number) =>
  accountOperation('Account/GetDeposits', { state, days }, undefined, undefined, groups('Deposito'));
export const getPayments = (state: MovementState, days: number) =>
  accountOperation('Account/GetPayments', { state, days }, undefined, undefined, groups('Cobro'));

const pending = (path: `account/${string}`, username: string) =>
  accountOperation(path, { username }, { userName: username }, undefined, rows('Cobro'));
export const getPendingPayments = (username: string) => pending('account/ConsultPendingPayments', username);
export const getPendingOnlinePayments = (username: string) =>
  pending('account/ConsultOnlinePayments', username);

/** The main API replies with the list of pending withdrawals, or refuses with the `status` "ko". */
const cancellationResult: Reader<TransactionResult> = (reply) => {
  const result = transactionResult(reply);
  const isRefused = !Array.isArray(reply) && !result.success && (result.status ?? 'ko') === 'ko';
  return { ...result, success: !isRefused };
};

export const cancelPendingPayments = (username: string, id: string, isCancelExternal: boolean) => () => {
  const query = { id, username, isCancelExternal };
  const request = accountOperation<TransactionResult>('account/CancelOnlinePayment', query)();
  return { ...request, read: request.base === 'transactions' ? transactionResult : cancellationResult };
};
/** Cancels the code of a pending withdrawal at a shop. */
export const cancelTransaction = (id: string, cantidad: number | string) =>
  accountOperation('account/CancelTransaction', { cantidad, id }, { id }, undefined, transactionResult);

const textOrEmpty = withDefault(text, '');
const drawInfo = record<DepositDrawInfo>({
  Id: textOrEmpty,
  CreationDateString: textOrEmpty,
  ExternalTransactionId: textOrEmpty,
  ServiceAmount: textOrEmpty,
  PlayedAmount: textOrEmpty,
  Draw: text,
  OwnedCards: textOrEmpty,
  CasinoCards: textOrEmpty,
  Promotion: textOrEmpty,
});
const retentionInfo = record<WithdrawalRetentionInfo>({
  TaxPeriodFrom: textOrEmpty,
  TaxPeriodTo: textOrEmpty,
  Amount: textOrEmpty,
  TaxedAmount: textOrEmpty,
  TaxesAmount: textOrEmpty,
});

export const getDepositDrawInformation = (drawid: string) =>
  get('transactions', '/Payments/DepositDrawInformation', { drawid }, drawInfo);
export const getChargeDrawInformation = (withdrawId: string) =>
  get('transactions', '/Payments/WitdrawTaxRetentionInformation', { withdrawId }, retentionInfo);
