import { setsOf, totalOf } from '../course.ts';
import type { Course, Pair } from '../course.ts';
import type { Fixture } from '../fixtures.ts';
import { around, half } from './market-plan.ts';
import type { Lines, MarketPlan, Outcome } from './market-plan.ts';

/** How a score is read out of a course: over all of it, or over some of its parts. */
type Reading = (course: Course) => Pair;

export const total: Reading = ({ parts }) => totalOf(parts);
export const setsWon: Reading = ({ parts }) => setsOf(parts);
export const part =
  (number: number): Reading =>
  ({ parts }) =>
    parts.at(number) ?? [0, 0];
export const firstHalf: Reading = ({ parts }) => totalOf(parts.slice(0, parts.length / 2));

export const home = ([own, other]: Pair) => own > other;
export const away = ([other, own]: Pair) => own > other;
export const draw = ([one, other]: Pair) => one === other;
export const sum = ([one, other]: Pair) => one + other;

const on = (reading: Reading, test: (score: Pair) => boolean) => (course: Course) => test(reading(course));

export const sides = (reading: Reading): Outcome[] => [
  { name: '#1', wins: on(reading, home) },
  { name: '#2', wins: on(reading, away) },
];
export const threeWay = (reading: Reading): Outcome[] => [
  { name: '#1', wins: on(reading, home) },
  { name: 'Empate', wins: on(reading, draw) },
  { name: '#2', wins: on(reading, away) },
];
export const overUnder =
  (reading: Reading) =>
  (value: number): Outcome[] => [
    { name: `Más ${value}`, wins: on(reading, (score) => sum(score) > value) },
    { name: `Menos ${value}`, wins: on(reading, (score) => sum(score) < value) },
  ];

export const signed = (value: number) => (value > 0 ? `+${value}` : String(value));

export const handicapSides =
  (reading: Reading) =>
  (value: number): Outcome[] => [
    { name: `#1 ${signed(value)}`, wins: on(reading, ([own, other]) => own + value > other) },
    { name: `#2 ${signed(-value)}`, wins: on(reading, ([other, own]) => own - value > other) },
  ];
export const yesNo = (wins: Outcome['wins']): Outcome[] => [
  { name: 'Sí', wins },
  { name: 'No', wins: (course) => !wins(course) },
];

/** Which side is better decides the main line: the better one gives. */
export const handicapAround = (points: number, step: number, count: number, text?: Lines['text']) =>
  around(({ edge }: Fixture) => half(-edge * points), step, count, text);

const winner = { category: 'winner' } as const;

/** The match winner, of which a draw may be one. */
export const matchWinner = (type: number, reading: Reading, withDraw = false): MarketPlan => ({
  ...winner,
  type,
  name: withDraw ? 'Resultado del partido' : 'Ganador del partido',
  display: withDraw ? '3way' : '2way',
  outcomes: () => (withDraw ? threeWay(reading) : sides(reading)),
});

export const totals = (type: number, name: string, lines: Lines, reading = total): MarketPlan => ({
  type,
  name,
  lines,
  category: 'totals',
  display: '2buttonline',
  outcomes: overUnder(reading),
});

export const handicaps = (type: number, name: string, lines: Lines, reading = total): MarketPlan => ({
  type,
  name,
  lines,
  category: 'handicaps',
  display: '2buttonline',
  outcomes: handicapSides(reading),
});
