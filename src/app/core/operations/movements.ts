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
  /** "Pendiente" can still be cancelled. */
  Estado: string;
  Referencia: string;
  Cuenta: string;
  CodigoTransacion?: string;
  /** The draw record of a Mexican deposit, or the tax receipt of a withdrawal. */
  DrawId?: string;
  PartialWidthdrawDrawId?: string;
  /** Not the server's: tells which list the row comes from. */
  Tipo?: 'Deposito' | 'Cobro';
}

/** The movements of one day; withdrawals come under the same name. */
export interface TransactionHistoryGroup {
  Date: string;
  DepositPayments: TransactionRow[];
}

export type MovementState = 'all' | 'Completada' | 'Pendiente' | 'Cancelada' | 'Aprobada';

/** What a draw paid with a Mexican movement came to. Receipts show amounts as they come. */
export interface DepositDrawInfo {
  Id: string;
  CreationDateString: string;
  ExternalTransactionId: string;
  ServiceAmount: string;
  PlayedAmount: string;
  /** The prize, if any. */
  Draw?: string;
  /** Numbers with commas between them. */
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

/** What is left of an amount, and its taxes: the servers write 0 where there is neither, and a text where there is. */
const taxed: Reader<number | undefined> = (sent) => (sent === 0 ? undefined : amountOf(sent));

const rows = (kind?: TransactionRow['Tipo']) =>
  list(
    record<TransactionRow>({
      Fecha: withDefault(text, ''),
      // Amounts may be texts with a decimal comma.
      Cantidad: amountOf,
      CantidadNeta: taxed,
      CantidadImpuestos: taxed,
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

/** The main API answers with what still waits, or refuses with `status` "ko". */
const cancelled: Reader<TransactionResult> = (sent) => {
  const answer = transactionResult(sent);
  const isRefused = !Array.isArray(sent) && !answer.success && (answer.status ?? 'ko') === 'ko';
  return { ...answer, success: !isRefused };
};

export const cancelPendingPayments = (username: string, id: string, isCancelExternal: boolean) => () => {
  const query = { id, username, isCancelExternal };
  const request = accountOperation<TransactionResult>('account/CancelOnlinePayment', query)();
  return { ...request, read: request.base === 'transactions' ? transactionResult : cancelled };
};
/** Cancels the code of a withdrawal that waits at a shop. */
export const cancelTransaction = (id: string, cantidad: number | string) =>
  accountOperation('account/CancelTransaction', { cantidad, id }, { id }, undefined, transactionResult);

const word = withDefault(text, '');
const drawInfo = record<DepositDrawInfo>({
  Id: word,
  CreationDateString: word,
  ExternalTransactionId: word,
  ServiceAmount: word,
  PlayedAmount: word,
  Draw: text,
  OwnedCards: word,
  CasinoCards: word,
  Promotion: word,
});
const retentionInfo = record<WithdrawalRetentionInfo>({
  TaxPeriodFrom: word,
  TaxPeriodTo: word,
  Amount: word,
  TaxedAmount: word,
  TaxesAmount: word,
});

export const getDepositDrawInformation = (drawid: string) =>
  get('transactions', '/Payments/DepositDrawInformation', { drawid }, drawInfo);
export const getChargeDrawInformation = (withdrawId: string) =>
  get('transactions', '/Payments/WitdrawTaxRetentionInformation', { withdrawId }, retentionInfo);
