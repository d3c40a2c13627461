import { Random } from '../random.ts';
import { gameId, games } from './games.ts';
import type { Gambler } from './sessions.ts';

const minute = 60_000;
/** Every so often a tournament begins; there is always one in play, and now and then two. */
const pause = 90 * minute;
const duration = 120 * minute;
/** How long the others take for a round. */
const pace = 15_000;

const names = [
  'La Gran Tirada',
  'Duelo de Rodillos',
  'Batalla Relámpago',
  'Copa Trébol',
  'Noche de Premios',
  'Torneo de Maestros',
  'Carrera de Giros',
];
const players = [
  ...['marina_88', 'elTrebol', 'nachoV', 'pepa.luna', 'giros7', 'rulo', 'carmenchu'],
  ...['vegas_sur', 'tomasin', 'laReina', 'duende', 'olmo22', 'paqui_r', 'ferro'],
];
const slots = games.filter(({ kind, hero }) => kind === 'slot' && hero !== 'sevens');

interface Tournament {
  readonly number: number;
  readonly start: number;
  readonly end: number;
}

const tournament = (number: number): Tournament => ({
  number,
  start: number * pause,
  end: number * pause + duration,
});

const gameOf = ({ number }: Tournament) => slots[(number * 11) % slots.length];

/** Phones and desktops play against each other, though each under an id of its own. */
const idOf = ({ number }: Tournament, mobile: boolean) => String(number * 2 + Number(mobile));

export const tournamentOf = (id: string) => tournament(Math.floor(Number(id) / 2));

/** Some that are over, those in play, and the next ones. */
export function tournaments(now: number) {
  const latest = Math.floor(now / pause);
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

/** A round counts a point, and ten more for each time that it has won its stake. */
const pointsFor = (pays: number) => 1 + 10 * pays;

/** Counts a round for the customer, if it belongs to a tournament in play. */
export function scoreRound(gambler: Gambler, id: string, game: string, pays: number, now: number): void {
  const one = tournamentOf(id);
  const counts =
    now >= one.start && now < one.end && [true, false].some((mobile) => gameId(gameOf(one), mobile) === game);
  if (counts) gambler.tournamentPoints[one.number] = pointsOf(gambler, one) + pointsFor(pays);
}

export const pointsOf = ({ tournamentPoints }: Gambler, { number }: Tournament) =>
  tournamentPoints[number] ?? 0;

/** How the others stand: each has begun at some time and plays on, the better the luckier. */
export function rivals(one: Tournament, now: number) {
  return players.flatMap((userName, index) => {
    const chance = new Random(one.number, index);
    const begun = one.start + chance.between(0, 40) * minute;
    const rounds = Math.floor((Math.min(now, one.end) - begun) / (pace * chance.between(1, 5)));
    let score = 0;
    for (let round = 0; round < rounds; round += 1)
      score += pointsFor(chance.next() < 0.12 ? chance.between(2, 14) : 0);
    return score ? { userName, score } : [];
  });
}
