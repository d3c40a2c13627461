/*
 * Drives the league component with fake timers and a test server, from the arrival of the
 * categories to the polling of the events. The helper open() creates the component, answers the
 * request for categories after a given delay and returns functions that read the chips, tap them
 * and collect requests. Tests then answer those requests by hand and advance the clock, so the
 * order of replies, delays and taps is fixed.
 */
import { inputBinding, outputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Events } from '../../core/events';
import { testServer } from '../../core/http/testing';
import { Page } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { IconSet } from '../../ui/icon/icon-set';
import type { C_CategoryInfo } from '../markets/categories';
import { League, SbLeagueEvents } from './sb-league-events';

const soccer: League = { NodeId: '7', SportHandle: 'soccer', CountryCode: 'ES' };
/**
 * Differs from the soccer league in the sport alone, so different chips in the tests come from the
 * sport and not from the id.
 */
const basketball: League = { NodeId: '7', SportHandle: 'basketball', CountryCode: 'ES' };
/**
 * The last id is a string. It still has to be recognised as one of the main markets: on a Desktop,
 * soccer requests 1;18 and shows no chip for 18.
 */
const categories = [60, 259, '18'].map((CategoryId) => ({ CategoryId, CategoryName: `Chip ${CategoryId}` }));

async function open(league = soccer, PLATFORM = 'smartphone', categoriesDelayMs = 20) {
  const page = new Page('EventoPage', {}, () => Promise.resolve());
  // Stands in for the stack of pages. Setting it to undefined means that the page is no longer in
  // front, which pauses the polling.
  const top = signal<Page | undefined>(page);
  TestBed.configureTestingModule({
    providers: [
      { provide: Page, useValue: page },
      { provide: PageStack, useValue: { top } },
      { provide: IconSet, useValue: {} },
    ],
  });
  const server = testServer({ PLATFORM, HOME_RT: 1000 });
  const chosen: unknown[] = [];
  const fixture = TestBed.createComponent(SbLeagueEvents, {
    bindings: [
      inputBinding('league', () => league),
      inputBinding('polled', () => true),
      outputBinding('filter', ({ name }: C_CategoryInfo) => chosen.push(name)),
    ],
  });
  const element: HTMLElement = fixture.nativeElement;
  const settle = () => vi.advanceTimersByTimeAsync(20);
  // The clock runs before the categories are answered, so this delay decides whether they beat the
  // 3000 ms that the component waits.
  await vi.advanceTimersByTimeAsync(categoriesDelayMs);
  server.expectOne(({ url }) => url.includes('GetCategories')).flush(JSON.stringify(categories));
  await settle();

  return {
    chosen,
    top,
    settle,
    chips: () =>
      [...element.querySelectorAll('sb-filter button')].map(({ textContent }) => textContent.trim()),
    tap: async (index: number) => {
      element.querySelectorAll<HTMLElement>('sb-filter button')[index].click();
      await settle();
    },
    // The events of answer() have neither a date nor a league, so the first word of a row is the
    // name.
    names: () =>
      [...element.querySelectorAll('sb-event')].map(({ textContent }) => textContent.trim().split(' ')[0]),
    /** The pending requests for events. */
    pendingRequests: () =>
      server.match(({ url }) => url.includes('GetEvents')).filter(({ cancelled }) => !cancelled),
  };
}

/**
 * The name doubles as the id, so two answers with different names hold different events.
 */
const answer = (Name: string) => JSON.stringify([{ NodeId: Name, Name, SportHandle: 'soccer', Games: [] }]);

describe('the events of a league', () => {
  // Fake timers have to be installed before open() creates the component, because its timers start
  // in the constructor.
  beforeEach(() => {
    vi.useFakeTimers();
    Element.prototype.scrollTo = vi.fn();
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    {
      league: soccer,
      platform: 'smartphone',
      chips: ['Chip 60', 'Chip 259', 'Chip 18'],
      query: 'category=60',
    },
    {
      league: soccer,
      platform: 'Desktop',
      chips: ['Principal', 'Chip 60', 'Chip 259'],
      query: 'gametypes=1;18',
    },
    {
      league: basketball,
      platform: 'smartphone',
      chips: ['Principal', 'Chip 60', 'Chip 18'],
      query: 'gametypes=',
    },
  ])(
    'of $league.SportHandle are loaded with $query on a $platform',
    async ({ league, platform, chips, query }) => {
      const page = await open(league, platform);
      expect(page.chips()).toEqual(chips);
      expect(page.chosen).toEqual([chips[0]]);
      // Exactly one request: choosing the first category must not load the main markets as well.
      const [request, ...others] = page.pendingRequests();
      expect(others).toEqual([]);
      expect(request.request.urlWithParams).toContain(query);
    },
  );

  it.each([
    { delayMs: 2900, chosen: 'Chip 60', query: 'category=60' },
    { delayMs: 10_000, chosen: 'Principal', query: 'gametypes=1;18' },
  ])(
    'are those of $chosen on a phone when the categories arrive after $delayMs ms',
    async ({ delayMs, chosen, query }) => {
      // After 2900 ms the first category is still in time. After 10,000 ms the main markets were
      // chosen at 3000 ms, and the late categories must neither replace that choice nor emit a
      // second one, but only add their chips.
      const page = await open(soccer, 'smartphone', delayMs);
      expect(page.chosen).toEqual([chosen]);
      expect(page.chips()).toContain(chosen);
      const [request, ...others] = page.pendingRequests();
      expect(others).toEqual([]);
      expect(request.request.urlWithParams).toContain(query);
    },
  );

  it('are those of the category chosen last: the request for the former one is cancelled', async () => {
    const page = await open();
    // Matching takes requests out of the server's open ones, so each call of pendingRequests()
    // returns only those made since the call before.
    const [first] = page.pendingRequests();
    await page.tap(1);
    expect(first.cancelled).toBe(true);
    page.pendingRequests()[0].flush(answer('Segunda'));
    await page.settle();
    expect(page.names()).toEqual(['Segunda']);
  });

  it('are refreshed without a loading indicator while the page is in front', async () => {
    const page = await open();
    const loading = vi.fn();
    // Subscribed after the first request has gone out, so that the check covers the refresh.
    TestBed.inject(Events).subscribe('loading:start', loading);
    page.pendingRequests()[0].flush(answer('Primera'));
    await vi.advanceTimersByTimeAsync(1100);
    page.pendingRequests()[0].flush(answer('Segunda'));
    await page.settle();
    expect(page.names()).toEqual(['Segunda']);
    // With the page out of front, 9 seconds pass without a new request.
    page.top.set(undefined);
    await vi.advanceTimersByTimeAsync(9000);
    expect(page.pendingRequests()).toEqual([]);
    expect(loading).not.toHaveBeenCalled();
  });

  it('are requested again after a failure', async () => {
    const page = await open();
    // The failure must not end the polling: a new request has to follow within 9 seconds, without
    // a tap by the customer.
    page.pendingRequests()[0].flush('', { status: 500, statusText: 'down' });
    await vi.advanceTimersByTimeAsync(9000);
    page.pendingRequests()[0].flush(answer('Primera'));
    await page.settle();
    expect(page.names()).toEqual(['Primera']);
  });
});
