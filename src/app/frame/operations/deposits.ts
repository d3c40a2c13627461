/*
 * Builds the requests around deposits and types their replies; sending them is left to the caller.
 * The reply tells how a deposit goes on: at a provider's address, with form fields for the
 * provider, or with a reference, address or code to pay with. For the cash vouchers one function
 * creates the voucher and another asks for it afterwards. The list of methods comes from a JSON
 * file of the application, chosen by licence.
 */
import type { GlobalVars } from '../global-vars';
import { get, post, silently, type Values } from '../http/server-request';
import { regionWordOf } from '../licence';
import type { SuccessReply } from './replies';
import { accountOperation, type TransactionResult } from './transactions';

/** A deposit that goes on at the provider's page. */
export interface ProviderPage extends TransactionResult {
  url: string;
}

/** The fields of the form with which a deposit goes on at the provider, `url` its address. */
export type ProviderForm<Field extends string> = TransactionResult & Record<Field | 'url', string>;

/**
 * These names exist only for the compiler, so a reply with other names goes unnoticed here. The
 * address of the form isn't listed, because ProviderForm adds it as url.
 */
export type BancomerForm = ProviderForm<
  | 'mp_account'
  | 'mp_amount'
  | 'mp_concept'
  | 'mp_currency'
  | 'mp_customername'
  | 'mp_node'
  | 'mp_order'
  | 'mp_product'
  | 'mp_reference'
  | 'mp_signature'
  | 'mp_urlfailure'
  | 'mp_urlsuccess'
  | 'mp_email'
  | 'mp_phone'
  | 'mp_promo'
>;

export type PayUForm = ProviderForm<
  | 'merchantId'
  | 'referenceCode'
  | 'description'
  | 'signature'
  | 'accountId'
  | 'currency'
  | 'buyerFullName'
  | 'buyerEmail'
  | 'responseUrl'
  | 'confirmationUrl'
  | 'tax'
  | 'taxReturnBase'
  | 'paymentMethods'
  | 'phoneNumber'
  | 'payerDocument'
  | 'payerDocumentType'
>;

/** A voucher that waits to be paid in cash; without a reference there is none. */
export interface PaynetVoucher extends TransactionResult {
  paynetReference?: string;
  barcodeurl: string;
  duedate: string;
}

export interface TeleingresoVoucher extends TransactionResult {
  /**
   * May be missing, so check it before the voucher is used.
   */
  teleingresoreference?: string;
  /** A server date. */
  createdon: string;
}

/** One deposit method of a licence, as the application ships it. */
export interface DepositMethodEntry {
  PaymentMethodName: string;
  Name: string;
  Image: string;
  Track: string;
  minDepositAmount: number;
  maxDepositAmount: number;
  /**
   * Can be null instead of a list, so check it before going through the amounts.
   */
  amountButtons: number[] | null;
  amount: number;
}

/**
 * A reply is taken for a ProviderPage unless the call names another type; nothing checks this at
 * run time.
 */
const deposit = <Reply = ProviderPage>(path: string, query?: Values) =>
  get<Reply>('transactions', path, query);

/**
 * The reply type promises no url, unlike the default of deposit. The Colombian conditions are sent
 * in any case, as false unless the caller sets them.
 */
export const validateDepositVISA = (userName: string, amount: number, acceptColombiaConditions = false) =>
  deposit<TransactionResult>('Payments/ValidateCardDeposit', { userName, amount, acceptColombiaConditions });

export const validateDepositPayValidaCash = (
  amount: number,
  payValidaMethod: string,
  acceptColombiaConditions = false,
) =>
  deposit<TransactionResult & { reference: string }>('Payments/GetPayValidaPaymentCash', {
    amount,
    acceptColombiaConditions,
    payValidaMethod,
  });

export const validateDepositPAYSAFE = (amount: number) =>
  deposit('Payments/GetPaySafeCard', { amount, v2: true });
/**
 * Doesn't go through deposit because it needs another base, the one that serverBases derives from
 * the transactions address.
 */
export const validateDepositBizum = (amount: number) =>
  get<ProviderPage>('bizum', 'Payments/getEpgBizum', { amount });
export const validateDepositOxxo = (amount: number, userDocument: string) =>
  deposit('Payments/GetAstropayOxxo', { amount, userDocument });
/**
 * Asks the same path as validateDepositOxxo; the method is all that tells the two requests apart.
 */
export const validateDepositOxxoBank = (amount: number, userDocument: string, method: string) =>
  deposit('Payments/GetAstropayOxxo', { amount, userDocument, method });
export const validateBancomerDep = (amount: number, device: string) =>
  deposit<BancomerForm>('Payments/GetBBVAMexdeposit', { amount, device });
export const validatePayUDep = (amount: number, device: string, isPse: boolean) =>
  deposit<PayUForm>('Payments/GetPayUDeposit', { amount, device, isPse });
export const validateDepositEPG = (amount: number) => deposit('Payments/GetEpgPaymentCard', { amount });
export const validateDepositEPGAstropay = (amount: number) =>
  deposit('Payments/GetEpgAstropayPaymentCard', { amount });
export const validateDepositSkrill = (amount: number) => deposit('Payments/GetAPMSkrillDeposit', { amount });
export const validateDepositRapidTransfer = (amount: number) => deposit('epg/skrill/deposit', { amount });
export const validateDepositNeteller = (amount: number) =>
  deposit('Payments/GetAPMNetelerDeposit', { amount });
export const validateDepositEPGMuchBetter = (amount: number) =>
  deposit('epg/muchbetter/deposits', { amount });
/**
 * The amount is part of the path, not of a query: 50 gives tpaga/deposit/50.
 */
export const validateDepositTpaga = (amount: number) =>
  deposit<ProviderPage & { token: string }>(`tpaga/deposit/${amount}`);
/**
 * The reply carries an address field and no url, so it can't be handled like a ProviderPage.
 */
export const validateDepositCoinspaid = (amount: number) =>
  deposit<TransactionResult & { address: string }>(`coinspaid/deposit/${amount}`);

/**
 * The reply type has no reference in it; checkTeleingreso is the request that returns the voucher.
 */
export const createDepositByTeleingreso = (amount: number) =>
  deposit<TransactionResult>('Payments/CreateTeleingreso', { amount });
/**
 * Shares its path with createDepositByTeleingreso, so without isPaynet the two requests would be
 * the same.
 */
export const createDepositByPaynet = (amount: number) =>
  deposit<TransactionResult>('Payments/CreateTeleingreso', { amount, isPaynet: true });
export const checkTeleingreso = () => deposit<TeleingresoVoucher>('Payments/GetLastTeleingreso');
/**
 * The reference is typed as teleingresoreference here, not as paynetReference, because both checks
 * share one path and one reply type.
 */
export const checkPaynet = () =>
  deposit<TeleingresoVoucher>('Payments/GetLastTeleingreso', { isPaynet: true });
export const createOpenPayPaynetDeposit = (amount: number) =>
  deposit<PaynetVoucher>(`payments/openpay/deposit/paynet/${amount}/`);
/**
 * The path of the creation without the amount. Look at paynetReference first: without it no
 * voucher is waiting.
 */
export const checkOpenPayPaynetDeposit = () => deposit<PaynetVoucher>('payments/openpay/deposit/paynet');

/** A code to pay at a shop. The main API answers with the code itself. */
export const createDeposit = (nombre: string) =>
  accountOperation<TransactionResult | string>(
    'Account/CreateDeposit',
    { nombre },
    { nombre },
    'PointofSaleDeposit',
  );

/**
 * The body is null and the order travels in the query. A refusal may come without errMessage, so
 * callers need a text of their own.
 */
export const cancelPaymentEvoPayments = (orderid: string) =>
  post<SuccessReply & { errMessage?: string }>('transactions', 'EvoPayments/CancelPayment', null, {
    query: { orderid },
  });
export const forcedPaymentEvoPayments = (orderid: string) =>
  post('transactions', 'EvoPayments/forcePayment', null, { query: { orderid } });

/** The bank methods that the server offers to a licence. */
export const getAllAstropayMethods = (license: string) =>
  deposit<{ code: string }[]>('Payments/GetAllAstropayMethods', { license });

/**
 * The word for the licence's region completes the file name, so a region with a new word needs a
 * file of that name. The current time as v makes the address differ from earlier ones, which keeps
 * an old cached copy from being used.
 */
export const getPaymentMethods = ({ licenseType }: GlobalVars) =>
  silently(
    get<DepositMethodEntry[]>(
      'application',
      `assets/paymentMethods/deposits/depositMethods${regionWordOf(licenseType)}.json`,
      { v: Date.now() },
    ),
  );
