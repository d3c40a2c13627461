// Measures the home page and the live overview with many odds on screen, and the slots lobby, in a real browser with the
// simulated operator.
import { chromium } from '@playwright/test';
import type { Page, Route } from '@playwright/test';
import { cpus } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { countTimers, measure, waitForFooter } from '../e2e/measure.ts';
import { startSandbox } from '../sandbox/server.ts';
import { measureLobby } from './bench-lobby.ts';
import { takePaints, updateDirectly, observePaints } from './bench-page.ts';
import type { Sport } from './bench-page.ts';
import { measureTrackers } from './bench-trackers.ts';
import { findChromium } from './chromium.mjs';

/**
 * Live odds and highlights on the home page count together towards this number.
 */
const targetOdds = 300;

type Row = readonly [what: string, value: string | number];

/** Replaces the replies for a list of events, so that the measurement controls the number of events and odds changes. */
class PolledList {
  readonly path: string;
  readonly #load: (address: string) => Promise<Sport[]>;
  #sports: Sport[] = [];
  #answers = 0;
  /**
   * The address of the application's first request, empty until then. It also tells the
   * application's requests from those of the baseline.
   */
  address = '';
  /** The number of odds that change with each reply. */
  changes = 0;
  /** Leaves the application's requests without a reply. */
  paused = false;

  constructor(path: string, load: (address: string) => Promise<Sport[]>) {
    this.path = path;
    this.#load = load;
  }

  /**
   * An arrow function, because it is passed to `page.route` on its own and would lose `this` as a
   * method. The first request loads the list; later ones get the same objects again, with whatever
   * `limitOdds` and `changes` did to them.
   */
  readonly answer = async (route: Route): Promise<void> => {
    const address = route.request().url();
    if (!this.address) {
      this.address = address;
      this.#sports = await this.#load(address);
    }
    // Returning without an answer leaves the request pending, so the application keeps waiting.
    // The baseline adds `&by=hand` to the address and is therefore still answered.
    if (this.paused && address === this.address) return;
    this.#answers += 1;
    // Changes the first result of the first market in each of the first `changes` events. Odds of
    // 1.85 become 2.1, then 2.2, then 2.1 again, so each reply differs from the previous one. With
    // 0 changes the slice is empty.
    for (const { Games } of this.#sports[0].Events.slice(0, this.changes)) {
      const [result] = Games[0].Results;
      result.Odd = result.Odd === 2.1 ? 2.2 : 2.1;
    }
    await route.fulfill({ json: this.#sports });
  };

  /**
   * Counts replies from now on, not since the start. Replies withheld by `paused` don't count.
   */
  async waitForAnswers(count: number): Promise<void> {
    const last = this.#answers + count;
    while (this.#answers < last) await wait(5);
  }

  /** Removes the events that are not needed to show `odds` odds. `oddsOfEvents` are the numbers of odds by event. */
  limitOdds(odds: number, oddsOfEvents: readonly number[]): void {
    let missing = odds;
    // With 10 odds and events of 4, 3, 5 and 2, `missing` goes 6, 3, -2: the third event reaches
    // the target, so three events stay. The numbers must add up to at least `odds`.
    const needed = oddsOfEvents.findIndex((count) => (missing -= count) <= 0);
    this.#sports[0].Events.splice(needed + 1);
  }
}

/** Loads the football and tennis events of the next days as one sport. */
async function loadHighlights(address: string): Promise<Sport[]> {
  // Server and game types come from the application's own request, so the fetched events have the
  // markets that it asked for.
  const { origin, searchParams } = new URL(address);
  const Events: Sport['Events'] = [];
  for (const sportHandle of ['soccer', 'tennis']) {
    const gametypes = searchParams.get('gametypes') ?? '';
    const query = new URLSearchParams({ sportHandle, count: '100', gametypes });
    const list = `${origin}/tvexonline/home/GetHiglightEventsBySportHandle?${query}`;
    Events.push(...((await (await fetch(list)).json()) as Sport['Events']));
  }
  // One sport holds both lists, because `answer` and `limitOdds` work on the first sport only.
  return [{ SportHandle: 'soccer', SportName: 'Fútbol', Events }];
}

/** Simulates a busy day: returns ten copies of each live match. */
async function loadBusyDay(address: string): Promise<Sport[]> {
  const sports = (await (await fetch(address)).json()) as Sport[];
  // Event, markets and results of a copy get the same suffix: id `A7` becomes `A70` to `A79`. The
  // suffix is always one digit, so two different ids cannot end up equal.
  const copyOf = <Node extends { NodeId: string }>(node: Node, time: number) => ({
    ...node,
    NodeId: `${node.NodeId}${time}`,
  });
  return sports.map((sport) => ({
    ...sport,
    Events: sport.Events.flatMap((event) =>
      Array.from({ length: 10 }, (_, time) => ({
        ...copyOf(event, time),
        Games: event.Games.map((market) => ({
          ...copyOf(market, time),
          Locked: false,
          Results: market.Results.map((result) => ({ ...copyOf(result, time), Locked: false })),
        })),
      })),
    ),
  }));
}

async function measureFirstLoad(page: Page, url: string): Promise<Row[]> {
  await page.goto(url, { waitUntil: 'networkidle' });
  await page.locator('highlighted-events sb-event').first().waitFor();
  // The document itself is included, since its navigation entry is a kind of
  // `PerformanceResourceTiming` too.
  const sizes = await page.evaluate(() =>
    performance
      .getEntries()
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .map(({ name, transferSize }) => ({ isCode: /\.(js|css)$/.test(name), transferSize })),
  );
  const kilobytes = (list: typeof sizes) =>
    `${Math.round(list.reduce((sum, { transferSize }) => sum + transferSize, 0) / 1000)} kB`;
  return [
    ['first load', kilobytes(sizes)],
    ['of it scripts and styles', kilobytes(sizes.filter(({ isCode }) => isCode))],
  ];
}

/**
 * The timer counter and the route must be in place before `goto`, or the first timers and the
 * first request would be missed.
 */
async function openWithManyOdds(page: Page, url: string, highlights: PolledList): Promise<Row> {
  await page.addInitScript(countTimers);
  await page.route(`**/${highlights.path}*`, highlights.answer);
  await page.goto(url);
  const events = page.locator('highlighted-events sb-event');
  await events.first().waitFor();
  await waitForFooter(page);
  const oddsOfEvents = await events.evaluateAll((all) =>
    all.map((event) => event.querySelectorAll('sb-button').length),
  );
  // With 60 live odds on the page, the highlights have to supply the other 240. The shortened list
  // arrives with the next reply; waiting for five gives the page time to show it.
  highlights.limitOdds(targetOdds - (await page.locator('live-events sb-button').count()), oddsOfEvents);
  await highlights.waitForAnswers(5);
  // The browser paints only the visible part of the page.
  await events.nth(2).scrollIntoViewIfNeeded();
  return ['odds on screen', await page.locator('home-page sb-button').count()];
}

/**
 * Expects `changes` to be 0, so the touched elements are work without a cause. The first ten polls
 * let the page settle before the numbers to compare with are taken. The observer installed here
 * stays in the page, and `measureChanges` and `measureBaseline` rely on it.
 */
async function measureQuietPolls(page: Page, list: PolledList): Promise<Row[]> {
  await list.waitForAnswers(10);
  const before = await measure(page);
  await page.evaluate(observePaints);
  await list.waitForAnswers(990);
  const after = await measure(page);
  const paints = await page.evaluate(takePaints, list.path);
  return [
    [
      'elements touched by 990 polls that change nothing',
      paints.reduce((sum, { buttons, others }) => sum + buttons + others, 0),
    ],
    ['timers after 10 polls, and after 1,000', `${before.timers}, ${after.timers}`],
    ['listeners', `${before.listeners}, ${after.listeners}`],
    ['heap', `${before.megabytes.toFixed(1)} MB, ${after.megabytes.toFixed(1)} MB`],
  ];
}

/**
 * Takes the upper of the two middle values of an even list: 1, 3, 5, 9 gives 5. An empty list
 * gives undefined, which `takeChange` allows for.
 */
const median = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

/**
 * Empties the recorded paints, so each call covers only the time since the previous one. The
 * largest numbers of buttons and of other elements may come from different paints.
 */
async function takeChange(page: Page, { path }: PolledList) {
  const paints = await page.evaluate(takePaints, path);
  const time = median(paints.map(({ milliseconds }) => milliseconds));
  const buttons = Math.max(...paints.map(({ buttons }) => buttons));
  const others = Math.max(...paints.map(({ others }) => others));
  return { time: `${time?.toFixed(1)} ms`, touched: `${buttons} buttons, ${others} other elements` };
}

async function measureChanges(page: Page, list: PolledList): Promise<Row[]> {
  // Stays at 3 afterwards, so the baseline also gets three changed odds with each reply.
  list.changes = 3;
  await list.waitForAnswers(300);
  const { time, touched } = await takeChange(page, list);
  return [
    ['touched by a poll that changes three odds', touched],
    ['from its answer to the painted odds', time],
  ];
}

async function measureBaseline(page: Page, highlights: PolledList): Promise<Row> {
  // The order matters: pausing stops new replies, the wait lets the last ones be painted, and the
  // first `takeChange` discards their paints. Only then do the recorded paints belong to the
  // direct updates.
  highlights.paused = true;
  await wait(500);
  await takeChange(page, highlights);
  // The changed address gets past the pause but still contains the path by which `takePaints`
  // finds the replies.
  await page.evaluate(updateDirectly, { address: `${highlights.address}&by=hand`, times: 300 });
  return ['the same by a hand-written update', (await takeChange(page, highlights)).time];
}

async function openLive(page: Page, url: string, live: PolledList): Promise<Row> {
  await page.addInitScript(countTimers);
  await page.route(`**/${live.path}*`, live.answer);
  await page.goto(`${url}/#/DirectosPage`);
  await page.locator('page-live sb-event').first().waitFor();
  await waitForFooter(page);
  await live.waitForAnswers(50);
  return ['odds on screen', await page.locator('page-live sb-button').count()];
}

function print(title: string, rows: readonly Row[]): void {
  console.log(`\n${title}\n`);
  // The longest label has 53 characters, so at least one space precedes the value.
  for (const [what, value] of rows) console.log(`${what.padEnd(54)}${value}`);
}

const app = join(import.meta.dirname, '../dist/app');
/**
 * The stopped clock keeps odds from changing on their own, so that only `changes` alters them.
 */
const { url, close } = await startSandbox({ port: 0, app, still: true });
/** Sets polling intervals of the application, in milliseconds. */
const setIntervals = (globals: object) =>
  fetch(`${url}/sandbox/state`, { method: 'PATCH', body: JSON.stringify({ globals }) });
const browser = await chromium.launch({
  executablePath: findChromium(),
  // Without a fixed frame rate, the times do not include waiting for the next frame.
  args: ['--disable-frame-rate-limit', '--disable-gpu-vsync'],
});
const open = () => browser.newPage({ reducedMotion: 'reduce', viewport: { width: 1440, height: 900 } });

/**
 * `browser.newPage` creates a context of its own with an empty cache, as on a first visit.
 */
const firstPage = await open();
const rows = await measureFirstLoad(firstPage, url);
await firstPage.close();
const paints = (await measureTrackers(open, url)).map((times) => `${median(times).toFixed(0)} ms`);
rows.push(['first paint with all trackers, and with none', paints.join(', ')]);
// Must come after `measureFirstLoad`: its `networkidle` needs half a second without requests,
// which polls every 10 ms would prevent.
await setIntervals({ HIGHLIGHTS_RT: 10 });
const page = await open();
const highlights = new PolledList('GetHighlightsEvents', loadHighlights);
// The entries are awaited in this order, and each relies on what the previous ones left in the
// page and in `highlights`.
rows.push(
  await openWithManyOdds(page, url, highlights),
  ...(await measureQuietPolls(page, highlights)),
  ...(await measureChanges(page, highlights)),
  await measureBaseline(page, highlights),
);
// Closing the page ends its polling, which would otherwise disturb the measurement of the live
// overview.
await page.close();
await setIntervals({ LIVE_RT: 10 });
const livePage = await open();
const live = new PolledList('GetLiveEventsBySportHandle', loadBusyDay);
const liveRows = [
  await openLive(livePage, url, live),
  ...(await measureQuietPolls(livePage, live)),
  ...(await measureChanges(livePage, live)),
];
print(`The home page in Chromium ${browser.version()} on ${cpus().length} × ${cpus()[0].model}`, rows);
print('The live overview there', liveRows);
print('The slots lobby on a phone', await measureLobby(browser, url));
await browser.close();
await close();
