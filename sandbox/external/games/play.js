// The page of a game. The address contains the id of the game and, unless it is a demo, the customer's token.
const address = new URLSearchParams(location.search);
const [token, game] = [address.get('token') ?? '', address.get('game') ?? ''];
const isDemo = address.has('demo');
/** The id of the tournament for which the rounds count, if any. */
const tournament = address.get('tournamentId') ?? undefined;
/** False on desktops, where the game opens in a window of its own and can't post messages to the application. */
const isFramed = parent !== self;

const element = (id) => document.getElementById(id);
const wait = (milliseconds) => new Promise((done) => setTimeout(done, milliseconds));
const post = (message) => parent.postMessage(message, '*');

const gameInfo = await (await fetch(`game?${new URLSearchParams({ token, game })}`)).json();
let { balance } = gameInfo;
let stake = gameInfo.stakes[2];
let choice = gameInfo.choices[0]?.id ?? '';

const money = (amount) => {
  const figures = amount.toLocaleString('es', {
    maximumFractionDigits: 2,
    minimumFractionDigits: amount % 1 ? 2 : 0,
  });
  return gameInfo.currency === '€' ? `${figures} €` : `$${figures}`;
};

function show() {
  element('balance').textContent = money(balance);
  element('stake').textContent = money(stake);
  for (const button of element('choices').children)
    button.ariaPressed = String(button.dataset.choice === choice);
}

function showSession(session) {
  if (isDemo) element('session').textContent = 'Partida de prueba: aquí no se juega con dinero.';
  if (!session) return;
  const minutes = Math.ceil(session.left / 60_000);
  const lost = Math.max(0, session.lost);
  element('session').textContent =
    `Quedan ${minutes} min de tu sesión. Gasto: ${money(lost)} de ${money(session.limit)}.`;
  if (session.over) end('Tu sesión ha terminado.');
}

function end(message) {
  element('message').textContent = message;
  element('play').disabled = true;
}

function showReels(reels, lines = []) {
  element('reels').replaceChildren(
    ...reels.map((symbols, reel) => {
      const column = document.createElement('div');
      column.className = 'reel';
      column.innerHTML = symbols.map((symbol) => `<img src="${gameInfo.symbols[symbol]}" alt="">`).join('');
      lines.forEach((line) => column.children[line[reel]].classList.add('won'));
      return column;
    }),
  );
}

async function play() {
  if (stake > balance)
    return void (element('message').textContent = 'No tienes saldo suficiente para esta apuesta.');
  element('play').disabled = true;
  element('message').textContent = '';
  element('reels').classList.add('spins');
  const request = fetch('round', {
    method: 'POST',
    body: JSON.stringify({ token, game, stake, choice, tournament }),
  });
  const [reply] = await Promise.all([
    request.then((response) => response.json()).catch(() => undefined),
    wait(700),
  ]);
  element('reels').classList.remove('spins');
  element('play').disabled = false;
  if (!reply)
    return void (element('message').textContent = 'No hay conexión. Tu apuesta se verá en tu saldo.');
  balance = reply.balance ?? (reply.refused ? balance : balance - stake + reply.win);
  if (reply.reels) showReels(reply.reels, reply.lines);
  const prize = reply.win ? `¡Premio de ${money(reply.win)}!` : reply.reels ? '' : 'Esta vez no.';
  element('message').textContent = reply.refused ?? [reply.result, prize].filter(Boolean).join('. ');
  show();
  showSession(reply.session);
  showPoints(reply.points);
}

function showPoints(points) {
  if (points === undefined) return;
  element('points').hidden = false;
  element('points').textContent =
    `Torneo: ${points.toLocaleString('es', { maximumFractionDigits: 2 })} puntos`;
}

function changeStake(by) {
  stake = gameInfo.stakes[gameInfo.stakes.indexOf(stake) + by] ?? stake;
  show();
}

document.title = gameInfo.name;
document.querySelector('h1').textContent = gameInfo.name;
document.body.style.setProperty('--from', gameInfo.colours[0]);
document.body.style.setProperty('--to', gameInfo.colours[1]);
element('picture').src = gameInfo.picture;
// The button is hidden for the mini roulette, which has no cashier. Only its address has no device type.
element('cashier').hidden = isDemo || !isFramed || !address.has('deviceType');
// For games of some providers, the application shows the exit button itself.
if (isFramed && !gameInfo.hasExit) element('exit').style.visibility = 'hidden';
if (gameInfo.symbols.length) {
  document.body.classList.add('slot');
  element('reels').hidden = false;
  showReels([
    [0, 5, 2],
    [3, 5, 1],
    [4, 5, 0],
  ]);
}
element('choices').append(
  ...gameInfo.choices.map(({ id, name }) => {
    const button = Object.assign(document.createElement('button'), { type: 'button', textContent: name });
    button.dataset.choice = id;
    button.onclick = () => {
      choice = id;
      show();
    };
    return button;
  }),
);
element('less').onclick = () => changeStake(-1);
element('more').onclick = () => changeStake(1);
element('play').onclick = play;
element('cashier').onclick = () => post('cashGame');
element('exit').onclick = () => (isFramed ? post('closeGame') : close());
show();
showSession(gameInfo.session);
showPoints(gameInfo.points);
// The page is inert until now, so that no click is lost before the handlers are attached.
document.body.inert = false;
