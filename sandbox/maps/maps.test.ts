import { borders, isOnLand, roads } from './geography.ts';
import { shops } from './shops.ts';
import { towns } from './towns.ts';

it('puts no town and no shop into the sea', () => {
  const wet = [...towns, ...shops].filter((place) => !isOnLand(place));
  expect(wet.map(({ name }) => name)).toEqual([]);
  const mid = { atlantic: { lat: 35, lng: -40 }, gulf: { lat: 24, lng: -92 }, biscay: { lat: 45, lng: -5 } };
  expect(Object.values(mid).filter(isOnLand)).toEqual([]);
  for (const { lat, lng } of [...borders, ...roads].flat()) expect(Number.isFinite(lat + lng)).toBe(true);
});
