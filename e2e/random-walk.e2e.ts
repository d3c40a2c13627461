import type { Page } from '@playwright/test';
import { Random } from '../sandbox/random.ts';
import { expect, openSession, test } from './fixtures.ts';
import { linksToAll } from './page-links.ts';
import type { Link } from './page-links.ts';
import { seeds } from './seeds.ts';

const steps = 40;

/** Something that a finger would hit now. */
interface Target {
  readonly x: number;
  readonly y: number;
  /** The component that it belongs to. */
  readonly part: string;
  readonly text: string;
}

/** All that can be pressed, but for links that lead away from the application. */
async function findTargets(page: Page): Promise<Target[]> {
  // Whoever has stepped back out of the application, or left it for a shop that can't be reached here, comes again.
  if (!page.url().startsWith('http')) await page.goto('/');
  const find = page.evaluate(() => {
    const found: Target[] = [];
    for (const element of document.querySelectorAll<HTMLElement>('button, a[href^="#"], input, summary')) {
      if (element.matches(':disabled')) continue;
      const { left, top, width, height } = element.getBoundingClientRect();
      const [x, y] = [left + width / 2, top + height / 2];
      if (!element.contains(document.elementFromPoint(x, y))) continue;
      let owner = element.parentElement;
      while (owner && !owner.localName.includes('-')) owner = owner.parentElement;
      const text = (element.ariaLabel ?? (element.innerText || element.title)).replace(/\s+/g, ' ').trim();
      found.push({ x, y, part: owner?.localName ?? 'body', text });
    }
    return found;
  });
  // There is nothing to press while the browser goes to another page.
  return find.catch(() => []);
}

/** Odds, slip and keypad. */
const bettingParts = /^(sb-button|slip-|ticket|bet-|stake-|cd-)/;

/** What customers write into a field, by what it is for. */
const entries: Record<string, string> = { username: 'lucia', 'current-password': 'demo1234' };

/** A customer who presses whatever comes under his finger. */
class Walk {
  readonly taken: string[];
  readonly #page: Page;
  readonly #random: Random;
  readonly #links: readonly Link[];

  constructor(page: Page, random: Random, links: readonly Link[], taken: string[]) {
    this.taken = taken;
    this.#page = page;
    this.#random = random;
    this.#links = links;
  }

  async step(): Promise<void> {
    const chance = this.#random.next();
    if (chance < 0.75) await this.#press();
    else if (chance < 0.8) await this.#scroll();
    else if (chance < 0.87) await this.#type();
    else if (chance < 0.93) await this.#stepBack();
    else await this.#followLink();
    await this.#page.waitForTimeout(this.#random.pick([50, 150, 400]));
  }

  /** Half of the time he bets. Every part of the screen has the same chance, however many buttons it has. */
  async #press(): Promise<void> {
    const all = await findTargets(this.#page);
    const betting = this.#random.next() < 0.5 ? all.filter(({ part }) => bettingParts.test(part)) : [];
    const targets = betting.length ? betting : all;
    if (!targets.length) return void this.taken.push('nothing to press');
    const part = this.#random.pick([...new Set(targets.map((target) => target.part))]);
    const { x, y, text } = this.#random.pick(targets.filter((target) => target.part === part));
    const times = this.#random.pick([1, 1, 1, 2]);
    this.taken.push(`press "${text}" in ${part}${times > 1 ? ' twice' : ''}`);
    await this.#page.mouse.click(x, y, { clickCount: times, delay: 20 });
  }

  async #scroll(): Promise<void> {
    this.taken.push('scroll');
    const { width, height } = this.#page.viewportSize()!;
    const [x, from, to] = [width / 2, height / 2, height / this.#random.pick([5, 1.5])];
    const client = await this.#page.context().newCDPSession(this.#page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...places: number[]) =>
      client.send('Input.dispatchTouchEvent', { type, touchPoints: places.map((y) => ({ x, y })) });
    await touch('touchStart', from);
    for (const part of [0.3, 0.7, 1]) await touch('touchMove', from + (to - from) * part);
    await touch('touchEnd');
    await client.detach();
  }

  async #type(): Promise<void> {
    const field = await this.#page.evaluate(() => document.activeElement?.getAttribute('autocomplete'));
    const text = entries[field ?? ''] ?? String(this.#random.between(1, 50));
    this.taken.push(`type ${text}`);
    await this.#page.keyboard.type(text);
    if (this.#random.next() < 0.5) await this.#page.keyboard.press('Enter');
  }

  async #stepBack(): Promise<void> {
    this.taken.push('step back');
    // The last one leaves the application.
    await this.#page.evaluate(() => void setTimeout(() => history.back()));
  }

  async #followLink(): Promise<void> {
    const link = this.#random.pick(this.#links);
    this.taken.push(`follow ${link.address}`);
    await this.#page.evaluate((address) => location.assign(address), link.address);
  }
}

/** Wherever customers have come to, they can answer what they are asked, put aside what covers the page, and bet. */
async function expectWayOn(page: Page): Promise<void> {
  // What the last step has closed still fades, and another step back would leave the application.
  await page.waitForTimeout(500);
  await expect(page.locator('loading-layer, ion-loading'), 'a cover stays').toHaveCount(0);
  const alerts = page.getByRole('alertdialog');
  for (let answered = 0; await alerts.count(); answered += 1) {
    expect(answered, 'alerts in circles').toBeLessThan(4);
    // One that has just been answered goes by itself.
    const answer = alerts.last().getByRole('button').last();
    await answer.click({ timeout: 3000 }).catch(() => undefined);
  }
  const covers = page.locator('ion-modal, .shade');
  const last = async () => (await covers.elementHandles()).at(-1);
  for (let cover = await last(), taken = 0; cover; cover = await last(), taken += 1) {
    expect(taken, 'steps back take nothing away').toBeLessThan(4);
    await page.evaluate(() => history.back());
    // What has gone from the page, or with it, is out of sight too.
    const isShown = () =>
      cover!.evaluate((element) => (element as Element).checkVisibility()).catch(() => false);
    await expect.poll(isShown).toBe(false);
  }
  // The small roulette has the whole screen of a phone until its handle puts it away.
  const roulette = page.locator('roulette-mobile [aria-expanded=true]');
  const handle = page.locator('slip-handle [aria-expanded=false]');
  await expect(async () => {
    if (await roulette.isVisible()) await roulette.click({ timeout: 3000 });
    if (await handle.isVisible()) await handle.click({ timeout: 3000 });
    await expect(handle.filter({ visible: true }), 'the slip opens').toHaveCount(0, { timeout: 1000 });
  }).toPass({ timeout: 20_000 });
  await expect
    .poll(async () => (await findTargets(page)).length, 'something can be pressed')
    .toBeGreaterThan(0);
}

let taken: string[];

test.afterEach(() => {
  const { status, title } = test.info();
  if (status !== 'passed') console.log([`Steps of "${title}":`, ...taken].join('\n  '));
});

const customers = ['', 'lucia', 'carla', 'mateo'];
const licences = ['nacional', 'mexico', 'colombia', 'panama'];

for (const seed of seeds([1])) {
  test(`customers can go on wherever chance leads them (${seed})`, async ({ page, operator, errors }) => {
    const random = new Random(seed);
    const start = Date.parse('2027-03-10T18:00:00Z');
    await operator.reset({ licence: random.pick(licences), still: true, now: start });
    const links = await linksToAll(page);
    const customer = random.pick(customers);
    taken = [`start as ${customer || 'a visitor'}`];
    if (customer) await openSession(page, customer);
    await operator.patch({ manners: random.pick([0, seed]) });
    page.on('popup', (window) => void window.close());
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();

    const walk = new Walk(page, random, links, taken);
    for (let step = 1; step <= steps; step += 1) {
      await walk.step();
      if (step % 10) continue;
      // Traders have answered by then, and odds have moved.
      await operator.patch({ now: start + step * 10_000 });
      await expectWayOn(page);
      expect(errors).toEqual([]);
    }
  });
}
