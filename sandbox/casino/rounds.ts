import { gameOf } from './games.ts';
import type { Game } from './games.ts';

/** The result of a round, and the winnings for each unit staked. */
export interface Round {
  /** The symbols of three reels from top to bottom, for slots only. */
  readonly reels?: readonly (readonly number[])[];
  /** The winning lines, each as the row on every reel. */
  readonly lines?: readonly (readonly number[])[];
  readonly result: string;
  readonly payout: number;
}

/** An outcome that the customer can bet on. */
export interface Choice {
  readonly id: string;
  readonly name: string;
}

type RandomNumber = () => number;

/** The symbols of a slot: `share` is the probability, `pays` the factor on the stake of a line with three of them. */
const symbols = [
  { share: 0.3, pays: 10 },
  { share: 0.25, pays: 14 },
  { share: 0.18, pays: 25 },
  { share: 0.13, pays: 60 },
  { share: 0.09, pays: 150 },
  { share: 0.05, pays: 700 },
];

const lines = [
  [1, 1, 1],
  [0, 0, 0],
  [2, 2, 2],
  [0, 1, 2],
  [2, 1, 0],
];

function symbol(chance: RandomNumber): number {
  let left = chance();
  const found = symbols.findIndex(({ share }) => (left -= share) < 0);
  return found < 0 ? 0 : found;
}

function spin(chance: RandomNumber): Round {
  const reels = [0, 1, 2].map(() => [0, 1, 2].map(() => symbol(chance)));
  const won = lines.filter((line) => new Set(line.map((row, reel) => reels[reel][row])).size === 1);
  const total = won.reduce((sum, [row]) => sum + symbols[reels[0][row]].pays, 0);
  return { reels, lines: won, result: '', payout: total / lines.length };
}

const red = [1, 3, 5, 7, 9, 12, 14, 16, 18, 19, 21, 23, 25, 27, 30, 32, 34, 36];

/** Games in which the customer bets on an outcome. `play` returns the result, the winning choices and what they pay. */
const tables: Record<
  string,
  { choices: Record<string, string>; play: (chance: RandomNumber) => [string, string[], number[]] }
> = {
  roulette: {
    choices: { red: 'Rojo', black: 'Negro', even: 'Par', odd: 'Impar', zero: 'Cero' },
    play: (chance) => {
      const number = Math.floor(chance() * 37);
      if (!number) return ['0', ['zero'], [36]];
      const colour = red.includes(number) ? 'red' : 'black';
      const name = colour === 'red' ? 'rojo' : 'negro';
      return [`${number} ${name}`, [colour, number % 2 ? 'odd' : 'even'], [2, 2]];
    },
  },
  cards: {
    choices: { player: 'Jugador', tie: 'Empate', bank: 'Banca' },
    play: (chance) => {
      const [player, bank] = [0, 1].map(() => 1 + Math.floor(chance() * 13));
      const winner = player > bank ? 'player' : player < bank ? 'bank' : 'tie';
      const faces = ['', 'A', 2, 3, 4, 5, 6, 7, 8, 9, 10, 'J', 'Q', 'K'];
      return [`Jugador ${faces[player]}, banca ${faces[bank]}`, [winner], [winner === 'tie' ? 12 : 2.05]];
    },
  },
  dice: {
    choices: { low: 'De 2 a 6', seven: 'Siete', high: 'De 8 a 12' },
    play: (chance) => {
      const [one, other] = [0, 1].map(() => 1 + Math.floor(chance() * 6));
      const sum = one + other;
      return [
        `${one} y ${other}: ${sum}`,
        [sum < 7 ? 'low' : sum > 7 ? 'high' : 'seven'],
        [sum === 7 ? 5.7 : 2.3],
      ];
    },
  },
};

function tableOf({ kind, icon }: Game) {
  return tables[kind === 'roulette' ? 'roulette' : icon];
}

export function choicesOf(game: Game): Choice[] {
  return Object.entries(tableOf(game)?.choices ?? {}).map(([id, name]) => ({ id, name }));
}

/** Plays one round; undefined for an unknown game or choice. */
export function playRound(id: string, choice: string, chance: RandomNumber = Math.random): Round | undefined {
  const game = gameOf(id);
  if (!game) return undefined;
  const table = tableOf(game);
  if (!table) return spin(chance);
  if (!(choice in table.choices)) return undefined;
  const [result, winners, pays] = table.play(chance);
  return { result, payout: pays[winners.indexOf(choice)] ?? 0 };
}
