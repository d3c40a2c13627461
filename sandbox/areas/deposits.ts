import { acceptedReply, addMovement, completeMovement, depositRefusal, refusedReply } from '../cashier/movements.ts';
import type { Movement } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { privately } from './privately.ts';
import { isFirstDeposit, pageOf } from './provider.ts';

type Facts = (movement: Movement, customer: Customer, call: Call) => object;

const day = 24 * 60 * 60 * 1000;
const amountOf = ({ query, rest }: Call & { rest?: string }) =>
  Number(query.amount ?? rest?.replace('/', ''));

/** Begins a deposit by a method and answers with what it takes to pay it. */
const deposit = (method: string, facts: Facts = () => ({}), atShop = false): Operation =>
  privately((customer, call) => {
    const amount = amountOf(call);
    const refusal = depositRefusal(customer, amount, call.world, call.session.language);
    if (refusal) return refusedReply(refusal);
    const movement = addMovement(customer, call.world, { kind: 'deposit', amount, method, atShop });
    return { ...acceptedReply(movement), ...facts(movement, customer, call) };
  });

const atProvider = (method: string) =>
  deposit(method, (movement, _customer, call) => ({ url: pageOf(movement, call) }));

/** Colombian deposits ask for the customer's word first. */
const onConditions = (operation: Operation): Operation =>
  privately((customer, call) => {
    if (call.query.acceptColombiaConditions === 'true') customer.depositConditions = true;
    const missing = call.world.licence.name === 'colombia' && !customer.depositConditions;
    return missing ? refusedReply({ errCode: 4577 }) : operation({ ...call, rest: '' });
  });

/** The card's own page begins the deposit; before it the amount is only checked. */
const checkCard = privately((customer, call) => {
  const amount = amountOf(call);
  const refusal = depositRefusal(customer, amount, call.world, call.session.language);
  return refusal ? refusedReply(refusal) : acceptedReply({ id: '', amount, tax: 0 });
});

/** The voucher of a kind that the customer still has to pay, if there is one. */
const openVoucher = ({ movements }: Customer, method: string) =>
  movements.find((movement) => movement.method === method && movement.state === 'Pendiente');

const voucherReference = ({ id }: Movement) => `9900${id}`;
const paynetFacts: Facts = (movement) => ({
  paynetReference: voucherReference(movement),
  barcodeurl: '',
  duedate: serverDate(movement.time + 3 * day),
});

/** The form with which a customer goes on at a payment gateway. */
const gatewayForm: Facts = (movement, { profile }, call) => {
  const url = pageOf(movement, call);
  const buyer = `${profile.Nombre} ${profile.PrimerApellido}`;
  const currency = call.world.licence.name === 'colombia' ? 'COP' : 'MXN';
  const amount = String(movement.amount);
  return {
    url,
    mp_account: '5100',
    mp_amount: amount,
    mp_concept: '1',
    mp_currency: '1',
    mp_customername: buyer,
    mp_node: '0',
    mp_order: movement.id,
    mp_product: '1',
    mp_reference: movement.id,
    mp_signature: 'demo',
    mp_urlfailure: url,
    mp_urlsuccess: url,
    mp_email: profile.Direccion_Correo,
    mp_phone: profile.NumMovil,
    mp_promo: '',
    merchantId: '5100',
    referenceCode: movement.id,
    description: 'Depósito',
    signature: 'demo',
    accountId: '5101',
    currency,
    buyerFullName: buyer,
    buyerEmail: profile.Direccion_Correo,
    responseUrl: url,
    confirmationUrl: url,
    tax: '0',
    taxReturnBase: '0',
    paymentMethods: 'VISA',
    phoneNumber: profile.NumMovil,
    payerDocument: profile.NIF,
    payerDocumentType: 'CC',
  };
};

const bankCodes = 'AE BU BV BM SM BQ SE AZ PN TC CR GG GC EX TP TA BN VI MC PC'.split(' ');

/** One code at a time: whoever asks again gets the one that waits. */
const shopCode = privately((customer, { world }) => {
  const waiting = customer.movements.find(
    ({ kind, method, state }) => kind === 'deposit' && method === 'Local' && state === 'Pendiente',
  );
  // The customer decides at the counter how much it will be.
  const movement =
    waiting ?? addMovement(customer, world, { kind: 'deposit', amount: 0, method: 'Local', atShop: true });
  return acceptedReply(movement);
});

export const deposits: Operations = {
  'GET /TransactionApi/Payments/ValidateCardDeposit': onConditions(checkCard),
  'GET /TransactionApi/Payments/GetPayValidaPaymentCash': onConditions(
    deposit('PayValida', (movement) => ({ reference: voucherReference(movement) }), true),
  ),
  'GET /TransactionApi/Payments/GetPaySafeCard': atProvider('Paysafecard'),
  'GET /TransactionApi/Payments/getEpgBizum': atProvider('Bizum'),
  'GET /TransactionApi/Payments/GetAstropayOxxo': atProvider('Banco'),
  'GET /TransactionApi/Payments/GetBBVAMexdeposit': deposit('Tarjeta', gatewayForm),
  /** This gateway calls the customer. */
  'GET /TransactionApi/Payments/GetPayUDeposit': privately((customer, call) =>
    customer.profile.NumMovil
      ? deposit('PayU', gatewayForm)({ ...call, rest: '' })
      : refusedReply({ errCode: 2213 }),
  ),
  'POST /TransactionApi/Payments/CreatePaypalDeposit': deposit('PayPal', ({ id }) => ({ paypalId: id })),
  'POST /TransactionApi/Payments/ExecutePaypalDeposit': privately((customer, { body }) => {
    const { paymentId } = Object(body) as { paymentId?: string };
    const movement = customer.movements.find(({ id, state }) => id === paymentId && state === 'Pendiente');
    if (!movement) return refusedReply({ errCode: 172 });
    const first = isFirstDeposit(customer);
    completeMovement(customer, movement);
    return { ...acceptedReply(movement), isFirstDeposit: first };
  }),
  'GET /TransactionApi/Payments/GetEpgPaymentCard': atProvider('Tarjeta'),
  'GET /TransactionApi/Payments/GetEpgAstropayPaymentCard': atProvider('Astropay'),
  'GET /TransactionApi/Payments/GetAPMSkrillDeposit': atProvider('Skrill'),
  'GET /TransactionApi/epg/skrill/deposit': atProvider('Rapid Transfer'),
  'GET /TransactionApi/Payments/GetAPMNetelerDeposit': atProvider('Neteller'),
  'GET /TransactionApi/epg/muchbetter/deposits': atProvider('MuchBetter'),
  'GET /TransactionApi/tpaga/deposit/*': deposit('Tpaga', (movement, _customer, call) => ({
    token: `tpaga-${movement.id}`,
    url: pageOf(movement, call),
  })),
  'GET /TransactionApi/coinspaid/deposit/*': deposit('Coinspaid', ({ id }) => ({ address: `bc1qdemo${id}` })),

  'GET /TransactionApi/Payments/CreateTeleingreso': deposit('Teleingreso', undefined, true),
  'GET /TransactionApi/Payments/GetLastTeleingreso': privately((customer) => {
    const open = openVoucher(customer, 'Teleingreso');
    if (!open) return { ...acceptedReply({ id: '', amount: 0, tax: 0 }), teleingresoreference: '' };
    return { ...acceptedReply(open), teleingresoreference: open.id, createdon: serverDate(open.time) };
  }),
  'GET /TransactionApi/payments/openpay/deposit/paynet/*': deposit('Paynet', paynetFacts, true),
  'GET /TransactionApi/payments/openpay/deposit/paynet': privately((customer, call) => {
    const open = openVoucher(customer, 'Paynet');
    return open
      ? { ...acceptedReply(open), ...paynetFacts(open, customer, call) }
      : { ...acceptedReply({ id: '', amount: 0, tax: 0 }), paynetReference: '' };
  }),

  'GET /TransactionApi/Payments/CreateDeposit': shopCode,
  /** The main API answers with the code alone. */
  'GET /tvexonline/Account/CreateDeposit': (call) =>
    (shopCode(call) as { transactionId?: string }).transactionId ?? '',
  'GET /TransactionApi/Payments/GetAllAstropayMethods': () => bankCodes.map((code) => ({ code, name: code })),
  'POST /TransactionApi/EvoPayments/CancelPayment': privately(() => ({ success: true })),
  'POST /TransactionApi/EvoPayments/forcePayment': privately(() => ({ success: true })),
  'POST /tvexonline/Account/HasDeposits': privately(({ movements }) => ({
    success: movements.some(({ kind, state }) => kind === 'deposit' && state === 'Completada'),
  })),
};
