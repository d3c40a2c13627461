/*
 * Checks the grouping of live events by league and the extra video sport, and then the overview
 * page that uses both. The page tests feed whole replies through answer, each a list of sports
 * with their events, and read the leagues, sports and country chips that result. State carries
 * over between answers, so their order is part of each test.
 */
import type { C_SportsLive } from '../../sportsbook/data/catalogue';
import { readEvent } from '../../sportsbook/data/read-event';
import { openPolledPage } from '../testing';
import { DirectosPage } from './directos-page';
import { leaguesOf, withVideoLive } from './live-lists';

const event = (NodeId: string, LeagueName: string, Priority = 0, more = {}) =>
  readEvent({ NodeId, LeagueName, Priority, isLive: true, ...more });
const ids = (rows: readonly { NodeId: string }[]) => rows.map(({ NodeId }) => NodeId).join();

it('puts the leagues of the highest priority first', () => {
  const events = [event('a', 'L1', 10), event('b', 'L2', 2), event('c', 'L3', 5), event('d', 'L2')];
  // L2 comes last although b precedes c in the input: its highest priority is 2, against 5 for L3.
  // Event d has priority 0 but stays with its league.
  expect(leaguesOf(events).map(({ events: own }) => ids(own))).toEqual(['a', 'c', 'b,d']);
});

it('separates leagues of the same name', () => {
  const events = ['ES', 'AR'].map((country) =>
    event(country, 'Primera División', 1, { CountryCode: country, ParentNodeId: country }),
  );
  expect(leaguesOf(events).map(({ country }) => country)).toEqual(['ES', 'AR']);
});

it('collects the events with video from all sports', () => {
  const sport = (SportHandle: string, ...Events: C_SportsLive['Events']): C_SportsLive => ({
    NodeId: SportHandle,
    Name: SportHandle,
    SportHandle,
    Events,
  });
  const watched = event('a', 'L1', 0, { StreamingEnabled: 'img' });
  const [video, ...others] = withVideoLive([sport('golf', event('b', 'L1')), sport('tennis', watched)]);
  expect(video).toMatchObject({ SportId: '0', Events: [watched] });
  expect(others).toHaveLength(2);
  // Golf alone has no event with video, so no video sport is put in front.
  expect(withVideoLive(others.slice(0, 1))).toHaveLength(1);
});

describe('the overview', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  const soccer = (...Events: unknown[]) => ({ NodeId: '1', Name: 'Fútbol', SportHandle: 'soccer', Events });
  const tennis = { ...soccer(event('t', 'Open')), NodeId: '2', Name: 'Tenis', SportHandle: 'tennis' };
  // The league name contains the country, so events of different countries fall into different
  // leagues.
  const ofCountry = (id: string, CountryCode: string, Priority = 0) =>
    event(id, `Liga ${CountryCode}`, Priority, { CountryCode, CountryName: CountryCode });

  it('shows the events of the last reply, by priority', async () => {
    const { shown, answer } = await openPolledPage(DirectosPage, 'DirectosPage');
    const leagues = () => shown['leagues']().map(({ events }) => ids(events));
    await answer([soccer(ofCountry('a', 'ES', 5), ofCountry('b', 'AR', 1)), tennis]);
    expect(leagues()).toEqual(['a', 'b']);
    // Event c comes first with priority 9 against 1, and a is gone because the new reply replaces
    // the list.
    await answer([soccer(ofCountry('b', 'AR', 1), ofCountry('c', 'MX', 9))]);
    expect(leagues()).toEqual(['c', 'b']);
    expect(shown['sports']()).toHaveLength(1);
    // The chips stay as they are, since the customer may be about to click one.
    expect(shown['countries']()?.map(({ name }) => name)).toEqual(['Todos', 'ES', 'AR']);
    // Soccer is still the chosen sport but missing from this reply, so the page falls back to the
    // events of the first sport in it.
    await answer([tennis]);
    expect(leagues()).toEqual(['t']);
  });

  it('opens the first ten leagues, and again those of the country that the customer chooses', async () => {
    const { shown, answer } = await openPolledPage(DirectosPage, 'DirectosPage');
    const countries = Array.from({ length: 11 }, (_, index) => `C${index}`);
    await answer([soccer(...countries.map((country) => ofCountry(country, country)))]);
    // Index 10 is the eleventh league, the first one beyond the ten that start open.
    const last = shown['leagues']()[10];
    expect(shown['startsOpen'](last, 10)).toBe(false);
    // The league moves up when another one ends, but stays closed.
    expect(shown['startsOpen'](last, 9)).toBe(false);
    // A change of country makes the page start a new map of open leagues, so the stored false is
    // forgotten and index 0 decides.
    shown['country'].set({ name: 'C10', code: 'C10' });
    expect(shown['startsOpen'](last, 0)).toBe(true);
  });
});
