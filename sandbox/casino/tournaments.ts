import { Random } from '../random.ts';
import { gameId, games } from './games.ts';
import type { Gambler } from './sessions.ts';

const minute = 60_000;
/** The time between the starts of two tournaments. Since each lasts longer, one or two are always running. */
const interval = 90 * minute;
const duration = 120 * minute;
/** The shortest time that a simulated player needs for a round. */
const roundTime = 15_000;

const names = [
  'La Gran Tirada',
  'Duelo de Rodillos',
  'Batalla Relámpago',
  'Copa Trébol',
  'Noche de Premios',
  'Torneo de Maestros',
  'Carrera de Giros',
];
const playerNames = [
  ...['marina_88', 'elTrebol', 'nachoV', 'pepa.luna', 'giros7', 'rulo', 'carmenchu'],
  ...['vegas_sur', 'tomasin', 'laReina', 'duende', 'olmo22', 'paqui_r', 'ferro'],
];
const slots = games.filter(({ kind, icon }) => kind === 'slot' && icon !== 'sevens');

interface Tournament {
  readonly number: number;
  readonly start: number;
  readonly end: number;
}

const tournament = (number: number): Tournament => ({
  number,
  start: number * interval,
  end: number * interval + duration,
});

const gameOf = ({ number }: Tournament) => slots[(number * 11) % slots.length];

/** Phones and desktops play the same tournament, each with an id of its own. */
const idOf = ({ number }: Tournament, mobile: boolean) => String(number * 2 + Number(mobile));

export const tournamentOf = (id: string) => tournament(Math.floor(Number(id) / 2));

/** Past, running and coming tournaments. */
export function tournaments(now: number) {
  const latest = Math.floor(now / interval);
  return [-4, -3, -2, -1, 0, 1, 2, 3, 4].flatMap((step) =>
    [true, false].map((mobile) => {
      const one = tournament(latest + step);
      return {
        ...one,
        id: idOf(one, mobile),
        mobile,
        game: gameOf(one),
        name: names[one.number % names.length],
      };
    }),
  );
}

export const freeRounds = [100, 50, 25, 10, 5];

/** A round scores one point, and ten more for each time that it has won its stake. */
const pointsFor = (pays: number) => 1 + 10 * pays;

/** Adds the points of a round, if its game belongs to a running tournament. */
export function scoreRound(gambler: Gambler, id: string, game: string, pays: number, now: number): void {
  const one = tournamentOf(id);
  const counts =
    now >= one.start && now < one.end && [true, false].some((mobile) => gameId(gameOf(one), mobile) === game);
  if (counts) gambler.tournamentPoints[one.number] = pointsOf(gambler, one) + pointsFor(pays);
}

export const pointsOf = ({ tournamentPoints }: Gambler, { number }: Tournament) =>
  tournamentPoints[number] ?? 0;

/** The simulated players and their scores. Each starts at a random time and plays at a random speed. */
export function simulatedPlayers(one: Tournament, now: number) {
  return playerNames.flatMap((userName, index) => {
    const chance = new Random(one.number, index);
    const begun = one.start + chance.between(0, 40) * minute;
    const rounds = Math.floor((Math.min(now, one.end) - begun) / (roundTime * chance.between(1, 5)));
    let score = 0;
    for (let round = 0; round < rounds; round += 1)
      score += pointsFor(chance.next() < 0.12 ? chance.between(2, 14) : 0);
    return score ? { userName, score } : [];
  });
}
