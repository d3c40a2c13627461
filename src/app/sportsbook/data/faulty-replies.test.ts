/*
 * Checks that `SportService` gives the same result whether the replies of the test operator are
 * well formed or distorted. `start` creates a service and passes each reply body through a fault,
 * which rewrites the JSON value by value. Most tests run a request once without and once with the
 * fault and compare the two results; the last ones remove values and look at what takes their
 * place. Only one service can be in use at a time, since `start` resets the shared `TestBed`.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, map, Observable } from 'rxjs';
import { Visitor } from '../../../../sandbox/testing.ts';
import { testOperator } from '../../core/http/test-operator';
import type { C_Evento } from './event';
import { SportService } from './sport.service';

/** Changes the values of a reply; the second argument of `JSON.parse`. */
type Fault = (name: string, value: unknown) => unknown;

/**
 * `JSON.parse` calls a fault for inner values before the lists and objects around them, and for
 * the whole reply last, with an empty name. A fault therefore has to return the values that it
 * leaves alone.
 */
const faults: Record<string, Fault> = {
  'numbers as texts': (_name, value) => (typeof value === 'number' ? String(value) : value),
  'booleans as texts': (_name, value) => (typeof value === 'boolean' ? String(value) : value),
  'gaps in lists': (name, value) => (Array.isArray(value) && !isPair(name) ? [null, ...value] : value),
  'results in another order': (name, value) =>
    name === 'Results' ? (value as unknown[]).toReversed() : value,
};

/** Lists whose positions have a meaning, such as the points of both sides, have no gaps. */
const isPair = (name: string) => /^\d+$|^Bases$/.test(name);

/**
 * The keys become the names of the tests.
 */
const requests: Record<string, (service: SportService) => Observable<unknown>> = {
  getSports: (service) => service.getSports(),
  getHighlightSports: (service) => service.getHighlightSports('-1'),
  getHighlightCountries: (service) => service.getHighlightCountries('103843409', 6),
  getCountries: (service) => service.getCountries('358491795'),
  getEventsCountry: (service) => service.getEventsCountry('103852954', -1, 'soccer'),
  getEventsByDate: (service) => service.getEventsByDate('103852954', 1, 'soccer'),
  getHighligthEventsBySportHandle: (service) => service.getHighligthEventsBySportHandle('baseball'),
  getLastMinute: (service) => service.getLastMinute(),
  getHomeEvent: (service) => service.getHomeEvent(),
  GetLiveEventsBySportHandle: (service) => service.GetLiveEventsBySportHandle(),
  getHomeLiveEventCount: (service) => service.getHomeLiveEventCount(),
  GetCategoriesByLeague: (service) =>
    service.GetCategoriesByLeague('103852954', { SportHandle: 'soccer', CountryCode: 'ES' }),
};

/**
 * For example, "numbers as texts" turns `{"Odd":2.5}` into `{"Odd":"2.5"}`.
 */
const applyFault = (fault: Fault, text: string) => JSON.stringify(JSON.parse(text, fault));

/** Creates a service whose replies contain the fault. */
function start(fault: Fault = (_name, value) => value): SportService {
  // A test may start two services; without the reset, the second would meet the injector of the
  // first.
  TestBed.resetTestingModule();
  testOperator(new Visitor(), { PLATFORM: 'Desktop' }, (answer) =>
    answer.pipe(map((reply) => reply.clone({ body: applyFault(fault, reply.body ?? 'null') }))),
  );
  return TestBed.inject(SportService);
}

describe.each(Object.entries(faults))('a server that sends %s', (_name, fault) => {
  it.each(Object.entries(requests))('is understood by %s', async (_operation, request) => {
    const expected = await firstValueFrom(request(start()));
    // Two empty lists would be equal under any fault, so the undistorted reply must contain
    // something to compare.
    expect(expected).not.toEqual([]);
    expect(await firstValueFrom(request(start(fault)))).toEqual(expected);
  });

  // The ids and events passed on come from replies with the same fault, so an error in reading the
  // lists would also show in the requests for markets.
  it('is understood by the requests for the markets of an event', async () => {
    const markets = async (service: SportService) => {
      const [{ Events: live }] = await firstValueFrom(service.GetLiveEventsBySportHandle('soccer'));
      const [{ Events: coming }] = await firstValueFrom(service.getHomeEvent('soccer'));
      return Promise.all([
        firstValueFrom(service.getGamesLiveEvent(live[0].NodeId)),
        firstValueFrom(service.getGamesNoLiveEvent(coming[0])),
      ]);
    };
    // The second service starts only after the first has delivered its markets, because starting
    // it resets the first.
    expect(await markets(start(fault))).toEqual(await markets(start()));
  });
});

/** Every value of a reply may be missing, even the ids. */
it.each(Object.entries(requests))('%s accepts a reply without any values', async (_operation, request) => {
  // `typeof null` is "object" too, so lists, objects and nulls stay while texts, numbers and
  // booleans become null: `[{"Odd":2}]` turns into `[{"Odd":null}]`.
  const isPart = (value: unknown) => typeof value === 'object';
  const reply = await firstValueFrom(request(start((_name, value) => (isPart(value) ? value : null))));
  // `JSON.stringify` omits undefined fields and writes NaN as null, so a match means that such a
  // value was built into a text.
  expect(JSON.stringify(reply)).not.toMatch(/undefined|NaN/);
  // Here the whole body is null, and the request still has to emit a value.
  expect(await firstValueFrom(request(start(() => null)))).toBeDefined();
});

it('fills in the missing names of sports and teams', async () => {
  const withoutNames: Fault = (name, value) =>
    ['SportName', 'ParticipantHome', 'ParticipantAway'].includes(name) ? null : value;
  const [{ Events }] = await firstValueFrom(start(withoutNames).GetLiveEventsBySportHandle('soccer'));
  const [{ SportName, liveData, teamHome, teamAway }]: readonly C_Evento[] = Events;
  expect([SportName, liveData?.ParticipantHome, liveData?.ParticipantAway]).toEqual([
    'Fútbol',
    teamHome,
    teamAway,
  ]);
});
