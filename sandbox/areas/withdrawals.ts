import { roundToCents } from '../money.ts';
import { acceptedReply, addMovement, refusedReply, withdrawalRefusal } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { privately } from './privately.ts';
import { pageOf } from './provider.ts';

/** The operations name the amount each in their own way, or in the address. */
function amountOf(customer: Customer, call: Call): number {
  const { amount, cantidad, amt, amounts } = call.query;
  const last = Number(call.path.split('/').at(-1));
  const named = amount ?? cantidad ?? amt ?? amounts;
  // The Mexican server pays everything out.
  return named === undefined ? last || customer.balance : Number(named);
}

/** Whether a withdrawal would go through, and what would be left of it; nothing moves. */
const check: Operation = privately((customer, call) => {
  const amount = amountOf(customer, call);
  const refusal = withdrawalRefusal(customer, amount, call.world);
  return refusal
    ? refusedReply(refusal)
    : acceptedReply({ id: '', amount, tax: roundToCents(amount * customer.taxRate) });
});

interface Delivery {
  atShop?: boolean;
  /** The failure code for money that would not arrive where the customer wants it. */
  fault?: (call: Call) => number | undefined;
}

const withdrawal = (method: string, { atShop = false, fault }: Delivery = {}): Operation =>
  privately((customer, call) => {
    const amount = amountOf(customer, call);
    const refusal = withdrawalRefusal(customer, amount, call.world);
    if (refusal) return refusedReply(refusal);
    const errCode = fault?.(call);
    if (errCode) return refusedReply({ errCode });
    const { account = call.query.phonenumber ?? call.query.address ?? '' } = call.query;
    const tax = roundToCents(amount * customer.taxRate);
    return acceptedReply(
      addMovement(customer, call.world, { kind: 'withdrawal', amount, tax, method, account, atShop }),
    );
  });

/** Mobile numbers as they are dialled within the country. */
const mobileNumbers: Record<string, RegExp> = {
  ES: /^[67]\d{8}$/,
  MX: /^\d{10}$/,
  CO: /^\d{10}$/,
  PA: /^\d{8}$/,
};
/** HalCash sends the code for the cash machine to a phone. The older page puts a prefix before the number. */
const phoneFault = ({ query, world }: Call) => {
  const phone = (query.phonenumber ?? '').replace(/^00034000/, '');
  return mobileNumbers[world.licence.country].test(phone) ? undefined : 2213;
};
const walletFault = ({ query }: Call) => (/^\w{34,}$/.test(query.address ?? '') ? undefined : 2214);

/** The customer goes on at the provider's page. One of the providers writes its fields with capitals. */
const atProvider =
  (method: string): Operation =>
  (call) => {
    const answer = withdrawal(method)(call) as ReturnType<typeof acceptedReply> & { errCode?: number };
    const { success, transactionId: id, errCode: ErrorCode = 0 } = answer;
    const url = success ? pageOf({ id }, call) : '';
    return { ...answer, url, Success: success, Url: url, ErrorCode, ErrorDescription: '' };
  };

/** The code of a withdrawal that still waits at a shop. */
const openCode = ({ movements }: Customer) =>
  movements.find(({ kind, atShop, state }) => kind === 'withdrawal' && atShop && state === 'Pendiente');
const pendingCode = privately((customer) => {
  const open = openCode(customer);
  return open ? acceptedReply(open) : { success: true, status: 'ok', amount: 0, netAmount: 0, taxAmount: 0 };
});
/** All of the balance, by one code: whoever asks again gets the one that waits. */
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
  'GET /TransactionApi/Payments/CreateHalCashPayment': withdrawal('Hal-cash', { fault: phoneFault }),
  'GET /TransactionApi/tpaga/charges/check/*': check,
  'GET /TransactionApi/tpaga/charges/create/*': withdrawal('Tpaga'),
  'GET /TransactionApi/coinspaid/withdrawals/create/*': withdrawal('Coinspaid', { fault: walletFault }),
  'GET /TransactionApi/epg/muchbetter/charge': withdrawal('MuchBetter'),
  'POST /TransactionApi/Payments/CreatePaypalCharge': withdrawal('PayPal'),
  'GET /TransactionApi/Payments/PaypalChargeAvailable': privately(() => ({ status: 'ok' })),
  'GET /TransactionApi/Payments/GetEpgWidthDrawCard': atProvider('Tarjeta'),
  'GET /TransactionApi/Payments/GetAPMSkrillCharge': atProvider('Skrill'),
  'GET /TransactionApi/Payments/GetAPMNetelerCharge': atProvider('Neteller'),
  'POST /TransactionApi/directa/withdrawals': atProvider('Astropay'),
  'GET /TransactionApi/directa/withdrawals': withdrawal('Transferencia'),
  'GET /TransactionApi/direct24listofbanks/GetListOfDirect24Banks': () =>
    banks.map((label, index) => ({ label, value: String(100 + index) })),
  'GET /TransactionApi/account/CheckBankTransfers': privately(({ banksRefused }) => ({
    success: !banksRefused,
    errMessage: banksRefused,
  })),
};
