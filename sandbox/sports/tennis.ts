import { Random } from '../random.ts';
import { setAfter } from './course.ts';
import type { Pair } from './course.ts';
import type { Fixture, MatchState } from './fixtures.ts';

const advantage = 50;

/** Possible sequences of the points in a game. The points of the game's winner come first. */
const rallies: readonly (readonly Pair[])[] = [
  [0, 0, 15, 0, 30, 0, 30, 15, 40, 15],
  [0, 0, 0, 15, 15, 15, 30, 15, 30, 30, 40, 30],
  [0, 0, 15, 0, 15, 15, 15, 30, 30, 30, 30, 40, 40, 40, advantage, 40],
].map((points) =>
  Array.from({ length: points.length / 2 }, (_, index): Pair => [points[index * 2], points[index * 2 + 1]]),
);

const rallyOf = ({ id }: Fixture, set: number, game: number) => new Random(id, set, game).pick(rallies);

/** The side that wins a game. Sets and games are numbered from 0. */
export function gameWinner({ course }: Fixture, set: number, game: number): 0 | 1 {
  const [before] = setAfter(course.periods[set], game);
  const [after] = setAfter(course.periods[set], game + 1);
  return after > before ? 0 : 1;
}

/** The side that wins a point of a game. */
export function pointWinner(fixture: Fixture, set: number, game: number, point: number): 0 | 1 {
  const rally = rallyOf(fixture, set, game);
  const winner = gameWinner(fixture, set, game);
  const next = rally.at(point + 1);
  return !next || next[0] > rally[point][0] ? winner : winner === 0 ? 1 : 0;
}

/** The current set, game and point, numbered from 0, and the points of both sides. */
export function tennisGame(fixture: Fixture, { moment }: MatchState) {
  const set = Math.floor(moment);
  const [home, away] = fixture.course.periods[set];
  const played = (moment - set) * (home + away);
  const game = Math.floor(played);
  const rally = rallyOf(fixture, set, game);
  const point = Math.floor((played - game) * rally.length);
  const [own, other] = rally[point];
  const points: Pair = gameWinner(fixture, set, game) === 0 ? [own, other] : [other, own];
  return { set, game, point, points };
}
