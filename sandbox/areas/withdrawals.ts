import { cents } from '../betting/slip.ts';
import { accepted, begin, refused, withdrawalRefusal } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { privately } from './privately.ts';

/** The operations name the amount each in their own way, or in the address. */
function amountOf(customer: Customer, call: Call): number {
  const { amount, cantidad, amt, amounts } = call.query;
  const last = Number(call.path.split('/').at(-1));
  const named = amount ?? cantidad ?? amt ?? amounts;
  // The Mexican server pays everything out.
  return named === undefined ? last || customer.balance : Number(named);
}

/** Mexico keeps a part of what is paid out. */
const taxOf = (amount: number, { world }: Call) =>
  world.licence.name === 'mexico' ? cents(amount * 0.01) : 0;

/** Whether a withdrawal would go through, and what would be left of it; nothing moves. */
const check: Operation = privately((customer, call) => {
  const amount = amountOf(customer, call);
  const refusal = withdrawalRefusal(customer, amount);
  return refusal ? refused(refusal) : accepted({ id: '', amount, tax: taxOf(amount, call) });
});

const withdrawal = (method: string, atShop = false): Operation =>
  privately((customer, call) => {
    const amount = amountOf(customer, call);
    const refusal = withdrawalRefusal(customer, amount);
    if (refusal) return refused(refusal);
    const account = call.query.account ?? call.query.phonenumber ?? '';
    const tax = taxOf(amount, call);
    return accepted(
      begin(customer, call.world, { kind: 'withdrawal', amount, tax, method, account, atShop }),
    );
  });

/** Providers with pages of their own write the answer in their own way. */
const atProvider =
  (method: string, write: (answer: ReturnType<typeof accepted>, call: Call) => object): Operation =>
  (call) => {
    const answer = withdrawal(method)(call) as ReturnType<typeof accepted> & { errCode?: number };
    return answer.success
      ? write(answer, call)
      : { ...answer, Success: false, ErrorCode: answer.errCode, ErrorDescription: '' };
  };
const small = atProvider('Skrill', ({ transactionId }, { origin }) => ({
  success: true,
  url: `${origin}/`,
  transactionId,
  ErrorCode: 0,
  ErrorDescription: '',
}));

/** The code of a withdrawal that still waits at a shop. */
const pendingCode = privately(({ movements }) => {
  const open = movements.find(
    ({ kind, atShop, state }) => kind === 'withdrawal' && atShop && state === 'Pendiente',
  );
  return open ? accepted(open) : { success: true, status: 'ok', amount: 0, netAmount: 0, taxAmount: 0 };
});

const banks = ['Banco del Faro', 'Caja Meridiana', 'Banca Sereno', 'Unión de Ahorro'];

export const withdrawals: Operations = {
  'GET /TransactionApi/Payments/CheckPayment': pendingCode,
  'GET /TransactionApi/Payments/CheckCreatePayment': check,
  'GET /TransactionApi/Payments/CreatePayment': withdrawal('Local', true),
  'GET /TransactionApi/Mexico/CreatePayment': withdrawal('Sucursal', true),
  'GET /TransactionApi/Payments/CheckCreateOnlinePayment': check,
  'GET /TransactionApi/Payments/CreateOnlinePayment': withdrawal('Transferencia'),
  'GET /TransactionApi/Mexico/CheckCreateOnlinePayment': check,
  'GET /TransactionApi/Mexico/CreateOnlinePayment': withdrawal('Transferencia'),
  'GET /TransactionApi/Payments/CreateHalCashPayment': withdrawal('Hal-cash'),
  'GET /TransactionApi/tpaga/charges/check/*': check,
  'GET /TransactionApi/tpaga/charges/create/*': withdrawal('Tpaga'),
  'GET /TransactionApi/coinspaid/withdrawals/create/*': withdrawal('Coinspaid'),
  'GET /TransactionApi/epg/muchbetter/charge': withdrawal('MuchBetter'),
  'POST /TransactionApi/Payments/CreatePaypalCharge': withdrawal('PayPal'),
  'GET /TransactionApi/Payments/PaypalChargeAvailable': privately(() => ({ status: 'ok' })),
  'GET /TransactionApi/Payments/GetEpgWidthDrawCard': atProvider('Tarjeta', (_answer, { origin }) => ({
    Success: true,
    Url: `${origin}/`,
    ErrorCode: 0,
    ErrorDescription: '',
  })),
  'GET /TransactionApi/Payments/GetAPMSkrillCharge': small,
  'GET /TransactionApi/Payments/GetAPMNetelerCharge': small,
  'POST /TransactionApi/directa/withdrawals': small,
  'GET /TransactionApi/directa/withdrawals': withdrawal('Transferencia'),
  'GET /TransactionApi/direct24listofbanks/GetListOfDirect24Banks': () =>
    banks.map((label, index) => ({ label, value: String(100 + index) })),
  'GET /TransactionApi/account/CheckBankTransfers': privately(() => ({ success: true })),
};
