/*
 * Answers the casino requests: lobby lists, jackpots, slot sessions and the addresses of games.
 * The handlers share no state of their own; they read and change the customer's record, where
 * gameSessions, tableSession and playsMiniGame tell what is being played. For a slot the order
 * matters: CreateSession has to begin a session before GetGameUrl gives an address. SessionLimits
 * then reports on it, closeSession ends it, and SlotGameHistory lists it once it has an end. Table
 * games need no such step, because asking for their address is what starts their record.
 */
import { gameId, gameOf, games, miniRoulette } from '../casino/games.ts';
import { limitsOf, openTables, playersAt } from '../casino/live-tables.ts';
import { catalogue, jackpotOf, lobbyEntries } from '../casino/lobby.ts';
import {
  beginSession,
  betsOf,
  closeSession,
  isOver,
  isRestricted,
  lossOf,
  openSession,
  totalsByGame,
  winsOf,
} from '../casino/sessions.ts';
import type { Customer } from '../customers.ts';
import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { gameTokenOf } from '../sessions.ts';
import { otherSite } from './provider.ts';
import { requiresLogin } from './requires-login.ts';

const hour = 3_600_000;

/**
 * Only the exact text 'true' counts; 'True', '1' and a missing parameter are all false.
 */
const isTrue = (text: string | undefined) => text === 'true';

function layout({ query, session }: Call) {
  // Three cases: without onlyPt no kind is chosen, onlyPt=true chooses the tables, and any other
  // value chooses the slots.
  const only = query.onlyPt === undefined ? undefined : isTrue(query.onlyPt) ? 'tables' : 'slots';
  return lobbyEntries({
    mobile: isTrue(query.mobile),
    only,
    played: session.customer?.playedGames ?? [],
  });
}

/** Whether a game may start. Slots need a session with limits. No other session may be open. */
function checkSession(customer: Customer, { query, world }: Call) {
  const now = world.now();
  const session = openSession(customer);
  const answer = {
    SessionType: 'Slots',
    CanPlay: false,
    Less60: false,
    DailyLimit: false,
    AutoExclusion: false,
  };
  // An open session that has run past its limits does not count, so the code falls through to the
  // checks below.
  if (session && !isOver(session, now)) return { ...answer, CanPlay: true, Reason: 'OK' };
  const { endedAt } = customer.gameSessions.at(-1) ?? {};
  // These marks are set by gameAddress when it hands out an address. The mini game is tested
  // first, so it wins when both marks are set.
  if (customer.playsMiniGame) return { ...answer, SessionType: 'Mini Casino', CanPlay: true, Reason: 'OK' };
  if (customer.tableSession) return { ...answer, SessionType: 'Casino', CanPlay: true, Reason: 'OK' };
  // Without the end of a last session there is no time to measure from, so the reply keeps CanPlay
  // false and gives no cause.
  if (isTrue(query.isCasinoGame) || endedAt === undefined) return { ...answer, Reason: 'OK' };
  // CanPlay stays false here, and the flags say why. A session that ended 40 minutes ago gives
  // 2,400,000 < 3,600,000, so Less60 is true; after exactly one hour it is false.
  return {
    ...answer,
    Less60: now - endedAt < hour,
    AutoExclusion: isRestricted(customer, now),
    Reason: 'OK',
  };
}

function sessionLimits(customer: Customer, { world }: Call) {
  const session = openSession(customer);
  const { tableSession } = customer;
  // An open slot session takes precedence over a table session. The empty list of rounds lets the
  // sums below run when there is neither, in which case SessionType is 'Slots' and Active is
  // false.
  const played = session ?? tableSession ?? { rounds: [] };
  const figures = {
    SessionType: session || !tableSession ? 'Slots' : 'Casino',
    Active: Boolean(session ?? tableSession),
    BetsValue: betsOf(played),
    WinsValue: winsOf(played),
    SessionBalanceValue: -lossOf(played),
  };
  // Table sessions carry no limits, so the fields below exist only for slots.
  if (!session) return figures;
  // Times are kept in milliseconds and sent in seconds: 95,500 ms of play becomes 95. The reminder
  // interval is sent as it is stored.
  return {
    ...figures,
    AmountUserLimit: session.amountLimit,
    TimePlaying: Math.floor((world.now() - session.startedAt) / 1000),
    TimePlayingLimit: session.timeLimit / 1000,
    AdviceIn: session.reminderInterval,
  };
}

/** The finished sessions of the last days, the latest first. */
function history({ gameSessions }: Customer, { query, world }: Call) {
  // With daysBefore=7 the range is 7 × 24 × 3,600,000 = 604,800,000 ms. A missing value gives NaN,
  // which no end time exceeds, so the list is empty.
  const since = world.now() - Number(query.daysBefore) * 24 * hour;
  // The default of 0 drops sessions that have not ended, which is why endedAt can be used without
  // a check further down.
  return gameSessions
    .filter(({ endedAt = 0 }) => endedAt > since)
    .toReversed()
    .map((session) => ({
      InitDate: serverDate(session.startedAt),
      EndDate: serverDate(session.endedAt!),
      InitBalance: session.initialBalance,
      EndBalance: session.finalBalance,
      SessionBalance: -lossOf(session),
      GamesPlayed: totalsByGame(session).map(({ bet: Bets, win: Wins }) => ({ Bets, Wins })),
    }));
}

/** The address of a game for the customer; empty for a slot without a session. */
const gameAddress = (needsSession: boolean) =>
  requiresLogin((customer, { query, world, origin, session }) => {
    const gameSession = openSession(customer);
    const open = gameSession && !isOver(gameSession, world.now());
    // This return comes before the customer is changed, so an unknown game or a refused slot
    // leaves no mark behind.
    if (!gameOf(query.gameId) || (needsSession && !open)) return '';
    // Each new address of a table game replaces the table session, so its rounds start again from
    // none. A slot leaves both marks as they are.
    if (gameOf(query.gameId) === miniRoulette) customer.playsMiniGame = true;
    else if (!needsSession) customer.tableSession = { rounds: [] };
    // The token lets the game page find the customer again without the session cookie: its
    // operations look the customer up by this value.
    return `${otherSite(origin)}/games/play.html?token=${gameTokenOf(session)}&game=${query.gameId}`;
  });

/** The limits and player numbers of the live tables, for a lobby that opens. */
const liveTables = ({ query, world }: Call) => ({
  roulettes: openTables.map((table) => {
    const [minLimit, maxLimit] = limitsOf(table, world.licence.unit);
    const tolvanGameId = gameId(table, isTrue(query.mobile));
    return { tolvanGameId, minLimit, maxLimit, playersInTable: playersAt(table, world.now()) };
  }),
});

export const casino: Operations = {
  'POST /casinohub/negotiate': () => ({
    negotiateVersion: 1,
    connectionId: 'visitor',
    connectionToken: 'visitor',
    availableTransports: [{ transport: 'WebSockets', transferFormats: ['Text'] }],
  }),
  'GET /LiveGameData/games/initialstatus': liveTables,
  'GET /tvexonlinereports/SlotGames/GetGamesByGroupId': layout,
  'GET /tvexonlinereports/SlotsGames/GetSlotsGames': ({ origin, world }) =>
    catalogue('slots', otherSite(origin), world.licence.unit, world.now()),
  'GET /tvexonlinereports/CasinoGames/GetCasinoGames': ({ origin, world }) =>
    catalogue('tables', otherSite(origin), world.licence.unit, world.now()),
  'GET /tvexonlinereports/SlotGames/GetJackpots': ({ world }) =>
    games
      .filter(({ jackpot }) => jackpot)
      .flatMap((game) =>
        [true, false].map((mobile) => ({
          GameId: gameId(game, mobile),
          Jackpot: jackpotOf(game, world.licence.unit, world.now()),
        })),
      ),

  'GET /tvexonlinereports/SlotsGames/CheckSession': requiresLogin(checkSession),
  'GET /tvexonlinereports/SlotsGames/CreateSession': requiresLogin((customer, { query, world }) => {
    const { timeLimit, adviceIn, sessionAccessIn, amountLimit } = query;
    const settings = { timeLimit, adviceIn, sessionAccessIn, amountLimit };
    // The query holds text, and beginSession gets numbers. A missing setting becomes NaN.
    const numbers = Object.fromEntries(
      Object.entries(settings).map(([name, value]) => [name, Number(value)]),
    );
    const CanPlay = beginSession(customer, numbers as Record<keyof typeof settings, number>, world.now());
    return { CanPlay, Reason: CanPlay ? 'OK' : 'KO' };
  }),
  'GET /tvexonlinereports/SlotGames/SessionLimits': requiresLogin(sessionLimits),
  'GET /tvexonlinereports/SlotsGames/closeSession': ({ session, world }) => {
    // This operation is not wrapped in requiresLogin, so the check makes a call without a customer
    // do nothing.
    if (session.customer) closeSession(session.customer, world.now());
  },
  'GET /tvexonlinereports/SlotsReports/SlotGameHistory': requiresLogin(history),
  'GET /tvexonlinereports/SlotsGames/UserState': () => undefined,
  'GET /tvexonlinereports/SlotsGames/GetGameUrl': gameAddress(true),
  'GET /tvexonlinereports/CasinoGames/GetGameUrl': gameAddress(false),
  'GET /tvexonlineSSTCasino/home/SessionActivate': requiresLogin(
    (_customer, { query }) =>
      // The codes that the shops' terminals show have six digits.
      new Reply(/^\d{6}$/.test(query.identifier ?? '') ? 'OK' : 'KO'),
  ),
};
