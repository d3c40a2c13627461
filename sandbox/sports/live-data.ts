import { Random } from '../random.ts';
import { scoreOf, standingOf } from './fixtures.ts';
import type { Fixture, Standing } from './fixtures.ts';
import { isTimed } from './plans.ts';
import { tennisGame } from './tennis.ts';

const ordinal = (number: number, word: string) =>
  `${number}${['parte', 'entrada'].includes(word) ? 'ª' : 'º'}`;

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Cards and corners of a football match, as far as it has come. */
function footballActions({ id }: Fixture, moment: number) {
  const random = new Random(id, 11);
  const so = Array.from({ length: random.between(8, 18) }, () => ({
    ActionType: random.pick([1, 1, 1, 2, 2, 3]),
    IsHomeTeam: random.next() < 0.5,
    at: random.next() * 2,
  })).filter(({ at }) => at <= moment);
  const count = (type: number, home: boolean) =>
    so.filter(({ ActionType, IsHomeTeam }) => ActionType === type && IsHomeTeam === home).length;
  return {
    Actions: so.map(({ ActionType, IsHomeTeam }) => ({ ActionType, IsHomeTeam })),
    YellowCardsHome: count(2, true),
    YellowCardsAway: count(2, false),
    RedCardsHome: Math.floor(count(3, true) / 3),
    RedCardsAway: Math.floor(count(3, false) / 3),
  };
}

/** What only one sport's scoreboard shows. `beat` changes every few seconds. */
function ownData(fixture: Fixture, standing: Standing, beat: Random): object {
  switch (fixture.league.sport) {
    case 'soccer':
      return footballActions(fixture, standing.moment);
    case 'american_football':
      return { HomeAttacking: beat.next() < 0.5, Try: beat.between(1, 4), Yards: beat.between(1, 10) };
    case 'baseball':
      return {
        Balls: beat.between(0, 3),
        Strikes: beat.between(0, 2),
        Outs: beat.between(0, 2),
        Bases: [beat.next() < 0.4, beat.next() < 0.3, beat.next() < 0.2],
      };
    default:
      return {};
  }
}

/** The live record of a running match. */
export function liveData(fixture: Fixture, now: number) {
  const standing = standingOf(fixture, now);
  if (!standing) return undefined;
  const { plan, league, home, away } = fixture;
  const { moment, paused, course } = standing;
  const part = Math.floor(moment);
  const tennis = league.sport === 'tennis' ? tennisGame(fixture, standing) : undefined;
  const [ResultHome, ResultAway] = tennis?.points ?? scoreOf(fixture, standing);
  const [SetsHome, SetsAway] = scoreOf(fixture, standing);

  let time = {};
  if (isTimed(plan)) {
    const left = (1 - moment + part) * (plan.countdown ?? 0) * 60;
    const remaining = paused
      ? '00:00'
      : `${twoDigits(Math.floor(left / 60))}:${twoDigits(Math.floor(left % 60))}`;
    if (plan.countdown) time = { RemainingPeriodTime: remaining };
    else if (plan.list !== 'Innings') time = { MatchTime: Math.floor(moment * plan.minutes) + 1 };
  }
  const halfTime = paused && part + 1 === (isTimed(plan) ? plan.rules.parts / 2 : 0);
  const server = tennis ? tennis.set * 13 + tennis.game : Math.floor(now / 40_000) + part;
  return {
    SportHandle: league.sport,
    ParticipantHome: home,
    ParticipantAway: away,
    ResultHome,
    ResultAway,
    ...(plan.rules.kind === 'sets' && { SetsHome, SetsAway }),
    ...(plan.list && { [plan.list]: course.parts }),
    PeriodName: halfTime ? 'Descanso' : `${ordinal(part + 1, plan.partName)} ${plan.partName}`,
    HomeService: server % 2 === 0,
    ...time,
    ...ownData(fixture, standing, new Random(fixture.id, Math.floor(now / 12_000))),
  };
}
