import { begin, cancel, complete, depositRefusal } from '../cashier/movements.ts';
import type { Movement } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';
import { privately } from './privately.ts';

/** A page that plays a payment provider. It tells the application how it went; when it stands alone it leads back to the cashier. */
function page({ id, amount, method, kind }: Movement): Reply {
  const [question, confirm] =
    kind === 'deposit' ? ['aquí pagarías', 'Pagar'] : ['aquí dirías adónde van', 'Cobrar'];
  return webPage(
    method,
    `<main><h1>${method}</h1><p>Página de prueba: ${question} <b>${amount}</b>.</p>
<button data-result="confirm">${confirm}</button><button data-result="cancel">Cancelar</button></main>
<script>
  addEventListener('click', async ({ target }) => {
    if (!target.dataset.result) return;
    const answer = await fetch('/TransactionApi/provider/${id}/' + target.dataset.result, { method: 'POST' });
    const message = await answer.json();
    if (parent !== self) return parent.postMessage(message, location.origin);
    const { idTransiction: idTransaction, ...facts } = message;
    const result = idTransaction ? 'success' : 'error';
    location.href = '/#/CashierPage?' + new URLSearchParams({ ...facts, result, idTransaction: idTransaction ?? '' });
  });
</script>`,
    `button { width: 100%; margin-top: 12px }
  button:first-of-type { background: #1b1f24; color: #fff }`,
  );
}

/** Where a customer pays, or says where the money goes. */
export const pageOf = ({ id }: Pick<Movement, 'id'>, { origin }: Call) =>
  `${origin}/TransactionApi/provider/${id}`;

const movementOf = ({ movements }: Customer, id: string) => movements.find((movement) => movement.id === id);

const gone = () => new Reply('<p>Este pago ya no existe.</p>', { status: 404 });

/** How the messages of the two kinds of payments begin. */
const messages = { deposit: 'transaction', withdrawal: 'transactioWidthDrawn' };

export const provider: Operations = {
  /** The operator's own card page, which begins the deposit itself. */
  'GET /TransactionApi/Payments/GetPaymentCard': privately((customer, { query, world }) => {
    const amount = Number(query.amount);
    if (depositRefusal(customer, amount, world)) return gone();
    return page(begin(customer, world, { kind: 'deposit', amount, method: 'Tarjeta' }));
  }),
  'GET /TransactionApi/provider/*': privately((customer, { path }) => {
    const movement = movementOf(customer, path.split('/').at(-1)!);
    return movement ? page(movement) : gone();
  }),
  'POST /TransactionApi/provider/*': privately((customer, { path }) => {
    const [id, result] = path.split('/').slice(-2);
    const movement = movementOf(customer, id);
    if (!movement) return gone();
    const { kind, amount } = movement;
    if (result !== 'confirm') {
      cancel(customer, movement);
      return { page: `${messages[kind]}KO`, error: 'Has cancelado el pago.' };
    }
    const isFirstDeposit = !customer.movements.some(
      (other) => other.kind === 'deposit' && other.state === 'Completada',
    );
    complete(customer, movement);
    return { page: `${messages[kind]}OK`, idTransiction: id, amount, isFirstDeposit, paymentMethod: 1 };
  }),
};
