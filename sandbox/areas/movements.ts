import { acceptedReply, cancelMovement, refusedReply } from '../cashier/movements.ts';
import type { Movement } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import { roundToCents } from '../money.ts';
import { Reply } from '../operator.ts';
import type { Call, Operation, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { privately } from './privately.ts';

const day = 24 * 60 * 60 * 1000;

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
  // A withdrawal is the id of its own tax receipt.
  DrawId: world.licence.name === 'mexico' || kind === 'withdrawal' ? id : null,
  PartialWidthdrawDrawId: world.licence.name === 'mexico' && kind === 'withdrawal' ? id : null,
});

/** The movements of a kind by day, the newest first; codes that nobody has used yet are none. */
const history = (wanted: Movement['kind']): Operation =>
  privately(({ movements }, call) => {
    const { query, world } = call;
    const since = world.now() - (Number(query.days) || 90) * day;
    const own = movements.filter(
      ({ kind, time, state, amount }) =>
        kind === wanted && amount > 0 && time > since && ['all', undefined, state].includes(query.state),
    );
    const days = [...new Set(own.map(({ time }) => Math.floor(time / day)))].sort((a, b) => b - a);
    return days.map((number) => ({
      Date: serverDate(number * day),
      DepositPayments: own
        .filter(({ time }) => Math.floor(time / day) === number)
        .map((movement) => row(movement, call)),
    }));
  });

/** Withdrawals that the customer has asked for online. */
const pending: Operation = privately(({ movements }, call) =>
  movements
    .filter(({ kind, state, atShop }) => kind === 'withdrawal' && state === 'Pendiente' && !atShop)
    .map((movement) => row(movement, call)),
);

function cancelled(customer: Customer, { query }: Call) {
  const movement = customer.movements.find(({ id, kind }) => id === query.id && kind === 'withdrawal');
  return movement && cancelMovement(customer, movement) ? acceptedReply(movement) : refusedReply({ errCode: 172 });
}

/** The transactions API adds what still waits to its answer; the main API answers with that alone. */
const cancelOnline: Operation = (call) => {
  const answer = privately(cancelled)(call) as { success: boolean };
  const isMain = /^\/+tvexonline/i.test(call.path);
  if (!answer.success) return isMain ? { ...answer, status: 'ko' } : answer;
  const payments = pending(call);
  return isMain ? payments : { ...answer, payments };
};

/** The same lists and cancellations are served by the main API and by the transactions API. */
const operations: Record<string, Operation> = {
  GetDeposits: history('deposit'),
  GetPayments: history('withdrawal'),
  ConsultPendingPayments: pending,
  ConsultOnlinePayments: pending,
  CancelOnlinePayment: cancelOnline,
  CancelTransaction: privately(cancelled),
};

/** The tax receipt of a withdrawal. */
const retention = privately(({ movements }, { query }) => {
  const movement = movements.find(({ id }) => id === query.withdrawId);
  if (!movement) return undefined;
  const month = serverDate(movement.time);
  return {
    TaxPeriodFrom: month,
    TaxPeriodTo: month,
    Amount: movement.amount,
    TaxedAmount: movement.amount,
    TaxesAmount: movement.tax,
  };
});

/** What went into the account and out of it, in one year or since its beginning, as a table for spreadsheets. */
const balanceHistoryFile = privately(({ movements: own }, { query }) => {
  const rows = own
    .map((movement) => ({ ...movement, date: new Date(movement.time).toISOString().slice(0, 10) }))
    .filter(({ date, state }) => state === 'Completada' && date.startsWith(query.year ?? ''))
    .map(({ date, id, method, kind, amount }) => [date, id, method, kind === 'deposit' ? amount : -amount]);
  const table = [['Fecha', 'Referencia', 'Método', 'Importe'], ...rows];
  return new Reply(table.map((row) => row.join(';')).join('\r\n'), { type: 'text/csv; charset=utf-8' });
});

export const movements: Operations = {
  'GET /TransactionApi/History/GetBalanceHistoryFile': balanceHistoryFile,
  ...Object.fromEntries(
    Object.entries(operations).flatMap(([name, operation]) => [
      [`GET /tvexonline/Account/${name}`, operation],
      [`GET /TransactionApi/Payments/${name}`, operation],
    ]),
  ),
  'GET /TransactionApi/Payments/WitdrawTaxRetentionInformation': retention,
  'GET /TransactionApi/Payments/DepositDrawInformation': privately(({ movements: own }, { query }) => {
    const movement = own.find(({ id }) => id === query.drawid);
    return (
      movement && {
        Id: movement.id,
        CreationDateString: new Date(movement.time).toISOString(),
        ExternalTransactionId: movement.id,
        ServiceAmount: roundToCents(movement.amount / 10),
        PlayedAmount: roundToCents(movement.amount * 0.9),
        // Every other draw brings a prize.
        Draw: Number(movement.id) % 2 ? movement.amount : null,
        OwnedCards: '3,11,27',
        CasinoCards: '5,18,42',
        Promotion: 10,
      }
    );
  }),
};
