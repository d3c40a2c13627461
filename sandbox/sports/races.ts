/*
 * Creates races from nothing but a league, a number and a seed, so a race can be rebuilt whenever
 * it is needed and still has the same runners and finish. raceNumber and raceStart convert between
 * time and race numbers.
 */
import { Random } from '../random.ts';
import { playersOf } from './names.ts';
import type { League } from './tree.ts';

const minute = 60_000;

export interface Runner {
  readonly name: string;
  readonly jockey: string;
  /**
   * The share in the strength of all runners, including withdrawn ones.
   */
  readonly chance: number;
  readonly withdrawn: boolean;
}

export interface Race {
  readonly name: string;
  readonly runners: readonly Runner[];
  /** The indices of the runners in the order in which they finish. */
  readonly finish: readonly number[];
}

/** `every` is the time between two races at a racecourse, in minutes. `runners` is the number of runners in a race. */
const racingSports: Readonly<Record<string, { every: number; runners: number }>> = {
  horse_racing: { every: 30, runners: 9 },
  greyhound_racing: { every: 20, runners: 6 },
};

/**
 * The other functions look up the sport without a check, so call this first.
 */
export const isRacing = ({ sport }: League) => sport in racingSports;

const firstNames =
  'Viento, Luna, Rayo, Sombra, Trueno, Brisa, Fuego, Nube, Estrella, Relámpago, Tormenta, Aurora'.split(', ');
const lastNames = 'del Norte, de Plata, Veloz, Audaz, Serena, de Abril, Dorada, del Valle, Real, Gris'.split(
  ', ',
);

function runnersOf({ country, sport }: League, random: Random): Runner[] {
  const names = new Set<string>();
  while (names.size < racingSports[sport].runners)
    names.add(`${random.pick(firstNames)} ${random.pick(lastNames)}`);
  // Squaring makes strong runners rare. The 0.15 keeps every chance above zero, as finishOf
  // divides by it.
  const strengths = [...names].map(() => 0.15 + random.next() ** 2);
  const all = strengths.reduce((sum, strength) => sum + strength);
  // Drawn for greyhounds too, although they have no jockeys. The default of 16 covers the 9
  // horses.
  const jockeys = playersOf(country, false, random.between(1, 1e9));
  // The first five runners are never withdrawn, so a race always has a field.
  return [...names].map((name, index) => ({
    name,
    jockey: sport === 'horse_racing' ? jockeys[index] : '',
    chance: strengths[index] / all,
    withdrawn: index > 4 && random.next() < 0.06,
  }));
}

/** A random order, in which runners with a higher chance tend to finish earlier. */
function finishOf(runners: readonly Runner[], random: Random): number[] {
  // Exponential times make each runner's chance of being first proportional to its strength. For
  // the same draw of 0.5, a chance of 0.2 gives 3.47 and 0.1 gives 6.93.
  const times = runners.map(({ chance, withdrawn }) =>
    withdrawn ? Infinity : -Math.log(1 - random.next()) / chance,
  );
  // Withdrawn runners come last, in their original order.
  return times.map((_, index) => index).sort((a, b) => times[a] - times[b]);
}

/**
 * The offset spreads racecourses over 0, 5, 10 or 15 minutes.
 */
export const raceStart = ({ sport }: League, number: number, offset: number) =>
  (number * racingSports[sport].every + (offset % 4) * 5) * minute;

/**
 * Goes one race back, so the result may have started already; Offer.races skips it.
 */
export const raceNumber = ({ sport }: League, time: number) =>
  Math.max(0, Math.floor(time / minute / racingSports[sport].every) - 1);

export function race(league: League, number: number, seed: number): Race {
  const random = new Random(seed, number, Number(league.id));
  // Must come before finishOf, which continues with the same generator.
  const runners = runnersOf(league, random);
  return {
    name: `${league.name} · Carrera ${(number % 12) + 1}`,
    runners,
    finish: finishOf(runners, random),
  };
}
