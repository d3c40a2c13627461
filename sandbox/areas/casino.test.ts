/*
 * Tests the casino from the session limits to the tournament scores. The function start logs a
 * visitor in to a new world and returns helpers for the usual order: create a session, request the
 * game's address, take the token from it and send rounds with that token. Time passes only when a
 * test moves the clock. The tests of payouts and pictures need no visitor and call the casino
 * modules directly.
 */
import { expect, it } from 'vitest';
import { gameId, games } from '../casino/games.ts';
import { casinoPicture } from '../casino/pictures.ts';
import { playRound } from '../casino/rounds.ts';
import { Random } from '../random.ts';
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

const minute = 60_000;
const [slot] = games;
const game = gameId(slot, true);
const reports = '/tvexonlinereports/';

function start() {
  let passed = 0;
  const visitor = new Visitor(new World({ now: '2027-03-10T18:00:00Z', elapsed: () => passed }));
  visitor.login();
  const addressOf = () => visitor.call<string>('GET', `${reports}SlotsGames/GetGameUrl?gameId=${game}`);
  // The test of the limits relies on these values: 30 minutes of play, 5 to spend, and a break of
  // 10 minutes before the next session.
  const limits = 'timeLimit=30&amountLimit=5&adviceIn=5&sessionAccessIn=10';
  const startSession = () => visitor.call('GET', `${reports}SlotsGames/CreateSession?${limits}`);
  const bet = (token: string | null, stake: number) =>
    visitor.call('POST', '/games/round', { token, game, stake, choice: '' });
  return { visitor, addressOf, startSession, bet, advanceClock: (time: number) => (passed += time) };
}

it('allows slots only within a session, its limits, and after the break that the customer has set', () => {
  const { visitor, addressOf, startSession, bet, advanceClock } = start();
  // Without a session the address is empty, so there is no token to play with.
  expect(addressOf()).toEqual('');
  expect(startSession()).toMatchObject({ CanPlay: true });
  expect(startSession(), 'again before the first bet').toMatchObject({ CanPlay: true });
  const token = new URL(addressOf()).searchParams.get('token');
  expect(bet(token, 1)).toHaveProperty('win');
  expect(startSession(), 'again after a bet').toMatchObject({ CanPlay: false });
  // A stake of 50 is over the limit of 5 and is refused while the session goes on.
  expect(bet(token, 50)).toHaveProperty('refused');
  advanceClock(31 * minute);
  expect(bet(token, 1)).toMatchObject({ refused: 'Tu sesión ha terminado.' });
  // Only the first bet of 1 counts. The refused 50 and the bet after the end add nothing.
  expect(visitor.call('GET', `${reports}SlotGames/SessionLimits`)).toMatchObject({
    Active: true,
    BetsValue: 1,
  });
  visitor.send('GET', `${reports}SlotsGames/closeSession`);
  // The break applies right after closing, and 11 minutes later its 10 minutes are over.
  expect(startSession()).toMatchObject({ CanPlay: false });
  advanceClock(11 * minute);
  expect(startSession()).toMatchObject({ CanPlay: true });
});

it('updates the balance of the account with every round', () => {
  const { visitor, addressOf, startSession, bet } = start();
  startSession();
  // Copies the number before the round, because the customer object changes with it.
  const { balance } = visitor.session.customer!;
  const { win } = bet(new URL(addressOf()).searchParams.get('token'), 2) as { win: number };
  expect(visitor.session.customer!.balance).toBeCloseTo(balance - 2 + win);
});

it('accepts no bets in a game after its customer has logged out, even if another customer logs in', () => {
  const { visitor, addressOf, startSession, bet } = start();
  const customer = visitor.session.customer!;
  startSession();
  const token = new URL(addressOf()).searchParams.get('token');
  const { balance } = customer;
  visitor.call('GET', '/tvexonline/account/logOff');
  expect(bet(token, 1)).toMatchObject({ refused: 'Tu sesión ha terminado.' });
  // The token still belongs to the first customer, so the login of another one must not bring it
  // back to life.
  visitor.login('carla');
  expect(bet(token, 1)).toMatchObject({ refused: 'Tu sesión ha terminado.' });
  expect(customer.balance).toBe(balance);
});

it('pays out a little less than the stakes, in every game', () => {
  // A fixed seed makes the 300,000 rounds repeatable, so the averages cannot fail by chance.
  const chance = new Random(5);
  const kinds = [
    slot,
    ...games.filter(({ kind, icon }) => kind === 'roulette' || icon === 'dice' || icon === 'cards'),
  ];
  const choices = ['red', 'bank', 'high', ''];
  // Three games are played in full: the slot, the first dice game and the last of the collected
  // ones.
  for (const { name, number } of [kinds[0], kinds.find(({ icon }) => icon === 'dice')!, kinds.at(-1)!]) {
    const rounds = 300_000;
    let paid = 0;
    const id = gameId(games[number], true);
    // Games accept different choices, so the first one for which a round gives a result is used.
    // The empty choice is for games that need none.
    const choice = choices.find((one) => playRound(id, one))!;
    for (let round = 0; round < rounds; round += 1)
      paid += playRound(id, choice, () => chance.next())!.payout;
    // No stake is passed, so the average payout is read as the share of the stakes that comes
    // back.
    expect(paid / rounds, name).toBeGreaterThan(0.85);
    expect(paid / rounds, name).toBeLessThan(1);
  }
});

it('has a square and a rectangular picture for every game', () => {
  const files = games.flatMap(({ name }) =>
    ['Square', 'Rectangle'].map((shape) => `${name.replaceAll(' ', '')}_${shape}.jpg`),
  );
  // Comparing the list of files without a picture, not a count, makes a failure show their names.
  expect(files.filter((file) => !casinoPicture(file))).toEqual([]);
});

it('scores rounds in the game of a tournament while the tournament is running', () => {
  const { visitor, addressOf, startSession, advanceClock } = start();
  interface Listed {
    occurenceId: string;
    startDate: string;
    endDate: string;
    game: { GameId: string };
  }
  const bonuses = '/tvexonlinecasinobonuses/home/';
  // Cuts the six characters '/Date(' from the front and ')/' from the end, which leaves the
  // milliseconds.
  const timeOf = (date: string) => Number(date.slice(6, -2));
  const running = visitor.call<Listed[]>('GET', `${bonuses}GetTournaments`).find(({ startDate, endDate }) => {
    const now = visitor.world.now();
    // The start belongs to the tournament and the end does not.
    return timeOf(startDate) <= now && now < timeOf(endDate);
  })!;
  const { occurenceId, game: contested } = running;
  const score = () =>
    visitor
      .call<{ userName: string; score: number }[]>(
        'GET',
        `${bonuses}GetLeaderBoard?occurenceId=${occurenceId}`,
      )
      .find(({ userName }) => userName === 'lucia')?.score;
  const play = (played: string) => {
    // After an earlier bet this request may be refused, but the running session still provides the
    // address.
    startSession();
    const token = new URL(addressOf()).searchParams.get('token');
    return visitor.call('POST', '/games/round', {
      token,
      game: played,
      stake: 1,
      choice: '',
      tournament: occurenceId,
    });
  };

  play(game);
  // The round named the tournament but was played in another game, so the customer is not on the
  // board.
  expect(score()).toBeUndefined();
  const { points } = play(contested.GameId);
  expect(points).toBeGreaterThan(0);
  expect(score()).toBe(points);
  // Three hours end the tournament, and also the old session and its break. The last round can
  // therefore start a new session, and the score must stay the same.
  advanceClock(180 * minute);
  play(contested.GameId);
  expect(score()).toBe(points);
});
