// The page of a game. Its address names the game and, unless it is a demo, the customer by a token.
const address = new URLSearchParams(location.search);
const [token, game] = [address.get('token') ?? '', address.get('game') ?? ''];
const isDemo = address.has('demo');
/** Whoever plays for a tournament scores with every round. */
const tournament = address.get('tournamentId') ?? undefined;
/** On desktops the game has a window of its own, and nobody to talk to. */
const isFramed = parent !== self;

const part = (id) => document.getElementById(id);
const wait = (milliseconds) => new Promise((done) => setTimeout(done, milliseconds));
const tell = (message) => parent.postMessage(message, '*');

const facts = await (await fetch(`game?${new URLSearchParams({ token, game })}`)).json();
let { balance } = facts;
let stake = facts.stakes[2];
let choice = facts.choices[0]?.id ?? '';

const money = (amount) => {
  const figures = amount.toLocaleString('es', {
    maximumFractionDigits: 2,
    minimumFractionDigits: amount % 1 ? 2 : 0,
  });
  return facts.currency === '€' ? `${figures} €` : `$${figures}`;
};

function show() {
  part('balance').textContent = money(balance);
  part('stake').textContent = money(stake);
  for (const button of part('choices').children)
    button.ariaPressed = String(button.dataset.choice === choice);
}

function showSession(session) {
  if (isDemo) part('session').textContent = 'Partida de prueba: aquí no se juega con dinero.';
  if (!session) return;
  const minutes = Math.ceil(session.left / 60_000);
  const lost = Math.max(0, session.lost);
  part('session').textContent =
    `Quedan ${minutes} min de tu sesión. Gasto: ${money(lost)} de ${money(session.limit)}.`;
  if (session.over) end('Tu sesión ha terminado.');
}

function end(message) {
  part('message').textContent = message;
  part('play').disabled = true;
}

function showReels(reels, lines = []) {
  part('reels').replaceChildren(
    ...reels.map((symbols, reel) => {
      const column = document.createElement('div');
      column.className = 'reel';
      column.innerHTML = symbols.map((symbol) => `<img src="${facts.symbols[symbol]}" alt="">`).join('');
      lines.forEach((line) => column.children[line[reel]].classList.add('won'));
      return column;
    }),
  );
}

async function play() {
  if (stake > balance)
    return void (part('message').textContent = 'No tienes saldo suficiente para esta apuesta.');
  part('play').disabled = true;
  part('message').textContent = '';
  part('reels').classList.add('spins');
  const request = fetch('round', {
    method: 'POST',
    body: JSON.stringify({ token, game, stake, choice, tournament }),
  });
  const [answer] = await Promise.all([
    request.then((reply) => reply.json()).catch(() => undefined),
    wait(700),
  ]);
  part('reels').classList.remove('spins');
  part('play').disabled = false;
  if (!answer) return void (part('message').textContent = 'No hay conexión. Tu apuesta se verá en tu saldo.');
  balance = answer.balance ?? (answer.refused ? balance : balance - stake + answer.win);
  if (answer.reels) showReels(answer.reels, answer.lines);
  const prize = answer.win ? `¡Premio de ${money(answer.win)}!` : answer.reels ? '' : 'Esta vez no.';
  part('message').textContent = answer.refused ?? [answer.result, prize].filter(Boolean).join('. ');
  show();
  showSession(answer.session);
  showPoints(answer.points);
}

function showPoints(points) {
  if (points === undefined) return;
  part('points').hidden = false;
  part('points').textContent = `Torneo: ${points.toLocaleString('es', { maximumFractionDigits: 2 })} puntos`;
}

function changeStake(by) {
  stake = facts.stakes[facts.stakes.indexOf(stake) + by] ?? stake;
  show();
}

document.title = facts.name;
document.querySelector('h1').textContent = facts.name;
document.body.style.setProperty('--from', facts.colours[0]);
document.body.style.setProperty('--to', facts.colours[1]);
part('picture').src = facts.picture;
// The small roulette has no cashier beside it; only its address leaves the device out.
part('cashier').hidden = isDemo || !isFramed || !address.has('deviceType');
// Some providers leave the way out to the page around the game.
if (isFramed && !facts.hasExit) part('exit').style.visibility = 'hidden';
if (facts.symbols.length) {
  document.body.classList.add('slot');
  part('reels').hidden = false;
  showReels([
    [0, 5, 2],
    [3, 5, 1],
    [4, 5, 0],
  ]);
}
part('choices').append(
  ...facts.choices.map(({ id, name }) => {
    const button = Object.assign(document.createElement('button'), { type: 'button', textContent: name });
    button.dataset.choice = id;
    button.onclick = () => {
      choice = id;
      show();
    };
    return button;
  }),
);
part('less').onclick = () => changeStake(-1);
part('more').onclick = () => changeStake(1);
part('play').onclick = play;
part('cashier').onclick = () => tell('cashGame');
part('exit').onclick = () => (isFramed ? tell('closeGame') : close());
show();
showSession(facts.session);
showPoints(facts.points);
// No press is lost before it can be answered.
document.body.inert = false;
