/*
 * Builds four finished game sessions at fixed distances before the given time, taking their
 * varying figures from one generator with a fixed seed, so adding or moving a draw changes the
 * figures that follow it.
 */
import { Random } from '../random.ts';
import type { GameSession } from './sessions.ts';

const minute = 60_000;
const day = 24 * 60 * minute;

/** Demo game sessions from the time before the start of the world, the latest last. They don't change the balance. */
export function demoSessions(now: number, unit: number): GameSession[] {
  const chance = new Random(11);
  return [52, 12, 5, 1].map((daysAgo) => {
    const startedAt = now - daysAgo * day - chance.between(10, 300) * minute;
    const initialBalance = chance.between(80, 260) * unit;
    const rounds = Array.from({ length: 24 }, (_, round) => ({
      game: 3 + daysAgo + Math.floor(round / 12),
      bet: unit,
      win: chance.next() < 0.12 ? chance.between(2, 10) * unit : 0,
    }));
    // The stakes count against the wins: a single win of 5 units in the 24 rounds gives 5 - 24 =
    // -19 units.
    const won = rounds.reduce((sum, { bet, win }) => sum + win - bet, 0);
    return {
      startedAt,
      initialBalance,
      timeLimit: 30 * minute,
      amountLimit: 50 * unit,
      reminderInterval: 10 * minute,
      breakTime: 0,
      rounds,
      endedAt: startedAt + chance.between(6, 29) * minute,
      finalBalance: initialBalance + won,
    };
  });
}
