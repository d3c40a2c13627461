/*
 * Holds the bets that belong to no match, as a constant list built when the module loads. Small
 * builders fill in the layout and category, and the chances are written by hand instead of being
 * counted from simulated courses.
 */
import { clubsOf, playersOf } from '../names.ts';
import { categories } from './market-plan.ts';

/** A bet that is not on a match, with fixed results and chances. */
export interface Special {
  /** The name of the league in the catalogue. */
  readonly league: string;
  readonly name: string;
  readonly type: number;
  readonly market: string;
  readonly display: string;
  readonly category: keyof typeof categories;
  readonly results: readonly (readonly [name: string, chance: number])[];
}

/**
 * The ten shares add up to 1 and fall from first to last, so the order of the names decides who is
 * the favourite. Fewer than ten names would leave part of the chance unassigned.
 */
const shares = [0.3, 0.18, 0.13, 0.1, 0.08, 0.06, 0.05, 0.04, 0.03, 0.03];
const champions = (names: string[]) =>
  names.slice(0, 10).map((name, index) => [name, shares[index]] as const);

const outright = (league: string, name: string, results: Special['results'], type = 911): Special => ({
  league,
  name,
  type,
  results,
  display: 'outrightlist',
  category: 'winner',
  market: 'Campeón',
});

/**
 * The results are steps of one offer, not rivals, so their chances need not add up to 1.
 */
const boosted = (name: string, results: Special['results']): Special => ({
  league: 'Cuotas mejoradas',
  name,
  type: 303,
  results,
  display: '3way',
  category: 'winner',
  market: name,
});

const club = (name: string, yes: number): Special => ({
  league: 'Especiales Velmora',
  name,
  type: 303,
  display: '2way',
  category: 'winner',
  market: name,
  results: [
    ['Sí', yes],
    ['No', 1 - yes],
  ],
});

/**
 * Reversing the club list gives the second sport another favourite from the same names.
 */
export const specials: readonly Special[] = [
  outright('Campeones de liga', 'Liga de Oro: campeón', champions(clubsOf('ES', 0, 3))),
  outright('Campeones de liga', 'Crown League: campeón', champions(clubsOf('GB', 0, 2))),
  outright('Campeones de liga', 'Liga Canasta: campeón', champions(clubsOf('ES', 0, 3).reverse())),
  outright(
    'Campeones de liga',
    'Máximo goleador de la Liga de Oro',
    champions(playersOf('ES', false, 9)),
    303,
  ),
  club('Velmora gana la Liga de Oro', 0.3),
  club('Velmora termina invicto en casa', 0.12),
  club('Un jugador de Velmora es el máximo goleador', 0.22),
  boosted('Tu combinada de hoy paga más', [
    ['10% (3+ sel)', 0.3],
    ['20% (5+ sel)', 0.16],
    ['30% (7+ sel)', 0.08],
  ]),
  boosted('Combinada de tenis', [
    ['15% (4+ sel)', 0.22],
    ['25% (6+ sel)', 0.11],
  ]),
];
