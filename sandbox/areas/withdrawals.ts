import { acceptedReply, addMovement, refusedReply, withdrawalRefusal } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import { roundToCents } from '../money.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { paymentAddress } from './provider.ts';
import { requiresLogin } from './requires-login.ts';

/** The amount of a withdrawal. Each operation has another parameter for it, or has it in the path. */
function amountOf(customer: Customer, call: Call): number {
  const { amount, cantidad, amt, amounts } = call.query;
  const last = Number(call.path.split('/').at(-1));
  const named = amount ?? cantidad ?? amt ?? amounts;
  // The Mexican operation has no amount: it withdraws the whole balance.
  return named === undefined ? last || customer.balance : Number(named);
}

/** Checks a withdrawal and calculates its tax, without starting it. */
const check: Operation = requiresLogin((customer, call) => {
  const amount = amountOf(customer, call);
  const refusal = withdrawalRefusal(customer, amount, call.world);
  return refusal
    ? refusedReply(refusal)
    : acceptedReply({ id: '', amount, tax: roundToCents(amount * customer.taxRate) });
});

interface WithdrawalOptions {
  atShop?: boolean;
  /** Returns an error code when the phone number or wallet address for the money is not valid. */
  findError?: (call: Call) => number | undefined;
}

const withdrawal = (method: string, { atShop = false, findError }: WithdrawalOptions = {}): Operation =>
  requiresLogin((customer, call) => {
    const amount = amountOf(customer, call);
    const refusal = withdrawalRefusal(customer, amount, call.world);
    if (refusal) return refusedReply(refusal);
    const errCode = findError?.(call);
    if (errCode) return refusedReply({ errCode });
    const { account = call.query.phonenumber ?? call.query.address ?? '' } = call.query;
    const tax = roundToCents(amount * customer.taxRate);
    return acceptedReply(
      addMovement(customer, call.world, { kind: 'withdrawal', amount, tax, method, account, atShop }),
    );
  });

/** The formats of mobile numbers in each country. */
const mobileNumbers: Record<string, RegExp> = {
  ES: /^[67]\d{8}$/,
  MX: /^\d{10}$/,
  CO: /^\d{10}$/,
  PA: /^\d{8}$/,
};
/** HalCash sends a code to the customer's phone. The older page adds a prefix to the number. */
const phoneError = ({ query, world }: Call) => {
  const phone = (query.phonenumber ?? '').replace(/^00034000/, '');
  return mobileNumbers[world.licence.country].test(phone) ? undefined : 2213;
};
const walletError = ({ query }: Call) => (/^\w{34,}$/.test(query.address ?? '') ? undefined : 2214);

/** A withdrawal that continues on the provider's page. One provider has field names in upper case. */
const providerWithdrawal =
  (method: string): Operation =>
  (call) => {
    const answer = withdrawal(method)(call) as ReturnType<typeof acceptedReply> & { errCode?: number };
    const { success, transactionId: id, errCode: ErrorCode = 0 } = answer;
    const url = success ? paymentAddress({ id }, call) : '';
    return { ...answer, url, Success: success, Url: url, ErrorCode, ErrorDescription: '' };
  };

/** The customer's unused withdrawal code for shops. */
const openCode = ({ movements }: Customer) =>
  movements.find(({ kind, atShop, state }) => kind === 'withdrawal' && atShop && state === 'Pendiente');
const pendingCode = requiresLogin((customer) => {
  const open = openCode(customer);
  return open ? acceptedReply(open) : { success: true, status: 'ok', amount: 0, netAmount: 0, taxAmount: 0 };
});
/** Withdraws the whole balance with a code for shops, or returns the customer's unused code. */
const wholeBalance: Operation = (call) => {
  const open = call.session.customer && openCode(call.session.customer);
  return open ? acceptedReply(open) : withdrawal('Sucursal', { atShop: true })(call);
};

const banks = ['Banco del Faro', 'Caja Meridiana', 'Banca Sereno', 'Unión de Ahorro'];

export const withdrawals: Operations = {
  'GET /TransactionApi/Payments/CheckPayment': pendingCode,
  'GET /TransactionApi/Payments/CheckCreatePayment': check,
  'GET /TransactionApi/Payments/CreatePayment': withdrawal('Local', { atShop: true }),
  'GET /TransactionApi/Mexico/CreatePayment': wholeBalance,
  'GET /TransactionApi/Payments/CheckCreateOnlinePayment': check,
  'GET /TransactionApi/Payments/CreateOnlinePayment': withdrawal('Transferencia'),
  'GET /TransactionApi/Mexico/CheckCreateOnlinePayment': check,
  'GET /TransactionApi/Mexico/CreateOnlinePayment': withdrawal('Transferencia'),
  'GET /TransactionApi/Payments/CreateHalCashPayment': withdrawal('Hal-cash', { findError: phoneError }),
  'GET /TransactionApi/tpaga/charges/check/*': check,
  'GET /TransactionApi/tpaga/charges/create/*': withdrawal('Tpaga'),
  'GET /TransactionApi/coinspaid/withdrawals/create/*': withdrawal('Coinspaid', { findError: walletError }),
  'GET /TransactionApi/epg/muchbetter/charge': withdrawal('MuchBetter'),
  'POST /TransactionApi/Payments/CreatePaypalCharge': withdrawal('PayPal'),
  'GET /TransactionApi/Payments/PaypalChargeAvailable': requiresLogin(() => ({ status: 'ok' })),
  'GET /TransactionApi/Payments/GetEpgWidthDrawCard': providerWithdrawal('Tarjeta'),
  'GET /TransactionApi/Payments/GetAPMSkrillCharge': providerWithdrawal('Skrill'),
  'GET /TransactionApi/Payments/GetAPMNetelerCharge': providerWithdrawal('Neteller'),
  'POST /TransactionApi/directa/withdrawals': providerWithdrawal('Astropay'),
  'GET /TransactionApi/directa/withdrawals': withdrawal('Transferencia'),
  'GET /TransactionApi/direct24listofbanks/GetListOfDirect24Banks': () =>
    banks.map((label, index) => ({ label, value: String(100 + index) })),
  'GET /TransactionApi/account/CheckBankTransfers': requiresLogin(({ banksRefused }) => ({
    success: !banksRefused,
    errMessage: banksRefused,
  })),
};
