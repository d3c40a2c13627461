import type { GlobalVars } from '../global-vars';
import { get, post, silently, background, type Values } from '../http/server-request';
import { LicenseType, regionWordOf } from '../licence';
import { number, text, type Reader } from '../read';
import type { EventName } from '../tracking/event-names';
import { transactionResult, type TransactionResult } from './transactions';

/** The account to which a bank transfer goes, with the names that the server reads. */
export interface BankTransfer {
  userName: string;
  /** The account's holder. */
  incumbent: string;
  amount: number;
  account: string;
  /** The bank's code. */
  details: string;
  typeaccount: string;
}

/** A withdrawal that may go on at the provider's page. */
export interface ProviderCharge extends TransactionResult {
  readonly url?: string;
}

/** One withdrawal method of a licence, as the application ships it. */
export interface WithdrawalMethodEntry {
  name: string;
  image: string;
  className: string;
  number: number;
  track: EventName;
  enabled: boolean;
  amount: number;
  amountButtons: number[] | null;
  minDepositAmount: number;
  maxDepositAmount: number;
}

const withdrawal = (path: string, query?: Values) => get('transactions', path, query, transactionResult);

/** Providers have names of their own for why they refuse; one of them writes all names with capitals. */
const providerCharge: Reader<ProviderCharge> = (sent) => {
  const { Success, Url, ErrorCode, ErrorDescription, ...told } = Object(sent) as Record<string, unknown>;
  const answer = { success: Success, errCode: ErrorCode, errMessage: ErrorDescription, ...told };
  return { ...transactionResult(answer), url: text(told['url'] ?? Url) };
};
const atProvider = (path: string, amount: number) => get('transactions', path, { amount }, providerCharge);

/** The number of the withdrawal that the customer gets has a name of its own. */
const halCashResult: Reader<TransactionResult> = (sent) => {
  const answer = transactionResult(sent);
  const { descripción: id } = Object(sent) as Record<string, unknown>;
  return { ...answer, transactionId: text(id) ?? answer.transactionId };
};

/** A refusal may have its code where others have words. */
const pendingCode: Reader<TransactionResult> = (sent) => {
  const answer = transactionResult(sent);
  const code = number(answer.errMessage);
  return code === undefined ? answer : { ...answer, errCode: code, errMessage: undefined };
};

/** A `transactionId` in the answer is the code of a withdrawal that waits at a shop. */
export const checkPayment = (userName: string) =>
  get('transactions', 'Payments/CheckPayment', { userName }, pendingCode);

export const checkCreateChargeByLocalTolvan = (nombre: string, cantidad: number) =>
  withdrawal('Payments/CheckCreatePayment', { nombre, cantidad });
export const createChargeByLocalTolvan = (nombre: string, cantidad: number) =>
  withdrawal('Payments/CreatePayment', { nombre, cantidad });
export const createLocalChargeMex = () => withdrawal('Mexico/CreatePayment');

/** In the order in which the server knows them. */
const transfer = ({ userName, incumbent, amount, account, details, typeaccount }: BankTransfer) => ({
  userName,
  incumbent,
  amount,
  account,
  details,
  typeaccount,
});

type MexicanTransfer = Omit<BankTransfer, 'userName' | 'amount'>;

export const checkCreateChargeByTransfer = (target: BankTransfer) =>
  withdrawal('Payments/CheckCreateOnlinePayment', transfer(target));
export const createChargeByTransfer = (target: BankTransfer) =>
  withdrawal('Payments/CreateOnlinePayment', transfer(target));
export const checkCreateChargeByTransferMX = ({
  incumbent,
  account,
  details,
  typeaccount,
}: MexicanTransfer) =>
  withdrawal('Mexico/CheckCreateOnlinePayment', { incumbent, account, details, typeaccount });
export const createChargeByTransferMx = ({ incumbent, account, details }: MexicanTransfer) =>
  withdrawal('Mexico/CreateOnlinePayment', { incumbent, account, details });

/** The Mexican server decides the amount itself. */
export const checkChargeByTransfer = (target: BankTransfer) => (state: GlobalVars) =>
  state.licenseType === LicenseType.Mexico
    ? checkCreateChargeByTransferMX(target)
    : checkCreateChargeByTransfer(target);
export const chargeByTransfer = (target: BankTransfer) => (state: GlobalVars) =>
  state.licenseType === LicenseType.Mexico
    ? createChargeByTransferMx(target)
    : createChargeByTransfer(target);

export const createChargeByHalcash = (amt: number, phonenumber: string, pin: string) =>
  get('transactions', 'Payments/CreateHalCashPayment', { amt, phonenumber, pin }, halCashResult);
export const createChargeByTpaga = (amount: number) => withdrawal(`tpaga/charges/create/${amount}`);
export const checkCreateChargeByTpaga = (amount: number) => withdrawal(`tpaga/charges/check/${amount}`);
/** `address` is that of the customer's wallet. */
export const createChargeByCoinspaid = (amount: number, address: string) =>
  withdrawal(`coinspaid/withdrawals/create/${amount}`, { address });
export const validateWidthrawalEPGMuchBetter = (amount: number) =>
  withdrawal('epg/muchbetter/charge', { amount });

export const validateWidhdtrawEPG = (amount: number) => atProvider('Payments/GetEpgWidthDrawCard', amount);
export const validateWidhdtrawSkrill = (amount: number) => atProvider('Payments/GetAPMSkrillCharge', amount);
export const validateWidhdtrawNeteller = (amount: number) =>
  atProvider('Payments/GetAPMNetelerCharge', amount);
export const validateWidhdtrawAstropay = (amounts: number, code: string) =>
  post('transactions', 'directa/withdrawals', null, { query: { amounts, code }, read: providerCharge });

const isOk = (status: unknown) => String(status).toLowerCase() === 'ok';

export const checkCreateChargeByPaypal = (amount: number) =>
  post('transactions', 'Payments/CreatePaypalCharge', null, { query: { amount }, read: transactionResult });
/** Whether the customer may withdraw to PayPal. */
export const getPaypal = () =>
  background(
    get('transactions', 'Payments/PaypalChargeAvailable', undefined, (sent) =>
      isOk((Object(sent) as Record<string, unknown>)['status']),
    ),
  );

export const GetListOfBanksDirect24 = () =>
  get<{ label: string; value: string }[]>('transactions', 'direct24listofbanks/GetListOfDirect24Banks');
export const BankTransferDirect24 = (amounts: number, code: string, account: string, bankOwner: string) =>
  withdrawal('directa/withdrawals', { amounts, code, account, bankOwner });
/** Whether the customer may withdraw to a bank; `errMessage` tells why not. */
export const CheckBankTransfers = () =>
  silently(get('transactions', 'account/CheckBankTransfers', undefined, transactionResult));

export const getWithdrawalsMethods = ({ licenseType }: GlobalVars) =>
  silently(
    get<WithdrawalMethodEntry[]>(
      'application',
      `assets/paymentMethods/withdrawals/withdrawalsMethods${regionWordOf(licenseType)}.json`,
      { v: Date.now() },
    ),
  );
