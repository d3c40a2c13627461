/*
 * Serves the casino's bonus lists, the embedded pages that show them, and the requests that
 * accept, decline or redeem them. The customer's list of bonuses is the shared state: handlers add
 * a bonus or change its StateKey, and later requests filter by that key. Flags and codes on the
 * customer tell whether a bonus can still be claimed, and they are cleared when it is. A deposit
 * bonus starts as waiting, is shown on the embedded page and gets its final answer through
 * AnswerBonus.
 */
import { bonusStates, newBonus } from '../casino/bonuses.ts';
import type { CasinoBonus } from '../casino/bonuses.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';
import { requiresLogin } from './requires-login.ts';

const { offered, accepted, active, waiting, declined } = bonusStates;
/**
 * The states that count as available, both in the number on the home page and in the list. Waiting
 * and declined bonuses are left out.
 */
const usable = [offered, accepted, active];

/**
 * Keeps only the digits of the date, which are milliseconds: '/Date(86400000)/' becomes 86400000,
 * which is '2 de enero' in UTC. No time zone is given, so the one of the machine applies.
 */
const dayOf = (date: string) =>
  new Date(Number(date.replace(/\D/g, ''))).toLocaleDateString('es', { day: 'numeric', month: 'long' });

const styles = `
  body { padding: 0 }
  main { display: flex; flex-direction: column; box-sizing: border-box; min-height: 100vh; max-width: none; padding: 20px; border-radius: 8px; background: linear-gradient(120deg, #143d2b, #0b6b46); color: #fff }
  main h1 { font-size: 20px }
  p { margin: 0 0 6px }
  small { margin-top: auto; font-size: 13px; opacity: .85 }
  nav { display: flex; gap: 12px; margin-top: 24px }
  nav button { flex: 1; color: #1b1f24 }
  .main { border-color: #ffd23f; background: #ffd23f; font-weight: 650 }`;

/** Additional styles for the page on which the customer accepts or declines a bonus. */
const standaloneStyles =
  'main { min-height: 260px; max-width: 560px; margin: 16px auto } body { padding: 0 16px }';

const describe = ({ MarketingName, terms, ExpirationDate }: CasinoBonus) =>
  `<h1>${MarketingName}</h1><p>${terms}</p><small>Hasta el ${dayOf(ExpirationDate)}</small>`;

/**
 * Ids in a query are text, so the number is converted before the comparison. A missing id becomes
 * an empty string and finds nothing.
 */
const bonusOf = ({ casinoBonuses }: Customer, id = '') =>
  casinoBonuses.find(({ BonusId }) => String(BonusId) === id);
/**
 * New bonuses are added at the end of the list, so the first match is the oldest.
 */
const waitingBonus = ({ casinoBonuses }: Customer) =>
  casinoBonuses.find(({ StateKey }) => StateKey === waiting);

/** The embedded page on which the customer accepts or declines his oldest waiting bonus. */
const acceptDecline = requiresLogin((customer) => {
  const bonus = waitingBonus(customer);
  const question = bonus
    ? `${describe(bonus)}<nav><button value="declined">Rechazar</button><button class="main" value="accepted">Aceptar</button></nav>`
    : '';
  // The script ignores clicks on anything without a value, so only the two buttons answer. It
  // waits for AnswerBonus before it informs the parent page, so that the new state is already
  // stored when the parent reacts. With no waiting bonus the code is empty, and the parent
  // receives a reason at once.
  return webPage(
    'Tus bonos',
    `<main>${question}</main>
<script type="module">
  const bonusInstanceCode = '${bonus?.BonusInstanceCode ?? ''}';
  if (!bonusInstanceCode) parent.postMessage({ reason: 'No hay bonos pendientes' }, '*');
  addEventListener('click', async ({ target: { value: whatHappened } }) => {
    if (!whatHappened) return;
    await fetch('AnswerBonus', { method: 'POST', body: JSON.stringify({ bonusInstanceCode, whatHappened }) });
    parent.postMessage({ whatHappened, bonusInstanceCode }, '*');
  });
</script>`,
    styles + standaloneStyles,
  );
});

const answerBonus = requiresLogin(({ casinoBonuses }, { body }) => {
  const { bonusInstanceCode, whatHappened } = body as Record<string, string>;
  const bonus = casinoBonuses.find(({ BonusInstanceCode }) => BonusInstanceCode === bonusInstanceCode);
  // Any answer other than 'accepted' declines the bonus. An unknown code changes nothing.
  if (bonus) bonus.StateKey = whatHappened === 'accepted' ? accepted : declined;
});

const depositBonus = requiresLogin((customer, { world }) => {
  if (!customer.depositBonus) return [];
  // Lowered before the bonus is added, so one deposit brings one bonus and the next request gets
  // an empty list.
  customer.depositBonus = false;
  const own = { StateKey: waiting, TriggerType: 2, terms: 'Por tu último depósito.' };
  // Counts on from the length of the list: a customer with two bonuses gets 102, and the new entry
  // raises the next number.
  const BonusId = 100 + customer.casinoBonuses.length;
  const bonus = newBonus({ ...own, BonusId, BonusName: 'Bono por tu depósito' }, world.now());
  customer.casinoBonuses.push(bonus);
  return [bonus];
});

/** The lowest and the highest first deposit that brings a bonus in Mexico. */
const [minDeposit, maxDeposit] = [100, 1000];

const redeemDeposit = requiresLogin((customer, { query, world }) => {
  // The results are 3 without a code, 1 for too small a deposit, 2 for too large a one, and 0 for
  // success.
  if (!customer.firstDepositCode) return { Result: 3 };
  const deposit = customer.movements.find(({ id }) => id === query.transactionCode);
  // An amount in the request takes precedence over the one of the movement. With neither, it is 0
  // and counts as too small.
  const amount = Number(query.amount) || deposit?.amount || 0;
  if (amount < minDeposit) return { Result: 1 };
  // Both limits are themselves allowed: 1000 passes, while 1500 gives result 2 together with the
  // maximum. The refusals come before the code is cleared, so the customer keeps it and can try
  // again.
  if (amount > maxDeposit) return { Result: 2, Amount: maxDeposit };
  customer.firstDepositCode = '';
  const own = { BonusId: 200, BonusName: 'Bono de primer depósito', terms: `$${amount} para el casino.` };
  customer.casinoBonuses.push(newBonus(own, world.now()));
  return { Result: 0 };
});

const answerSignUp = (accepts: boolean) =>
  requiresLogin((customer, { world }: Call) => {
    if (!customer.signUpBonus) return { Result: 3 };
    // Cleared for both answers, so a declined offer cannot be accepted later.
    customer.signUpBonus = false;
    const own = { BonusId: 300, BonusName: 'Bono de bienvenida', TriggerType: 1 };
    if (accepts) customer.casinoBonuses.push(newBonus(own, world.now()));
    return { Result: 0 };
  });

const bonuses = requiresLogin(({ casinoBonuses }) => casinoBonuses);
const done = () => ({ success: true });

/**
 * The names lack the common prefix, which the export adds by replacing the first space: 'GET
 * /home/GetMBonuses' becomes 'GET /tvexonlinecasinobonuses/home/GetMBonuses'.
 */
const operations: Operations = {
  'GET /home/GetMBonuses': requiresLogin(
    ({ casinoBonuses }) => casinoBonuses.filter(({ StateKey }) => usable.includes(StateKey)).length,
  ),
  'GET /home/NotifyBalanceChange': () => undefined,
  'GET /bonusdetailiframe': requiresLogin((customer, { query }) => {
    // An unknown id gives undefined instead of a page.
    const bonus = bonusOf(customer, query.bonusId);
    return bonus && webPage(bonus.BonusName, `<main>${describe(bonus)}</main>`, styles);
  }),

  'POST /playtech/SignInUser': done,
  'GET /playtech/SearchPlayerBonuses': bonuses,
  'GET /playtech/SearchAvailableBonuses': requiresLogin(({ casinoBonuses }) =>
    casinoBonuses.filter(({ StateKey }) => usable.includes(StateKey)),
  ),
  'GET /playtech/TriggerDepositBonus': depositBonus,
  'GET /playtech/cancelSportBonusIfNeeded': () => ({ ProcessDescription: 'No sport bonus' }),
  'GET /playtech/BonusAcceptDecline': acceptDecline,
  'POST /playtech/AnswerBonus': answerBonus,

  'POST /iforium/SignInUser': done,
  'POST /iforium/StorePromosFromCookie': () => 'Handled',
  'GET /iforium/SearchPlayerBonuses': bonuses,
  'GET /iforium/GetUserActiveSubPromo': requiresLogin(({ signUpBonus }) => signUpBonus || undefined),
  'GET /iforium/DeclineSubPromo': answerSignUp(false),
  'GET /iforium/RedeemSignUpPromotion': answerSignUp(true),
  'GET /iforium/GetUserActiveFdbPromo': requiresLogin(
    ({ firstDepositCode }) => firstDepositCode || undefined,
  ),
  'GET /iforium/RedeemDepositPromotion': redeemDeposit,
};

/** Operations and pages of the server that connects to the casino's bonus platforms. */
export const casinoBonuses: Operations = Object.fromEntries(
  Object.entries(operations).map(([name, operation]) => [
    name.replace(' ', ' /tvexonlinecasinobonuses'),
    operation,
  ]),
);
