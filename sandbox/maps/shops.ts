import { Random } from '../random.ts';
import { isOnLand } from './geography.ts';
import type { Position } from './geography.ts';
import { radiusOf, towns } from './towns.ts';
import type { Town } from './towns.ts';

export interface Shop extends Position {
  /** Shops that also serve customers of the web site have an "@" before their name. */
  readonly name: string;
  readonly address: string;
  readonly town: Town;
}

const districts = [
  ...['Centro', 'Estación', 'Mercado', 'Estadio', 'Universidad', 'Plaza Mayor', 'Parque', 'Norte', 'Sur'],
  ...['Hospital', 'Teatro', 'Terminal', 'Jardines', 'Oeste'],
];
const americanStreets = ['Calle 5', 'Calle 12', 'Calle 45', 'Avenida Central', 'Avenida del Libertador'];
const streets: Readonly<Record<string, readonly string[]>> = {
  ES: ['Calle Mayor', 'Calle Real', 'Avenida de la Constitución', 'Calle del Olmo', 'Paseo de la Estación'],
  MX: ['Avenida Juárez', 'Calle Hidalgo', 'Avenida Reforma', 'Calle Morelos', 'Calle 5 de Mayo'],
};

/** The number of shops in a town, by its size. */
const shopsBySize = [1, 2, 5, 14];
const kilometresInDegree = 111;

/** A random position within the town, but not in the sea. */
function randomPosition(town: Town, random: Random): Position {
  for (let tries = 0; tries < 50; tries += 1) {
    const distance = (radiusOf(town) * Math.sqrt(random.next())) / kilometresInDegree;
    const angle = random.next() * 2 * Math.PI;
    const lat = town.lat + distance * Math.sin(angle);
    const lng = town.lng + (distance * Math.cos(angle)) / Math.cos((town.lat * Math.PI) / 180);
    if (isOnLand({ lat, lng })) return { lat, lng };
  }
  return town;
}

function shopsIn(town: Town, number: number): Shop[] {
  const random = new Random(number);
  return districts.slice(0, shopsBySize[town.size - 1]).map((quarter, index) => ({
    ...randomPosition(town, random),
    name: `${index === 1 ? '@' : ''}Tolvan ${town.name} ${quarter}`,
    address: `${random.pick(streets[town.country] ?? americanStreets)}, ${random.between(1, 120)}`,
    town,
  }));
}

/** All shops of the operator, in every region of its countries. */
export const shops: readonly Shop[] = towns.flatMap(shopsIn);
