/*
 * Reads the state of a running event for its scoreboards. One record covers the sports together,
 * so fields that a sport does not use are simply missing. Scores by set, quarter, period, inning
 * or leg share the reader `pairs`, which gives home first and away second.
 */
import * as read from '../../core/read';
import type { C_LiveData } from './event';

const numberOrZero = read.withDefault(read.number, 0);

const pairs = read.optional(
  read.list((sent): readonly [number, number] => {
    // An entry that is no list becomes `[0, 0]`, and `[3]` becomes `[3, 0]`. Values after the
    // second are dropped.
    const [home, away] = Array.isArray(sent) ? (sent as unknown[]) : [];
    return [numberOrZero(home), numberOrZero(away)];
  }),
);

export const readLiveData = read.record<C_LiveData>({
  ParticipantHome: read.text,
  ParticipantAway: read.text,
  ResultHome: read.number,
  ResultAway: read.number,
  SetsHome: read.number,
  SetsAway: read.number,
  Sets: pairs,
  Quarters: pairs,
  Periods: pairs,
  Innings: pairs,
  Legs: pairs,
  PeriodName: read.text,
  RemainingPeriodTime: read.text,
  MatchTime: read.number,
  HomeService: read.flag,
  HomeAttacking: read.flag,
  YellowCardsHome: read.number,
  YellowCardsAway: read.number,
  RedCardsHome: read.number,
  RedCardsAway: read.number,
  Actions: read.optional(
    read.list(read.record({ ActionType: numberOrZero, IsHomeTeam: read.withDefault(read.flag, false) })),
  ),
  Try: read.number,
  Yards: read.number,
  Balls: read.number,
  Strikes: read.number,
  Outs: read.number,
  // `null` stands for a free base: unlike `read.list`, it must not be removed.
  Bases: (sent) => (Array.isArray(sent) ? sent.map((base) => read.flag(base) ?? false) : undefined),
});
