// Measures the home page with many odds on screen, against the stand-in operator and in a real browser.
import { chromium } from '@playwright/test';
import type { Page, Route } from '@playwright/test';
import { cpus } from 'node:os';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { countTimers, measure } from '../e2e/measure.ts';
import { startSandbox } from '../sandbox/server.ts';
import { takePaints, updateByHand, watchPaints } from './bench-page.ts';
import type { Sport } from './bench-page.ts';
import { findChromium } from './chromium.mjs';

const wantedOdds = 300;
const path = 'GetHighlightsEvents';

type Row = readonly [what: string, value: string | number];

/** The highlights as they are answered here: many events, whose odds move only when the measurement says so. */
class Highlights {
  readonly #operator: string;
  #events: Sport['Events'] = [];
  #answers = 0;
  address = '';
  /** How many odds change with each answer. */
  changes = 0;
  /** The application gets no more answers. */
  paused = false;

  constructor(operator: string) {
    this.#operator = operator;
  }

  readonly answer = async (route: Route): Promise<void> => {
    const address = route.request().url();
    if (!this.address) await this.#load(address);
    if (this.paused && address === this.address) return;
    this.#answers += 1;
    for (const { Games } of this.#events.slice(0, this.changes)) {
      const [result] = Games[0].Results;
      result.Odd = result.Odd === 2.1 ? 2.2 : 2.1;
    }
    await route.fulfill({ json: [{ SportHandle: 'soccer', SportName: 'Fútbol', Events: this.#events }] });
  };

  async waitForAnswers(count: number): Promise<void> {
    const last = this.#answers + count;
    while (this.#answers < last) await wait(5);
  }

  /** Leaves out the events that are not needed for so many odds, given how many the page shows of each. */
  cut(odds: number, ofEvents: readonly number[]): void {
    let missing = odds;
    const needed = ofEvents.findIndex((count) => (missing -= count) <= 0);
    this.#events = this.#events.slice(0, needed + 1);
  }

  async #load(address: string): Promise<void> {
    this.address = address;
    const gametypes = new URL(address).searchParams.get('gametypes') ?? '';
    for (const sportHandle of ['soccer', 'tennis']) {
      const query = new URLSearchParams({ sportHandle, count: '100', gametypes });
      const list = `${this.#operator}/tvexonline/home/GetHiglightEventsBySportHandle?${query}`;
      this.#events.push(...((await (await fetch(list)).json()) as Sport['Events']));
    }
  }
}

async function measureFirstLoad(page: Page, url: string): Promise<Row[]> {
  await page.goto(url, { waitUntil: 'networkidle' });
  await page.locator('highlighted-events sb-event').first().waitFor();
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

async function openWithManyOdds(page: Page, url: string, highlights: Highlights): Promise<Row> {
  await page.addInitScript(countTimers);
  await page.route(`**/${path}*`, highlights.answer);
  await page.goto(url);
  const events = page.locator('highlighted-events sb-event');
  await events.first().waitFor();
  // The last part of the page to be drawn.
  await page.locator('home-page tolvan-footer').waitFor({ state: 'attached' });
  const ofEvents = await events.evaluateAll((all) =>
    all.map((event) => event.querySelectorAll('sb-button').length),
  );
  highlights.cut(wantedOdds - (await page.locator('live-events sb-button').count()), ofEvents);
  await highlights.waitForAnswers(5);
  // What is out of sight is not painted.
  await events.nth(2).scrollIntoViewIfNeeded();
  return ['odds on screen', await page.locator('home-page sb-button').count()];
}

async function measureQuietPolls(page: Page, highlights: Highlights): Promise<Row[]> {
  await highlights.waitForAnswers(10);
  const before = await measure(page);
  await page.evaluate(watchPaints);
  await highlights.waitForAnswers(990);
  const after = await measure(page);
  const paints = await page.evaluate(takePaints, path);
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

const middle = (values: number[]) => values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)];

async function measureChanges(page: Page, highlights: Highlights): Promise<Row[]> {
  const take = async () => {
    const paints = await page.evaluate(takePaints, path);
    const time = middle(paints.map(({ milliseconds }) => milliseconds));
    const buttons = Math.max(...paints.map(({ buttons }) => buttons));
    const others = Math.max(...paints.map(({ others }) => others));
    return { time: `${time?.toFixed(1)} ms`, touched: `${buttons} buttons, ${others} other elements` };
  };
  highlights.changes = 3;
  await highlights.waitForAnswers(300);
  const application = await take();
  highlights.paused = true;
  await wait(500);
  await take();
  await page.evaluate(updateByHand, { address: `${highlights.address}&by=hand`, times: 300 });
  const hand = await take();
  return [
    ['touched by a poll that changes three odds', application.touched],
    ['from its answer to the painted odds', application.time],
    ['the same by a hand-written update', hand.time],
  ];
}

const app = join(import.meta.dirname, '../dist/app');
const { url, close } = await startSandbox({ port: 0, app, still: true });
const browser = await chromium.launch({
  executablePath: findChromium(),
  // Frames come as soon as they are ready, so that no time is spent waiting for the next one.
  args: ['--disable-frame-rate-limit', '--disable-gpu-vsync'],
});
const open = () => browser.newPage({ reducedMotion: 'reduce', viewport: { width: 1440, height: 900 } });

const first = await open();
const rows = await measureFirstLoad(first, url);
await first.close();
const globals = { HIGHLIGHTS_RT: 10 };
await fetch(`${url}/sandbox/state`, { method: 'PATCH', body: JSON.stringify({ globals }) });
const page = await open();
const highlights = new Highlights(url);
rows.push(
  await openWithManyOdds(page, url, highlights),
  ...(await measureQuietPolls(page, highlights)),
  ...(await measureChanges(page, highlights)),
);
console.log(`\nThe home page in Chromium ${browser.version()} on ${cpus().length} × ${cpus()[0].model}\n`);
for (const [what, value] of rows) console.log(`${what.padEnd(54)}${value}`);
await browser.close();
await close();
