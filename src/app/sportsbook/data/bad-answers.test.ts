/*
 * Checks that SportService gives the same results when the server words its answers differently,
 * and that it survives answers with values missing. A manner rewrites every reply on its way to
 * the service. Most tests run the same call twice, once with plain replies and once with changed
 * ones, and compare the two.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, map, Observable } from 'rxjs';
import { Visitor } from '../../../../sandbox/testing.ts';
import { testOperator } from '../../core/http/test-operator';
import type { C_Evento } from './event';
import { SportService } from './sport.service';

/** Changes every value of an answer, from the inside out. */
type Manner = (name: string, value: unknown) => unknown;

/**
 * Each manner serves as the reviver of JSON.parse, which visits inner values first and names list
 * items by their index. So in {"Odds":[[1,2]]} the inner list is called '0' and stays a pair,
 * while the outer one becomes [null,[1,2]].
 */
const manners: Record<string, Manner> = {
  'numbers as texts': (_name, value) => (typeof value === 'number' ? String(value) : value),
  'switches as texts': (_name, value) => (typeof value === 'boolean' ? String(value) : value),
  'gaps in lists': (name, value) => (Array.isArray(value) && !isPair(name) ? [null, ...value] : value),
  'results in another order': (name, value) =>
    name === 'Results' ? (value as unknown[]).toReversed() : value,
};

/** The points of both sides: a list whose places have a meaning. */
const isPair = (name: string) => /^\d+$|^Bases$/.test(name);

/**
 * Each entry becomes a test of its own, once per manner and once more for the answers that tell
 * nothing.
 */
const asks: Record<string, (service: SportService) => Observable<unknown>> = {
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
 * The value at the root is visited last, under an empty name, so a manner can replace the whole
 * answer.
 */
const change = (manner: Manner, text: string) => JSON.stringify(JSON.parse(text, manner));

/** A service whose answers come in a certain manner. */
function start(manner: Manner = (_name, value) => value): SportService {
  // A test starts more than one service; the reset gives each an injector of its own, so that
  // nothing kept by the first can serve the second.
  TestBed.resetTestingModule();
  testOperator(new Visitor(), { PLATFORM: 'Desktop' }, (answer) =>
    answer.pipe(map((reply) => reply.clone({ body: change(manner, reply.body ?? 'null') }))),
  );
  return TestBed.inject(SportService);
}

describe.each(Object.entries(manners))('a server that sends %s', (_name, manner) => {
  it.each(Object.entries(asks))('is understood by %s', async (_operation, ask) => {
    // Awaited to the end before the next start, which resets the module that this service lives
    // in.
    const expected = await firstValueFrom(ask(start()));
    // Two empty lists would be equal and prove nothing.
    expect(expected).not.toEqual([]);
    expect(await firstValueFrom(ask(start(manner)))).toEqual(expected);
  });

  it('is understood on the pages of events', async () => {
    // Follows the way to an event page: the first live and the first coming event are taken from
    // the lists, then their games are loaded.
    const markets = async (service: SportService) => {
      const [{ Events: live }] = await firstValueFrom(service.GetLiveEventsBySportHandle('soccer'));
      const [{ Events: coming }] = await firstValueFrom(service.getHomeEvent('soccer'));
      return Promise.all([
        firstValueFrom(service.getGamesLiveEvent(live[0].NodeId)),
        firstValueFrom(service.getGamesNoLiveEvent(coming[0])),
      ]);
    };
    expect(await markets(start(manner))).toEqual(await markets(start()));
  });
});

/** All that an answer holds, down to its ids, may be missing. */
it.each(Object.entries(asks))('%s outlives an answer that tells nothing', async (_operation, ask) => {
  // The typeof of null is 'object' too, so objects, lists and nulls stay, while texts, numbers and
  // switches turn into null.
  const isPart = (value: unknown) => typeof value === 'object';
  const reply = await firstValueFrom(ask(start((_name, value) => (isPart(value) ? value : null))));
  // JSON.stringify leaves out undefined properties and writes a NaN number as null, so this finds
  // the words only where they were built into a text, as in "undefined - undefined".
  expect(JSON.stringify(reply)).not.toMatch(/undefined|NaN/);
  // Here the lists and objects go as well, and the body is just 'null'.
  expect(await firstValueFrom(ask(start(() => null)))).toBeDefined();
});

it('names what comes without a name by what is known of it', async () => {
  const withoutNames: Manner = (name, value) =>
    ['SportName', 'ParticipantHome', 'ParticipantAway'].includes(name) ? null : value;
  const [{ Events }] = await firstValueFrom(start(withoutNames).GetLiveEventsBySportHandle('soccer'));
  const [{ SportName, liveData, teamHome, teamAway }]: readonly C_Evento[] = Events;
  // The sport still gets its name, and the live data take theirs from the teams of the event.
  expect([SportName, liveData?.ParticipantHome, liveData?.ParticipantAway]).toEqual([
    'Fútbol',
    teamHome,
    teamAway,
  ]);
});
