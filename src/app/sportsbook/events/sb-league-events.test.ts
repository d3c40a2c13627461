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
const basketball: League = { NodeId: '7', SportHandle: 'basketball', CountryCode: 'ES' };
const categories = [60, 259, '18'].map((CategoryId) => ({ CategoryId, CategoryName: `Chip ${CategoryId}` }));

async function open(league = soccer, PLATFORM = 'smartphone') {
  const page = new Page('EventoPage', {}, () => Promise.resolve());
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
      inputBinding('refreshed', () => true),
      outputBinding('filter', ({ name }: C_CategoryInfo) => chosen.push(name)),
    ],
  });
  const element: HTMLElement = fixture.nativeElement;
  const settle = () => vi.advanceTimersByTimeAsync(20);
  await settle();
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
    names: () =>
      [...element.querySelectorAll('sb-event')].map(({ textContent }) => textContent.trim().split(' ')[0]),
    /** The requests for events that wait for an answer. */
    asked: () => server.match(({ url }) => url.includes('GetEvents')).filter(({ cancelled }) => !cancelled),
  };
}

const answer = (Name: string) => JSON.stringify([{ NodeId: Name, Name, SportHandle: 'soccer', Games: [] }]);

describe('the events of a league', () => {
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
      asks: 'category=60',
    },
    {
      league: soccer,
      platform: 'Desktop',
      chips: ['Principal', 'Chip 60', 'Chip 259'],
      asks: 'gametypes=1;18',
    },
    {
      league: basketball,
      platform: 'smartphone',
      chips: ['Principal', 'Chip 60', 'Chip 18'],
      asks: 'gametypes=',
    },
  ])('of $league.SportHandle open on a $platform with $asks', async ({ league, platform, chips, asks }) => {
    const page = await open(league, platform);
    expect(page.chips()).toEqual(chips);
    expect(page.chosen).toEqual([chips[0]]);
    const [request, ...others] = page.asked();
    expect(others).toEqual([]);
    expect(request.request.urlWithParams).toContain(asks);
  });

  it('are those of the category chosen last, however late the others come', async () => {
    const page = await open();
    const [first] = page.asked();
    await page.tap(1);
    expect(first.cancelled).toBe(true);
    page.asked()[0].flush(answer('Segunda'));
    await page.settle();
    expect(page.names()).toEqual(['Segunda']);
  });

  it('refresh themselves without a sign while the page is in front', async () => {
    const page = await open();
    const loading = vi.fn();
    TestBed.inject(Events).subscribe('loading:start', loading);
    page.asked()[0].flush(answer('Primera'));
    await vi.advanceTimersByTimeAsync(1100);
    page.asked()[0].flush(answer('Segunda'));
    await page.settle();
    expect(page.names()).toEqual(['Segunda']);
    page.top.set(undefined);
    await vi.advanceTimersByTimeAsync(9000);
    expect(page.asked()).toEqual([]);
    expect(loading).not.toHaveBeenCalled();
  });

  it('come again by themselves after a failure', async () => {
    const page = await open();
    page.asked()[0].flush('', { status: 500, statusText: 'down' });
    await vi.advanceTimersByTimeAsync(9000);
    page.asked()[0].flush(answer('Primera'));
    await page.settle();
    expect(page.names()).toEqual(['Primera']);
  });
});
