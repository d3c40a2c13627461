/*
 * Simulates the payment services with which a customer pays money in. Most operations are built by
 * deposit, which checks the amount, adds a movement to the customer and joins the data of the
 * payment method to the reply. The movements list is the shared state: vouchers, shop codes and
 * PayPal payments are found there again by method, id and the state 'Pendiente'. PayPal takes two
 * calls, of which the second completes the movement that the first one added.
 */
import {
  acceptedReply,
  addMovement,
  completeMovement,
  depositRefusal,
  refusedReply,
} from '../cashier/movements.ts';
import type { Movement } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { isFirstDeposit, paymentAddress } from './provider.ts';
import { requiresLogin } from './requires-login.ts';

/**
 * Gives the part of a reply that differs between payment methods. It runs after the movement
 * exists, so it can use its id and time.
 */
type ReplyFields = (movement: Movement, customer: Customer, call: Call) => object;

const day = 24 * 60 * 60 * 1000;
const amountOf = ({ query, rest }: Call & { rest?: string }) =>
  Number(query.amount ?? rest?.replace('/', ''));

/** Starts a deposit. The reply contains the data that the customer needs to pay it. */
const deposit = (method: string, fields: ReplyFields = () => ({}), atShop = false): Operation =>
  requiresLogin((customer, call) => {
    const amount = amountOf(call);
    const refusal = depositRefusal(customer, amount, call.world, call.session.language);
    // Returning here keeps a refused amount out of the customer's movements.
    if (refusal) return refusedReply(refusal);
    const movement = addMovement(customer, call.world, { kind: 'deposit', amount, method, atShop });
    // The method's own fields are spread last, so they replace fields of the same name in the
    // general reply.
    return { ...acceptedReply(movement), ...fields(movement, customer, call) };
  });

/**
 * For methods that are paid on a provider's page: the reply adds only the address of that page,
 * made from the new movement.
 */
const providerDeposit = (method: string) =>
  deposit(method, (movement, _customer, call) => ({ url: paymentAddress(movement, call) }));

/** An operation that, in Colombia, requires the customer to accept the deposit conditions first. */
const afterConditions = (operation: Operation): Operation =>
  requiresLogin((customer, call) => {
    // The acceptance is kept on the customer, so later deposits pass without the parameter.
    if (call.query.acceptColombiaConditions === 'true') customer.depositConditions = true;
    const missing = call.world.licence.name === 'colombia' && !customer.depositConditions;
    // The wrapped operation gets an empty rest, so its amount has to come from the query. It is
    // wrapped in requiresLogin itself and finds the customer again from the same call.
    return missing ? refusedReply({ errCode: 4577 }) : operation({ ...call, rest: '' });
  });

/** Checks the amount of a card deposit, which then starts on the card provider's page. */
const checkCard = requiresLogin((customer, call) => {
  const amount = amountOf(call);
  const refusal = depositRefusal(customer, amount, call.world, call.session.language);
  // No movement is added here, which is why the accepted reply has an empty id.
  return refusal ? refusedReply(refusal) : acceptedReply({ id: '', amount, tax: 0 });
});

/** The customer's unpaid voucher of a payment method. */
const openVoucher = ({ movements }: Customer, method: string) =>
  movements.find((movement) => movement.method === method && movement.state === 'Pendiente');

const voucherReference = ({ id }: Movement) => `9900${id}`;
/**
 * The due date counts from the movement's time and not from now, so a voucher that is read again
 * later shows the same date: 3 × 86,400,000 ms after it was created.
 */
const paynetFields: ReplyFields = (movement) => ({
  paynetReference: voucherReference(movement),
  barcodeurl: '',
  duedate: new Date(movement.time + 3 * day).toLocaleDateString('es'),
});

/** The form data that the application sends to a payment gateway. */
const gatewayForm: ReplyFields = (movement, { profile }, call) => {
  // One address serves as the payment page and as the target after success, failure and
  // confirmation. The movement's id likewise fills each order and reference field, which ties the
  // gateway's data to the movement.
  const url = paymentAddress(movement, call);
  const buyer = `${profile.Nombre} ${profile.PrimerApellido}`;
  // Every licence other than Colombia gets Mexican pesos.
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

/** Creates a code for a deposit in a shop, or returns the customer's unused code. */
const shopCode = requiresLogin((customer, { world }) => {
  // While a shop deposit is pending, repeated calls return the same code instead of filling the
  // list with new ones.
  const waiting = customer.movements.find(
    ({ kind, method, state }) => kind === 'deposit' && method === 'Local' && state === 'Pendiente',
  );
  // The amount is 0: the customer decides in the shop how much to pay.
  const movement =
    waiting ?? addMovement(customer, world, { kind: 'deposit', amount: 0, method: 'Local', atShop: true });
  return acceptedReply(movement);
});

/**
 * PayU and the deposits behind afterConditions run a check first and then call an operation made
 * by deposit. The two CreateDeposit addresses share shopCode, so both give the customer the same
 * pending code.
 */
export const deposits: Operations = {
  'GET /TransactionApi/Payments/ValidateCardDeposit': afterConditions(checkCard),
  'GET /TransactionApi/Payments/GetPayValidaPaymentCash': afterConditions(
    deposit('PayValida', (movement) => ({ reference: voucherReference(movement) }), true),
  ),
  'GET /TransactionApi/Payments/GetPaySafeCard': providerDeposit('Paysafecard'),
  'GET /TransactionApi/Payments/getEpgBizum': providerDeposit('Bizum'),
  'GET /TransactionApi/Payments/GetAstropayOxxo': providerDeposit('Banco'),
  'GET /TransactionApi/Payments/GetBBVAMexdeposit': deposit('Tarjeta', gatewayForm),
  /** This gateway needs the customer's phone number. */
  'GET /TransactionApi/Payments/GetPayUDeposit': requiresLogin((customer, call) =>
    customer.profile.NumMovil
      ? deposit('PayU', gatewayForm)({ ...call, rest: '' })
      : refusedReply({ errCode: 2213 }),
  ),
  'POST /TransactionApi/Payments/CreatePaypalDeposit': deposit('PayPal', ({ id }) => ({ paypalId: id })),
  'POST /TransactionApi/Payments/ExecutePaypalDeposit': requiresLogin((customer, { body }) => {
    // Object() turns a missing body into an empty object, so that reading paymentId does not
    // throw; the search then finds nothing and the call is refused.
    const { paymentId } = Object(body) as { paymentId?: string };
    // Requiring 'Pendiente' keeps a payment that has left this state from being executed again.
    const movement = customer.movements.find(({ id, state }) => id === paymentId && state === 'Pendiente');
    if (!movement) return refusedReply({ errCode: 172 });
    // This must be read before completeMovement, since afterwards the deposit being completed
    // could itself count as an earlier one.
    const first = isFirstDeposit(customer);
    completeMovement(customer, movement);
    return { ...acceptedReply(movement), isFirstDeposit: first };
  }),
  'GET /TransactionApi/Payments/GetEpgPaymentCard': providerDeposit('Tarjeta'),
  'GET /TransactionApi/Payments/GetEpgAstropayPaymentCard': providerDeposit('Astropay'),
  'GET /TransactionApi/Payments/GetAPMSkrillDeposit': providerDeposit('Skrill'),
  'GET /TransactionApi/epg/skrill/deposit': providerDeposit('Rapid Transfer'),
  'GET /TransactionApi/Payments/GetAPMNetelerDeposit': providerDeposit('Neteller'),
  'GET /TransactionApi/epg/muchbetter/deposits': providerDeposit('MuchBetter'),
  'GET /TransactionApi/tpaga/deposit/*': deposit('Tpaga', (movement, _customer, call) => ({
    token: `tpaga-${movement.id}`,
    url: paymentAddress(movement, call),
  })),
  'GET /TransactionApi/coinspaid/deposit/*': deposit('Coinspaid', ({ id }) => ({ address: `bc1qdemo${id}` })),

  'GET /TransactionApi/Payments/CreateTeleingreso': deposit('Teleingreso', undefined, true),
  'GET /TransactionApi/Payments/GetLastTeleingreso': requiresLogin((customer) => {
    const open = openVoucher(customer, 'Teleingreso');
    // Having no voucher is not an error: the reply is an accepted one with an empty id and
    // reference and an amount of 0.
    if (!open) return { ...acceptedReply({ id: '', amount: 0, tax: 0 }), teleingresoreference: '' };
    return { ...acceptedReply(open), teleingresoreference: open.id, createdon: serverDate(open.time) };
  }),
  'GET /TransactionApi/payments/openpay/deposit/paynet/*': deposit('Paynet', paynetFields, true),
  'GET /TransactionApi/payments/openpay/deposit/paynet': requiresLogin((customer, call) => {
    const open = openVoucher(customer, 'Paynet');
    return open
      ? { ...acceptedReply(open), ...paynetFields(open, customer, call) }
      : { ...acceptedReply({ id: '', amount: 0, tax: 0 }), paynetReference: '' };
  }),

  'GET /TransactionApi/Payments/CreateDeposit': shopCode,
  /** The main API replies with the code only. */
  'GET /tvexonline/Account/CreateDeposit': (call) =>
    (shopCode(call) as { transactionId?: string }).transactionId ?? '',
  'GET /TransactionApi/Payments/GetAllAstropayMethods': () => bankCodes.map((code) => ({ code, name: code })),
  'POST /TransactionApi/EvoPayments/CancelPayment': requiresLogin(() => ({ success: true })),
  'POST /TransactionApi/EvoPayments/forcePayment': requiresLogin(() => ({ success: true })),
  'POST /tvexonline/Account/HasDeposits': requiresLogin(({ movements }) => ({
    success: movements.some(({ kind, state }) => kind === 'deposit' && state === 'Completada'),
  })),
};
