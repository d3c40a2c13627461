/*
 * Serves two embedded betting widgets and the endpoints behind them. The player widget gets a
 * login from the parent window by messages, then posts its token and the index of a bet; the
 * server takes the stake from the balance and adds the bet to the customer's playerBets, which
 * another route lists. The suggestions widget places nothing itself: it passes the id of a result
 * to the parent and keeps its odds current by fetching its own page again. Both build their HTML
 * with the same page function and odds format.
 */
import type { Licence } from '../licences.ts';
import { roundToCents } from '../money.ts';
import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { inEnglish } from '../texts/names-in-english.ts';
import { webPage } from '../web-page.ts';
import { customerOfToken } from './bets.ts';
import { otherSite } from './provider.ts';
import { requiresLogin } from './requires-login.ts';

/** Feature flags with the addresses of the widgets. */
export const widgetAddresses = (origin: string) => ({
  playerPropsUrl: `${otherSite(origin)}/widgets/player-props`,
  playerPropsEventUrl: `${otherSite(origin)}/widgets/player-props?event=`,
  betsenseUrlTemplate: `${otherSite(origin)}/widgets/suggestions?event={0}&language={1}`,
});

/** Odds in the format of the licence's country. */
function formatOdds(odd: number, { country }: Licence): string {
  // Whole odds stay as they are and others get two decimals with a comma: 3 gives "3", 4.5 gives
  // "4,50".
  if (country !== 'MX') return Number.isInteger(odd) ? String(odd) : odd.toFixed(2).replace('.', ',');
  // American odds: below 2, the stake needed to win 100, as a negative number; from 2 up, the
  // profit on a stake of 100. So 1.85 gives "-118" and 3.2 gives "+220".
  return odd < 2 ? String(Math.round(-100 / (odd - 1))) : `+${Math.round(100 * (odd - 1))}`;
}

const styles = `
  body { padding: 4px 0 }
  p:empty { margin: 0 }
  button { display: flex; align-items: center; justify-content: space-between; width: 100%; margin-top: 8px }
  .row { display: flex; gap: 8px; overflow-x: auto; scrollbar-width: none }
  .row button { flex: 1 0 140px; min-height: 100px; flex-direction: column; align-items: start; margin: 0; padding: 8px 12px; font-size: 13px; line-height: 1.3; text-align: start }
  .row span { display: -webkit-box; overflow: hidden; -webkit-box-orient: vertical; -webkit-line-clamp: 3 }
  .row b { font-size: 15px }`;

/**
 * The given script runs after the definitions of status and send and can use both. The status
 * paragraph stays empty, and without margin, until a message is shown.
 */
const page = (title: string, buttons: string, script: string) =>
  webPage(
    title,
    `<h1>${title}</h1>${buttons}<p role="status"></p>
<script type="module">
  const status = text => { document.querySelector('[role=status]').textContent = text };
  const send = message => parent.postMessage(message, '*');
  ${script}
</script>`,
    styles,
  );

/**
 * The position in this list identifies a bet: the page sends it as data-bet and placeBet looks it
 * up here. Reordering the list changes what pages that are already open will bet on.
 */
const playerBets = [
  ['Más de 1,5 remates a puerta', 1.85],
  ['Marca en la primera parte', 4.5],
  ['Recibe una tarjeta', 3.2],
] as const;
const stake = 2;

/**
 * A widget for bets on players. It places the bets itself, for the customer whose token it requests from the
 * application.
 */
function playerProps({ query, world }: Call): Reply {
  const inEvent = Boolean(query.event);
  // A response with this id only stores the login. One with another id also places the bet that
  // was clicked before, if there is one.
  const answer = inEvent ? 'ds::widgets::login' : 'ds::login';
  const buttons = playerBets.map(
    ([name, odd], index) =>
      `<button data-bet="${index}"><span>${name}</span><b>${formatOdds(odd, world.licence)}</b></button>`,
  );
  // The listeners are added before "ds::ready" is sent, so that no answer is missed. The check
  // against undefined matters because 0 is the index of the first bet. A click before the login
  // has arrived keeps the selection and asks for the login.
  return page(
    'Apuestas de jugadores',
    buttons.join(''),
    `
  let login, selected;
  const event = (id, data) => send(['event', id, '', data]);
  async function placeBet() {
    const answer = await fetch('/widgets/player-props/bet', { method: 'POST', body: JSON.stringify({ token: login.password, bet: selected }) });
    const { success, message } = await answer.json();
    status(message);
    if (success) event('ds::bet::placed');
  }
  addEventListener('message', ({ source, data }) => {
    if (source !== parent || data?.[0] !== 'response') return;
    login = data[3];
    if (data[1] !== '${answer}' && selected !== undefined) placeBet();
  });
  addEventListener('click', ({ target }) => {
    const button = target.closest('[data-bet]');
    if (!button) return;
    selected = Number(button.dataset.bet);
    if (login) placeBet(); else event('ds::login');
  });
  event('ds::ready');
  ${inEvent ? "event('ds::widgets::height', document.documentElement.scrollHeight);" : ''}`,
  );
}

function placeBet({ world, body }: Call) {
  const { token, bet } = body as { token: string; bet: number };
  const customer = customerOfToken(world, token);
  const selected = playerBets.at(bet);
  // The stake is fixed on the server, in units of the licence; the request only chooses the bet.
  const amount = stake * world.licence.unit;
  // Both refusals return before anything is changed, so a refused bet leaves the balance and the
  // list untouched.
  if (!customer || !selected) return { success: false, message: 'Entra de nuevo para apostar.' };
  if (customer.balance < amount) return { success: false, message: 'No tienes saldo suficiente.' };
  customer.balance = roundToCents(customer.balance - amount);
  // New bets go to the front, so the list runs from newest to oldest. With a unit of 1, the first
  // bet stores a stake of 2 and winnings of 3.7, stake included.
  customer.playerBets.unshift({
    time: world.now(),
    stake: amount,
    winnings: roundToCents(amount * selected[1]),
  });
  return { success: true, message: `Apuesta aceptada: ${selected[0]}.` };
}

/** A widget with other markets of the event that the customer looks at. */
function suggestions({ world, query }: Call): Reply {
  const event = world.offer.event(Number(query.event));
  const isEnglish = query.language === 'en';
  // An unknown event gives an empty list, and so a widget without buttons instead of an error.
  const markets = event ? world.offer.markets(event, world.now()).filter(({ locked }) => !locked) : [];
  // Keeps the first market of each name before cutting to three, so the buttons show different
  // markets. Each offers the first result of its market.
  const buttons = markets
    .filter(({ name }, index) => markets.findIndex((other) => other.name === name) === index)
    .slice(0, 3)
    .map(({ name, results: [{ id, name: result, odd }] }) => [id, `${name}: ${result}`, odd] as const)
    .map(
      ([id, name, odd]) =>
        `<button data-id="${id}"><span>${isEnglish ? inEnglish(name) : name}</span><b>${formatOdds(odd, world.licence)}</b></button>`,
    );
  // The refresh matches buttons by result id. A result that the new page no longer has, for
  // example because its market is locked, gets its button disabled until it returns. New results
  // are not added, and a failed request leaves the old odds in place.
  return page(
    isEnglish ? 'You may also like' : 'También te puede gustar',
    `<div class="row">${buttons.join('')}</div>`,
    `
  addEventListener('click', ({ target }) => {
    const button = target.closest('[data-id]');
    if (button) send({ issue: 'addBetExternal', id: Number(button.dataset.id) });
  });
  // Updates the odds every few seconds.
  setInterval(async () => {
    const reply = await fetch(location.href).catch(() => undefined);
    if (!reply?.ok) return;
    const current = new DOMParser().parseFromString(await reply.text(), 'text/html');
    for (const button of document.querySelectorAll('[data-id]')) {
      const odd = current.querySelector('[data-id="' + button.dataset.id + '"] b');
      button.disabled = !odd;
      if (odd) button.querySelector('b').textContent = odd.textContent;
    }
  }, 5000);
  send({ issue: 'enableBetsenseWidget' });`,
  );
}

/**
 * Sent for each player bet alike, as the records that placeBet writes have no state.
 */
const open = 754310000;

export const widgets: Operations = {
  'GET /widgets/player-props': playerProps,
  'POST /widgets/player-props/bet': placeBet,
  'GET /widgets/suggestions': suggestions,
  'GET /checkreceivemailmvc/Orderform/GetPlayerPropBets': requiresLogin(({ playerBets }) => ({
    bets: playerBets.map(({ time, stake: amount, winnings }) => ({
      CreatedOn: serverDate(time),
      tlv_amount: amount,
      tlv_potentialwin: winnings,
      tlv_ticketstatusEnum: open,
    })),
  })),
};
