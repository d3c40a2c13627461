import { addMovement, cancelMovement, completeMovement, depositRefusal } from '../cashier/movements.ts';
import type { Movement } from '../cashier/movements.ts';
import type { Customer } from '../customers.ts';
import { Reply } from '../operator.ts';
import type { Call, OperationCall, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';
import { requiresLogin } from './requires-login.ts';

/**
 * The origin of simulated external sites, such as payment providers, widgets and games. It is the same server under its
 * other host name, which browsers treat as another site.
 */
export function otherSite(origin: string): string {
  const names: Record<string, string> = { '127.0.0.1': 'localhost', localhost: '127.0.0.1' };
  return origin.replace(/127\.0\.0\.1|localhost/, (name) => names[name]);
}

const escaped = (text: unknown) => String(text).replace(/[&<>"']/g, (letter) => `&#${letter.charCodeAt(0)};`);

const page = (title: string, content: string) =>
  webPage(
    escaped(title),
    `<main><h1>${escaped(title)}</h1>${content}</main>`,
    'main, form, label { display: grid; gap: 12px } main { max-width: 24rem } p { margin: 0 }',
  );

const unknownPayment = () =>
  new Reply(page('Este pago ya no existe', '<p>Vuelve al cajero y empieza de nuevo.</p>').text, {
    status: 404,
  });

/** The delay of a slow payment, in milliseconds. */
const slowPaymentMs = 8000;

/**
 * A provider's page with a button for each result of a payment. In a frame it posts the result to the application;
 * otherwise it redirects to the cashier.
 */
function paymentPage({ id, amount, method, kind }: Movement, { origin }: Call): Reply {
  const pay = kind === 'deposit' ? 'Pagar' : 'Cobrar';
  return page(
    method,
    `<p>Página de prueba: ${pay.toLowerCase()} <b>${amount}</b>.</p>
<button data-result="pay">${pay}</button>
<button data-result="pay" data-wait="${slowPaymentMs}">${pay} con retraso</button>
<button data-result="refuse">Pago rechazado por el proveedor</button>
<button data-result="documents">Pago rechazado por falta de documentos</button>
<button data-result="cancel">Cancelar</button>
<button data-close>Cerrar la ventana</button>
<script>
  const later = (time) => new Promise((resolve) => setTimeout(resolve, time));
  addEventListener('click', async ({ target }) => {
    if ('close' in target.dataset) return void (window.close(), (document.body.textContent = ''));
    if (!target.dataset.result) return;
    for (const button of document.querySelectorAll('button')) button.disabled = true;
    await later(target.dataset.wait || 0);
    const answer = await fetch('/provider/${id}/' + target.dataset.result, { method: 'POST' });
    const message = await answer.json();
    if (parent !== self) return parent.postMessage(message, '*');
    const { page, idTransiction: idTransaction, ...facts } = message;
    const result = idTransaction ? 'success' : 'error';
    const query = new URLSearchParams({ section: 'deposit', result, ...(idTransaction && { idTransaction }), ...facts });
    location.href = '${otherSite(origin)}/#/CashierPage?' + query.toString().replaceAll('+', '%20');
  });
</script>`,
  );
}

/** The address of a payment's page at the provider. */
export const paymentAddress = ({ id }: Pick<Movement, 'id'>, { origin }: Call) =>
  `${otherSite(origin)}/provider/${id}`;

/** Finds a payment by its id. Providers don't know the customer's session. */
function paymentOf({ rest, world }: OperationCall): { customer?: Customer; movement?: Movement } {
  const [id] = rest.split('/');
  const hasId = (movement: Movement) => movement.id === id;
  const customer = world.customers.find(({ movements }) => movements.some(hasId));
  return { customer, movement: customer?.movements.find(hasId) };
}

export const isFirstDeposit = ({ movements }: Customer) =>
  !movements.some(({ kind, state }) => kind === 'deposit' && state === 'Completada');

/** The names of the messages that report a payment, without "OK" or "KO". */
const messages = { deposit: 'transaction', withdrawal: 'transactioWidthDrawn' };
/** Error texts. They end with their error code. */
const reasons: Record<string, string> = {
  refuse: 'El proveedor ha rechazado el pago.(error2410)',
  documents: 'Antes de continuar tienes que verificar tu identidad.(error174)',
  cancel: 'Has cancelado el pago.',
};
/** The code of card payments, which the application reports to trackers. */
const cardPayment = 754310003;

function endPayment(call: OperationCall): unknown {
  const { customer, movement } = paymentOf(call);
  if (!customer || !movement) return unknownPayment();
  const decision = call.rest.split('/')[1];
  // Payment gateways are opened with a form, so the page is requested with POST.
  if (!decision) return paymentPage(movement, call);
  const { kind, id } = movement;
  if (decision !== 'pay') {
    cancelMovement(customer, movement);
    return { page: `${messages[kind]}KO`, error: reasons[decision] ?? '' };
  }
  const first = isFirstDeposit(customer);
  const { amount } = Object(call.body) as { amount?: string };
  // For a deposit in a shop, the amount is only entered at the counter.
  if (!movement.amount) movement.amount = Number(amount) || 0;
  completeMovement(customer, movement);
  return {
    page: `${messages[kind]}OK`,
    idTransiction: id,
    amount: movement.amount,
    isFirstDeposit: first,
    paymentMethod: cardPayment,
  };
}

/** A page that simulates the counter of a shop, where codes and vouchers are paid. */
function shopCounter({ world }: Call): Reply {
  const open = world.customers.flatMap(({ username, movements }) =>
    movements
      .filter(({ atShop, state }) => atShop && state === 'Pendiente')
      .map(({ id, kind, method, amount }) => {
        const field = amount
          ? ''
          : '<label>Importe <input name="amount" type="number" min="1" value="20"></label>';
        const what = `${method} ${id}, ${username}${amount ? `: ${amount}` : ''}`;
        return `<form method="post" action="/provider/${id}/pay"><p>${escaped(what)}</p>${field}<button data-result="pay">${kind === 'deposit' ? 'Cobrar al cliente' : 'Pagar al cliente'}</button></form>`;
      }),
  );
  return page('Local de prueba', open.join('') || '<p>No hay códigos pendientes.</p>');
}

/** Redirects to the bank with a form whose fields are the parameters of the address. */
function bancomerForm({ query }: Call): Reply {
  const fields = Object.entries(query).map(
    ([name, value]) => `<input type="hidden" name="${escaped(name)}" value="${escaped(value)}">`,
  );
  return page(
    'Bancomer',
    `<form method="post" action="${escaped(query.mp_url)}">${fields.join('')}</form><script>document.forms[0].submit()</script>`,
  );
}

export const provider: Operations = {
  /** The operator's own page for card payments. It starts the deposit itself. */
  'GET /TransactionApi/Payments/GetPaymentCard': requiresLogin((customer, call) => {
    const { query, world } = call;
    const amount = Number(query.amount);
    if (depositRefusal(customer, amount, world)) return unknownPayment();
    return paymentPage(addMovement(customer, world, { kind: 'deposit', amount, method: 'Tarjeta' }), call);
  }),
  'GET /TransactionApi/Payments/GetBBVAMexDepositFormRequest': bancomerForm,
  'GET /provider/counter': shopCounter,
  'GET /provider/*': (call) => {
    const { movement } = paymentOf(call);
    return movement ? paymentPage(movement, call) : unknownPayment();
  },
  'POST /provider/*': endPayment,
};
