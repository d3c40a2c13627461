import type { GlobalVars } from '../global-vars';
import { get, post, silently, background, type Values } from '../http/server-request';
import { LicenseType, regionNameOf } from '../licence';
import { number, text, type Reader } from '../read';
import type { EventName } from '../tracking/event-names';
import { transactionResult, type TransactionResult } from './transactions';

/** The target of a bank transfer, with the server's names. */
export interface BankTransfer {
  userName: string;
  /** The account holder. */
  incumbent: string;
  amount: number;
  account: string;
  /** The bank's code. */
  details: string;
  typeaccount: string;
}

/** A withdrawal that may continue on the provider's page. */
export interface ProviderCharge extends TransactionResult {
  readonly url?: string;
}

/** A withdrawal method in the application's data files. */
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

/** Unifies the replies of the providers: one of them begins all field names with a capital letter. */
const providerCharge: Reader<ProviderCharge> = (reply) => {
  const { Success, Url, ErrorCode, ErrorDescription, ...others } = Object(reply) as Record<string, unknown>;
  const fields = { success: Success, errCode: ErrorCode, errMessage: ErrorDescription, ...others };
  return { ...transactionResult(fields), url: text(others['url'] ?? Url) };
};
const providerWithdrawal = (path: string, amount: number) =>
  get('transactions', path, { amount }, providerCharge);

/** HalCash sends the withdrawal's number in a different field. */
const halCashResult: Reader<TransactionResult> = (reply) => {
  const result = transactionResult(reply);
  const { descripción: id } = Object(reply) as Record<string, unknown>;
  return { ...result, transactionId: text(id) ?? result.transactionId };
};

/** A refusal may contain the error code in `errMessage`. */
const pendingCode: Reader<TransactionResult> = (reply) => {
  const result = transactionResult(reply);
  const code = number(result.errMessage);
  return code === undefined ? result : { ...result, errCode: code, errMessage: undefined };
};

/** A `transactionId` in the reply is the code of a pending withdrawal at a shop. */
export const checkPayment = (userName: string) =>
  get('transactions', 'Payments/CheckPayment', { userName }, pendingCode);

export const checkCreateChargeByLocalTolvan = (nombre: string, cantidad: number) =>
  withdrawal('Payments/CheckCreatePayment', { nombre, cantidad });
export const createChargeByLocalTolvan = (nombre: string, cantidad: number) =>
  withdrawal('Payments/CreatePayment', { nombre, cantidad });
export const createLocalChargeMex = () => withdrawal('Mexico/CreatePayment');

/** The parameters of a transfer, in the order that the server expects. */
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

/** For Mexico the server determines the amount itself. */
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

export const validateWidhdtrawEPG = (amount: number) =>
  providerWithdrawal('Payments/GetEpgWidthDrawCard', amount);
export const validateWidhdtrawSkrill = (amount: number) =>
  providerWithdrawal('Payments/GetAPMSkrillCharge', amount);
export const validateWidhdtrawNeteller = (amount: number) =>
  providerWithdrawal('Payments/GetAPMNetelerCharge', amount);
export const validateWidhdtrawAstropay = (amounts: number, code: string) =>
  post('transactions', 'directa/withdrawals', null, { query: { amounts, code }, read: providerCharge });

const isOk = (status: unknown) => String(status).toLowerCase() === 'ok';

export const checkCreateChargeByPaypal = (amount: number) =>
  post('transactions', 'Payments/CreatePaypalCharge', null, { query: { amount }, read: transactionResult });
/** Whether the customer may withdraw to PayPal. */
export const getPaypal = () =>
  background(
    get('transactions', 'Payments/PaypalChargeAvailable', undefined, (reply) =>
      isOk((Object(reply) as Record<string, unknown>)['status']),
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
      `assets/paymentMethods/withdrawals/withdrawalsMethods${regionNameOf(licenseType)}.json`,
      { v: Date.now() },
    ),
  );
