/*
 * Builds the scoreboard message of a running match from its course and the current time, storing
 * nothing. The state at `now` gives a moment whose whole part is the period and whose fraction is
 * the share of it played; score, clock and period name follow from that. The sport's extra fields
 * come from seeded random numbers, so they hold between calls instead of flickering. Outside the
 * match the result is undefined.
 */
import { Random } from '../random.ts';
import { matchStateAt, scoreOf } from './fixtures.ts';
import type { Fixture, MatchState } from './fixtures.ts';
import { isTimed } from './plans.ts';
import { tennisGame } from './tennis.ts';

const ordinal = (number: number, word: string) =>
  `${number}${['parte', 'entrada'].includes(word) ? 'ª' : 'º'}`;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** The cards and corners of a football match up to a moment. */
function footballActions({ id }: Fixture, moment: number) {
  // The seed is fixed for the match, so each call draws the same list and `at` alone decides what
  // is visible. Filtering after all draws keeps the sequence intact: a card once shown stays, and
  // only later ones are added.
  const random = new Random(id, 11);
  const actions = Array.from({ length: random.between(8, 18) }, () => ({
    ActionType: random.pick([1, 1, 1, 2, 2, 3]),
    IsHomeTeam: random.next() < 0.5,
    at: random.next() * 2,
  })).filter(({ at }) => at <= moment);
  const count = (type: number, home: boolean) =>
    actions.filter(({ ActionType, IsHomeTeam }) => ActionType === type && IsHomeTeam === home).length;
  return {
    Actions: actions.map(({ ActionType, IsHomeTeam }) => ({ ActionType, IsHomeTeam })),
    YellowCardsHome: count(2, true),
    YellowCardsAway: count(2, false),
    RedCardsHome: Math.floor(count(3, true) / 3),
    RedCardsAway: Math.floor(count(3, false) / 3),
  };
}

/** The fields that only one sport's scoreboard needs. The seed of `random` changes every few seconds. */
function sportData(fixture: Fixture, state: MatchState, random: Random): object {
  switch (fixture.league.sport) {
    case 'soccer':
      return footballActions(fixture, state.moment);
    case 'american_football':
      return { HomeAttacking: random.next() < 0.5, Try: random.between(1, 4), Yards: random.between(1, 10) };
    case 'baseball':
      return {
        Balls: random.between(0, 3),
        Strikes: random.between(0, 2),
        Outs: random.between(0, 2),
        Bases: [random.next() < 0.4, random.next() < 0.3, random.next() < 0.2],
      };
    default:
      return {};
  }
}

/** The live data of a running match, in the server's format. */
export function liveData(fixture: Fixture, now: number) {
  const state = matchStateAt(fixture, now);
  if (!state) return undefined;
  const { plan, league, home, away } = fixture;
  const { moment, paused, course } = state;
  const period = Math.floor(moment);
  const tennis = league.sport === 'tennis' ? tennisGame(fixture, state) : undefined;
  // In tennis the result is the points of the current game, and the sets go only into SetsHome and
  // SetsAway.
  const [ResultHome, ResultAway] = tennis?.points ?? scoreOf(fixture, state);
  const [SetsHome, SetsAway] = scoreOf(fixture, state);

  let time = {};
  if (isTimed(plan)) {
    // Seconds left on the displayed clock: moment 2.25 with a countdown of 12 gives 0.75 * 12 * 60
    // = 540, shown as 09:00.
    const left = (1 - moment + period) * (plan.countdown ?? 0) * 60;
    const remaining = paused
      ? '00:00'
      : `${twoDigits(Math.floor(left / 60))}:${twoDigits(Math.floor(left % 60))}`;
    if (plan.countdown) time = { RemainingPeriodTime: remaining };
    else if (plan.periodList !== 'Innings') time = { MatchTime: Math.floor(moment * plan.minutes) + 1 };
  }
  // With four periods this is the pause after the second (period 1). Sports played in sets compare
  // with 0, which period + 1 never reaches.
  const halfTime = paused && period + 1 === (isTimed(plan) ? plan.rules.periods / 2 : 0);
  // Only the parity counts. In tennis it flips from game to game within a set; elsewhere it flips
  // every 40 seconds of clock time.
  const server = tennis ? tennis.set * 13 + tennis.game : Math.floor(now / 40_000) + period;
  return {
    SportHandle: league.sport,
    ParticipantHome: home,
    ParticipantAway: away,
    ResultHome,
    ResultAway,
    ...(plan.rules.kind === 'sets' && { SetsHome, SetsAway }),
    ...(plan.periodList && { [plan.periodList]: course.periods }),
    PeriodName: halfTime ? 'Descanso' : `${ordinal(period + 1, plan.periodName)} ${plan.periodName}`,
    HomeService: server % 2 === 0,
    ...time,
    ...sportData(fixture, state, new Random(fixture.id, Math.floor(now / 12_000))),
  };
}
