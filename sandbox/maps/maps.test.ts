/*
 * Checks that towns and shops lie on land, and that border and road coordinates are numbers.
 */
import { borders, isOnLand, roads } from './geography.ts';
import { shops } from './shops.ts';
import { towns } from './towns.ts';

it('has no town and no shop in the sea', () => {
  const inSea = [...towns, ...shops].filter((place) => !isOnLand(place));
  expect(inSea.map(({ name }) => name)).toEqual([]);
  const seas = { atlantic: { lat: 35, lng: -40 }, gulf: { lat: 24, lng: -92 }, biscay: { lat: 45, lng: -5 } };
  expect(Object.values(seas).filter(isOnLand)).toEqual([]);
  // A NaN or infinite coordinate makes the sum non-finite, so one check covers both.
  for (const { lat, lng } of [...borders, ...roads].flat()) expect(Number.isFinite(lat + lng)).toBe(true);
});
