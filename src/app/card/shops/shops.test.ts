import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { testOperator } from '../../core/http/test-operator';
import { testServer } from '../../core/http/testing';
import { MapsService } from './maps.service';
import { getDistanceFromLatLonInKm, nearestFirst } from './shop';

const marker = (name: string, lat = '40.4', lng = '-3.7') =>
  `<marker><nomb>${name}</nomb><dir>Calle Mayor, 1</dir><lat>${lat}</lat><lng>${lng}</lng></marker>`;

it.each([
  ['none', '', []],
  ['a single one', marker('Sol'), ['Sol']],
  ['several', marker('Sol') + marker('@Atocha'), ['Sol', '@Atocha online']],
  ['names with special characters', marker('&lt;b&gt; &amp; "Sol" (1)'), ['<b> & "Sol" (1)']],
  ['one without a position', marker('Sol', '') + marker('Atocha', '40.4', 'x'), []],
])('reads a list of shops: %s', async (_case, markers, expected) => {
  const server = testServer();
  const shops = firstValueFrom(TestBed.inject(MapsService).getPois());
  server
    .expectOne((request) => request.url.includes('/cacheservices/home/GetAllShops'))
    .flush(`JSONP_CALLBACK(${JSON.stringify(`<markers>${markers}</markers>`)});`);
  expect((await shops).map(({ nomb, isOnline }) => nomb + (isOnline ? ' online' : ''))).toEqual(expected);
});

it.each([
  ['nowhere', [40, -3], [40, -3], 0],
  ['a degree to the north', [40, -3], [41, -3], 111.19],
  ['a degree to the east, half way to the pole', [60, 10], [60, 11], 55.6],
  ['across the date line', [0, 179.5], [0, -179.5], 111.19],
  ['around half of the world', [0, 0], [0, 180], 20015.09],
])('calculates the distance: %s', (_case, [lat1, lng1], [lat2, lng2], kilometres) => {
  expect(getDistanceFromLatLonInKm(lat1, lng1, lat2, lng2)).toBe(kilometres);
});

it('sorts the shops by distance, or by name without a position', async () => {
  testOperator();
  const all = await firstValueFrom(TestBed.inject(MapsService).getPois());
  expect(all.length).toBeGreaterThan(200);

  const vigo = { lat: 42.235, lng: -8.72 };
  const near = nearestFirst([...all, ...all], vigo);
  expect(near.slice(0, 6).map(({ pobl }) => pobl)).toEqual([
    ...['Vigo', 'Vigo', 'Vigo', 'Vigo'],
    ...['Pontevedra', 'Pontevedra'],
  ]);
  const distances = near.map(({ distance }) => distance!);
  expect(distances).toEqual(distances.toSorted((one, other) => one - other));

  const here = (nomb: string) => ({ ...all[0], nomb });
  const names = (from?: typeof vigo) =>
    nearestFirst([here('b'), here('a'), here('@c'), here('B')], from).map(({ nomb }) => nomb);
  expect([names(), names(vigo)]).toEqual([
    ['@c', 'B', 'a', 'b'],
    ['@c', 'B', 'a', 'b'],
  ]);
  expect(nearestFirst(all)[0].distance).toBeUndefined();
});
