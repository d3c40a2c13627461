/*
 * Supplies the game page with a game's appearance and plays its rounds. A token links the page to
 * a customer: without one the game runs on demo money and nothing is recorded, and with one that
 * no longer matches, the page is told that the session is over. Both operations end with
 * playerState, so the page gets balance, points and session in the same form after loading and
 * after each round.
 */
import { gameOf, pictureName } from '../casino/games.ts';
import { choicesOf, playRound } from '../casino/rounds.ts';
import { isOver, lossOf, needsSession, openSession, refusal, settleRound } from '../casino/sessions.ts';
import { themes } from '../casino/themes.ts';
import { pointsOf, scoreRound, tournamentOf } from '../casino/tournaments.ts';
import type { Customer } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';

const demoMoney = 1000;

/**
 * Stands in for playerState when the token has no customer, with the session marked as over.
 */
const sessionEnded = { balance: 0, session: { left: 0, lost: 0, limit: 0, over: true } };

/** The customer's balance, tournament points and session, for the page of a game. */
function playerState(customer: Customer | undefined, { world }: Call, game: string, tournament?: string) {
  if (!customer) return {};
  const now = world.now();
  // Games that need no session get none in the reply, even if the customer has a slot session
  // open.
  const session = needsSession(game) ? openSession(customer) : undefined;
  // The time left stops at 0: with a limit of 60,000 ms and 75,000 ms played, it is 0 and not
  // -15,000.
  return {
    balance: customer.balance,
    points: tournament && pointsOf(customer, tournamentOf(tournament)),
    session: session && {
      left: Math.max(0, session.timeLimit - (now - session.startedAt)),
      lost: lossOf(session),
      limit: session.amountLimit,
      over: isOver(session, now),
    },
  };
}

/** The operations that the game page (`external/games/play.html`) calls. */
export const gamePage: Operations = {
  'GET /games/game': (call) => {
    const { query, world } = call;
    const game = gameOf(query.game ?? '');
    if (!game) return undefined;
    const customer = world.sessions.byGameToken(query.token ?? '');
    const { unit, code } = world.licence;
    const choices = choicesOf(game);
    // The balance is demo money unless the last entry replaces it, so that entry must stay at the
    // end. Reel pictures are sent only for games without choices.
    return {
      name: game.name,
      hasExit: !['HAB', 'MGS', 'EVG'].includes(game.provider.prefix),
      picture: `/lobby_tiles/${pictureName(game)}_Rectangle.svg`,
      colours: themes[game.theme].sky,
      symbols: choices.length
        ? []
        : [0, 1, 2, 3, 4, 5].map((index) => `/lobby_tiles/reel_${game.number}_${index}.svg`),
      choices,
      stakes: [0.2, 0.5, 1, 2, 5, 10].map((stake) => stake * unit),
      currency: code <= 3 ? '€' : '$',
      balance: demoMoney * unit,
      ...(query.token && !customer
        ? sessionEnded
        : playerState(customer, call, query.game!, query.tournamentId)),
    };
  },
  'POST /games/round': (call) => {
    const { world, body } = call;
    const { token, game, stake, choice, tournament } = body as Record<'token' | 'game' | 'choice', string> & {
      stake: number;
      tournament?: string;
    };
    const customer = world.sessions.byGameToken(token);
    if (token && !customer) return { refused: 'Tu sesión ha terminado.', ...sessionEnded };
    // The check comes before the round is played, so a refused stake changes nothing; the reply
    // still carries the current state.
    const refused = customer && refusal(customer, game, stake, world.now());
    if (refused) return { refused, ...playerState(customer, call, game, tournament) };
    const round = playRound(game, choice);
    // An undefined round ends the call before any money is settled.
    if (!round) return undefined;
    // Rounds to hundredths: a stake of 0.5 with a payout of 1.25 gives 0.625, which becomes 0.63.
    const win = Math.round(stake * round.payout * 100) / 100;
    // Settling comes before the reply is built, so that playerState reads the customer after this
    // round.
    if (customer) settleRound(customer, game, stake, win);
    if (customer && tournament) scoreRound(customer, tournament, game, round.payout, world.now());
    return { ...round, win, ...playerState(customer, call, game, tournament) };
  },
};
