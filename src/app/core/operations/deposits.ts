import type { GlobalVars } from '../global-vars';
import { get, post, readOnly, silently, type Values } from '../http/server-request';
import { regionNameOf } from '../licence';
import { list, withDefault, record, text, type Reader } from '../read';
import type { SuccessReply } from './replies';
import {
  accountOperation,
  transactionFields,
  transactionResult,
  type TransactionResult,
} from './transactions';
import type { EventName } from '../tracking/event-names';

/** A deposit that continues on the provider's page. */
export interface ProviderPage extends TransactionResult {
  url?: string;
}

/** A deposit that continues with a form, which is sent to `url`. The form's values are signed, so they must stay unchanged texts. */
export interface ProviderForm extends ProviderPage {
  form: Readonly<Record<string, string>>;
}

/** A voucher to be paid in cash. Without a reference there is no voucher. */
export interface PaynetVoucher extends TransactionResult {
  paynetReference?: string;
  barcodeurl?: string;
  duedate?: string;
}

export interface TeleingresoVoucher extends TransactionResult {
  teleingresoreference?: string;
  /** A server date. */
  createdon?: string;
}

const providerPage = record<ProviderPage>({ ...transactionFields, url: text });
const providerForm: Reader<ProviderForm> = (reply) => {
  const texts = Object.entries(Object(reply) as object).map(([name, value]) => [
    name,
    withDefault(text, '')(value),
  ]);
  return { ...providerPage(reply), form: Object.fromEntries(texts) as ProviderForm['form'] };
};
const paynetVoucher = record<PaynetVoucher>({
  ...transactionFields,
  paynetReference: text,
  barcodeurl: text,
  duedate: text,
});
const teleingresoVoucher = record<TeleingresoVoucher>({
  ...transactionFields,
  teleingresoreference: text,
  createdon: text,
});
const payValidaVoucher = record<TransactionResult & { reference?: string }>({
  ...transactionFields,
  reference: text,
});
const coinspaidAddress = record<TransactionResult & { address?: string }>({
  ...transactionFields,
  address: text,
});
/** The main API replies with just the code, or with something else if it has none. */
const shopCode: Reader<TransactionResult> = (reply) => {
  const code = text(reply);
  return code ? { success: true, amount: 0, transactionId: code } : transactionResult(reply);
};

/** A deposit method in the application's data files. */
export interface DepositMethodEntry {
  PaymentMethodName: string;
  Name: string;
  Image: string;
  Track: EventName;
  minDepositAmount: number;
  maxDepositAmount: number;
  amountButtons: number[] | null;
  amount: number;
}

const deposit = <Reply>(path: string, read: Reader<Reply>, query?: Values) =>
  get('transactions', path, query, read);
const providerDeposit = (path: string, query: Values) => deposit(path, providerPage, query);

/** Checks the amount of a card deposit, which then starts on the card provider's page. */
export const validateDepositVISA = (amount: number) =>
  deposit('Payments/ValidateCardDeposit', transactionResult, {
    userName: '',
    amount,
    acceptColombiaConditions: false,
  });

export const validateDepositPayValidaCash = (amount: number, payValidaMethod: string) =>
  deposit('Payments/GetPayValidaPaymentCash', payValidaVoucher, {
    amount,
    acceptColombiaConditions: false,
    payValidaMethod,
  });

export const validateDepositPAYSAFE = (amount: number) =>
  providerDeposit('Payments/GetPaySafeCard', { amount, v2: true });
export const validateDepositBizum = (amount: number) =>
  get('bizum', 'Payments/getEpgBizum', { amount }, providerPage);
export const validateDepositOxxo = (amount: number, userDocument: string) =>
  providerDeposit('Payments/GetAstropayOxxo', { amount, userDocument });
export const validateDepositOxxoBank = (amount: number, userDocument: string, method: string) =>
  providerDeposit('Payments/GetAstropayOxxo', { amount, userDocument, method });
export const validateBancomerDep = (amount: number, device: string) =>
  deposit('Payments/GetBBVAMexdeposit', providerForm, { amount, device });
export const validatePayUDep = (amount: number, device: string, isPse: boolean) =>
  deposit('Payments/GetPayUDeposit', providerForm, { amount, device, isPse });
export const validateDepositEPG = (amount: number) =>
  providerDeposit('Payments/GetEpgPaymentCard', { amount });
export const validateDepositEPGAstropay = (amount: number) =>
  providerDeposit('Payments/GetEpgAstropayPaymentCard', { amount });
export const validateDepositSkrill = (amount: number) =>
  providerDeposit('Payments/GetAPMSkrillDeposit', { amount });
export const validateDepositRapidTransfer = (amount: number) =>
  providerDeposit('epg/skrill/deposit', { amount });
export const validateDepositNeteller = (amount: number) =>
  providerDeposit('Payments/GetAPMNetelerDeposit', { amount });
export const validateDepositEPGMuchBetter = (amount: number) =>
  providerDeposit('epg/muchbetter/deposits', { amount });
export const validateDepositTpaga = (amount: number) => deposit(`tpaga/deposit/${amount}`, providerPage);
export const validateDepositCoinspaid = (amount: number) =>
  deposit(`coinspaid/deposit/${amount}`, coinspaidAddress);

export const createDepositByPaynet = (amount: number) =>
  deposit('Payments/CreateTeleingreso', transactionResult, { amount, isPaynet: true });
export const checkPaynet = () =>
  deposit('Payments/GetLastTeleingreso', teleingresoVoucher, { isPaynet: true });
export const createOpenPayPaynetDeposit = (amount: number) =>
  deposit(`payments/openpay/deposit/paynet/${amount}/`, paynetVoucher);
export const checkOpenPayPaynetDeposit = () => deposit('payments/openpay/deposit/paynet', paynetVoucher);

/** Creates the payment for PayPal's button. `executePaypalDeposit` completes it after the customer's consent. */
export const createPaypalDeposit = (amount: number) =>
  readOnly(
    post('transactions', 'Payments/CreatePaypalDeposit', null, {
      query: { amount },
      read: record<TransactionResult & { paypalId?: string }>({ ...transactionFields, paypalId: text }),
    }),
  );
export const executePaypalDeposit = (paymentId: string, payerID: string) =>
  post('transactions', 'Payments/ExecutePaypalDeposit', { paymentId, payerID }, { read: transactionResult });

/** Creates a code for a deposit at a shop. */
export const createDeposit = (nombre: string) =>
  accountOperation('Account/CreateDeposit', { nombre }, { nombre }, 'PointofSaleDeposit', shopCode);

export const cancelPaymentEvoPayments = (orderid: string) =>
  post<SuccessReply & { errMessage?: string }>('transactions', 'EvoPayments/CancelPayment', null, {
    query: { orderid },
  });
export const forcedPaymentEvoPayments = (orderid: string) =>
  post('transactions', 'EvoPayments/forcePayment', null, { query: { orderid } });

/** The codes of the bank methods that the server offers to a licence. */
export const getAllAstropayMethods = (license: string) =>
  deposit(
    'Payments/GetAllAstropayMethods',
    list((bank) => withDefault(text, '')((bank as { code?: unknown }).code)),
    { license },
  );

export const getPaymentMethods = ({ licenseType }: GlobalVars) =>
  silently(
    get<DepositMethodEntry[]>(
      'application',
      `assets/paymentMethods/deposits/depositMethods${regionNameOf(licenseType)}.json`,
      { v: Date.now() },
    ),
  );
