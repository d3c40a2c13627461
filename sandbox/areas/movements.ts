/*
 * Lists a customer's deposits and withdrawals, cancels withdrawals, and produces tax receipts,
 * draw details and a CSV file. All of it reads the movements stored on the customer, and each
 * request filters them afresh. Most operations in the shared table are registered under two
 * addresses, and the cancellation looks at the path of the call to choose the form of its reply.
 */
import { acceptedReply, cancelMovement, refusedReply } from '../cashier/movements.ts';
import type { Movement } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import { roundToCents } from '../money.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { requiresLogin } from './requires-login.ts';

const day = 24 * 60 * 60 * 1000;

/**
 * Gives history and pending the same form of row. The amount is gross: 100 with a tax of 20 gives
 * a net 80. PartialWidthdrawDrawId is filled only for withdrawals in Mexico.
 */
const row = ({ id, time, amount, tax, method, account, state, atShop, kind }: Movement, { world }: Call) => ({
  Fecha: serverDate(time),
  Cantidad: amount,
  CantidadNeta: amount - tax,
  CantidadImpuestos: tax,
  Metodo: method,
  Estado: state,
  Referencia: id,
  Cuenta: account,
  CodigoTransacion: atShop ? id : '',
  // The id of a withdrawal also identifies its tax receipt.
  DrawId: world.licence.name === 'mexico' || kind === 'withdrawal' ? id : null,
  PartialWidthdrawDrawId: world.licence.name === 'mexico' && kind === 'withdrawal' ? id : null,
});

/** Deposits or withdrawals grouped by day, the newest first. Unused codes for shops have no amount and are left out. */
const history = (requestedKind: Movement['kind']): Operation =>
  requiresLogin(({ movements }, call) => {
    const { query, world } = call;
    // A missing, unreadable or zero number of days falls back to 90.
    const since = world.now() - (Number(query.days) || 90) * day;
    // A movement passes when the request names its state, names 'all' or names none. Its time must
    // be later than the start of the period, not equal to it.
    const own = movements.filter(
      ({ kind, time, state, amount }) =>
        kind === requestedKind &&
        amount > 0 &&
        time > since &&
        ['all', undefined, state].includes(query.state),
    );
    // Turns times into whole UTC days since 1970, without duplicates. A time of 176,400,000 ms
    // gives day 2, whose date is built from 172,800,000 ms. The numeric comparison is needed
    // because sort compares texts by default.
    const days = [...new Set(own.map(({ time }) => Math.floor(time / day)))].sort((a, b) => b - a);
    return days.map((number) => ({
      Date: serverDate(number * day),
      DepositPayments: own
        .filter(({ time }) => Math.floor(time / day) === number)
        .map((movement) => row(movement, call)),
    }));
  });

/** Pending withdrawals, except for those with a code for a shop. */
const pending: Operation = requiresLogin(({ movements }, call) =>
  movements
    .filter(({ kind, state, atShop }) => kind === 'withdrawal' && state === 'Pendiente' && !atShop)
    .map((movement) => row(movement, call)),
);

function cancelWithdrawal(customer: Customer, { query }: Call) {
  // The kind is checked too, so the id of a deposit is refused just like an unknown one.
  // cancelMovement runs only when a withdrawal was found, and its result decides between the two
  // replies.
  const movement = customer.movements.find(({ id, kind }) => id === query.id && kind === 'withdrawal');
  return movement && cancelMovement(customer, movement)
    ? acceptedReply(movement)
    : refusedReply({ errCode: 172 });
}

/** Cancels a withdrawal. The main API returns only the pending payments that remain; the transactions API adds them. */
const cancelOnline: Operation = (call) => {
  const answer = requiresLogin(cancelWithdrawal)(call) as { success: boolean };
  // Both APIs share this operation, so only the path tells them apart. Several leading slashes and
  // any letter case are accepted.
  const isMain = /^\/+tvexonline/i.test(call.path);
  if (!answer.success) return isMain ? { ...answer, status: 'ko' } : answer;
  // Must be read after the cancellation, because the list is built from the current state of the
  // movements.
  const payments = pending(call);
  return isMain ? payments : { ...answer, payments };
};

/** Operations that both the main API and the transactions API have. */
const operations: Record<string, Operation> = {
  GetDeposits: history('deposit'),
  GetPayments: history('withdrawal'),
  ConsultPendingPayments: pending,
  ConsultOnlinePayments: pending,
  CancelOnlinePayment: cancelOnline,
  CancelTransaction: requiresLogin(cancelWithdrawal),
};

/** The tax receipt of a withdrawal. */
const taxReceipt = requiresLogin(({ movements }, { query }) => {
  const movement = movements.find(({ id }) => id === query.withdrawId);
  if (!movement) return undefined;
  // Both ends of the tax period get the date of the withdrawal itself.
  const month = serverDate(movement.time);
  return {
    TaxPeriodFrom: month,
    TaxPeriodTo: month,
    Amount: movement.amount,
    TaxedAmount: movement.amount,
    TaxesAmount: movement.tax,
  };
});

/** All completed payments of one year, or of all years, as a CSV file. */
const balanceHistoryFile = requiresLogin(({ movements: own }, { query }) => {
  // The date is the UTC day as YYYY-MM-DD, so a year works as a prefix: 2027 matches 2027-03-10.
  // Without a year the prefix is empty and matches every date. Withdrawals appear as negative
  // amounts, so one of 50 is written as -50.
  const rows = own
    .map((movement) => ({ ...movement, date: new Date(movement.time).toISOString().slice(0, 10) }))
    .filter(({ date, state }) => state === 'Completada' && date.startsWith(query.year ?? ''))
    .map(({ date, id, method, kind, amount }) => [date, id, method, kind === 'deposit' ? amount : -amount]);
  const table = [['Fecha', 'Referencia', 'Método', 'Importe'], ...rows];
  return new Reply(table.map((row) => row.join(';')).join('\r\n'), { type: 'text/csv; charset=utf-8' });
});

/**
 * Each entry of the shared table yields two addresses with the same function, so a new entry there
 * appears in both APIs.
 */
export const movements: Operations = {
  'GET /TransactionApi/History/GetBalanceHistoryFile': balanceHistoryFile,
  ...Object.fromEntries(
    Object.entries(operations).flatMap(([name, operation]) => [
      [`GET /tvexonline/Account/${name}`, operation],
      [`GET /TransactionApi/Payments/${name}`, operation],
    ]),
  ),
  'GET /TransactionApi/Payments/WitdrawTaxRetentionInformation': taxReceipt,
  'GET /TransactionApi/Payments/DepositDrawInformation': requiresLogin(({ movements: own }, { query }) => {
    // The details are derived from the movement: an amount of 50 gives a service amount of 5 and a
    // played amount of 45. An odd id has a draw equal to the full amount, an even one has null. An
    // unknown id gives undefined.
    const movement = own.find(({ id }) => id === query.drawid);
    return (
      movement && {
        Id: movement.id,
        CreationDateString: new Date(movement.time).toISOString(),
        ExternalTransactionId: movement.id,
        ServiceAmount: roundToCents(movement.amount / 10),
        PlayedAmount: roundToCents(movement.amount * 0.9),
        // Every other draw has a prize.
        Draw: Number(movement.id) % 2 ? movement.amount : null,
        OwnedCards: '3,11,27',
        CasinoCards: '5,18,42',
        Promotion: 10,
      }
    );
  }),
};
