import type { Page } from '@playwright/test';
import { Random } from '../sandbox/random.ts';
import { expect, openSession, test } from './fixtures.ts';
import { linksToAllPages } from './page-links.ts';
import type { Link } from './page-links.ts';
import { seeds } from './seeds.ts';

const steps = 40;

/** An element that can be clicked at the given point of the screen. */
interface Target {
  readonly x: number;
  readonly y: number;
  /** The tag name of its component. */
  readonly part: string;
  readonly text: string;
}

/** Finds the elements that can be clicked now, except for links to other sites. */
async function findTargets(page: Page): Promise<Target[]> {
  // Back navigation or a link to an app store may have left the application.
  if (!page.url().startsWith('http')) await page.goto('/');
  const find = page.evaluate(() => {
    const found: Target[] = [];
    for (const element of document.querySelectorAll<HTMLElement>('button, a[href^="#"], input, summary')) {
      if (element.matches(':disabled')) continue;
      const { left, top, width, height } = element.getBoundingClientRect();
      const [x, y] = [left + width / 2, top + height / 2];
      if (!element.contains(document.elementFromPoint(x, y))) continue;
      let component = element.parentElement;
      while (component && !component.localName.includes('-')) component = component.parentElement;
      const text = (element.ariaLabel ?? (element.innerText || element.title)).replace(/\s+/g, ' ').trim();
      found.push({ x, y, part: component?.localName ?? 'body', text });
    }
    return found;
  });
  // The script fails while the browser loads another page, which has nothing to click yet.
  return find.catch(() => []);
}

/** The components of the odds, the bet slip and its keypad. */
const bettingParts = /^(sb-button|slip-|ticket|bet-|stake-|cd-)/;

/** The text for a field, by its `autocomplete` attribute. */
const entries: Record<string, string> = { username: 'lucia', 'current-password': 'demo1234' };

/** Simulates a customer who clicks, types, scrolls and navigates at random. */
class RandomWalk {
  readonly log: string[];
  readonly #page: Page;
  readonly #random: Random;
  readonly #links: readonly Link[];

  constructor(page: Page, random: Random, links: readonly Link[], log: string[]) {
    this.log = log;
    this.#page = page;
    this.#random = random;
    this.#links = links;
  }

  async step(): Promise<void> {
    const chance = this.#random.next();
    if (chance < 0.75) await this.#click();
    else if (chance < 0.8) await this.#scroll();
    else if (chance < 0.87) await this.#type();
    else if (chance < 0.93) await this.#goBack();
    else await this.#openLink();
    await this.#page.waitForTimeout(this.#random.pick([50, 150, 400]));
  }

  /** Half of the clicks are bets. Every component has the same chance, no matter how many buttons it has. */
  async #click(): Promise<void> {
    const all = await findTargets(this.#page);
    const betting = this.#random.next() < 0.5 ? all.filter(({ part }) => bettingParts.test(part)) : [];
    const targets = betting.length ? betting : all;
    if (!targets.length) return void this.log.push('nothing to click');
    const part = this.#random.pick([...new Set(targets.map((target) => target.part))]);
    const { x, y, text } = this.#random.pick(targets.filter((target) => target.part === part));
    const times = this.#random.pick([1, 1, 1, 2]);
    this.log.push(`click "${text}" in ${part}${times > 1 ? ' twice' : ''}`);
    await this.#page.mouse.click(x, y, { clickCount: times, delay: 20 });
  }

  async #scroll(): Promise<void> {
    this.log.push('scroll');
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
    this.log.push(`type ${text}`);
    await this.#page.keyboard.type(text);
    if (this.#random.next() < 0.5) await this.#page.keyboard.press('Enter');
  }

  async #goBack(): Promise<void> {
    this.log.push('go back');
    // The timeout lets this call return before the page may be left.
    await this.#page.evaluate(() => void setTimeout(() => history.back()));
  }

  async #openLink(): Promise<void> {
    const link = this.#random.pick(this.#links);
    this.log.push(`open ${link.address}`);
    await this.#page.evaluate((address) => location.assign(address), link.address);
  }
}

/** Expects that the customer is not stuck: alerts and overlays can be closed, and the bet slip can be opened. */
async function expectNotStuck(page: Page): Promise<void> {
  // An overlay that the last step has closed may still be fading, and back navigation would then leave the application.
  await page.waitForTimeout(500);
  // A request that the customer waits for ends after 30 seconds without a reply.
  const loaders = page.locator('loading-layer, ion-loading');
  await expect(loaders, 'loading overlays that stay').toHaveCount(0, { timeout: 35_000 });
  const alerts = page.getByRole('alertdialog');
  for (let answered = 0; await alerts.count(); answered += 1) {
    expect(answered, 'alerts that keep coming').toBeLessThan(4);
    // An alert that was answered just before disappears by itself.
    const button = alerts.last().getByRole('button').last();
    await button.click({ timeout: 3000 }).catch(() => undefined);
  }
  const overlays = page.locator('ion-modal, .shade');
  const last = async () => (await overlays.elementHandles()).at(-1);
  for (let overlay = await last(), closed = 0; overlay; overlay = await last(), closed += 1) {
    expect(closed, 'back navigation closes the overlays').toBeLessThan(4);
    await page.evaluate(() => history.back());
    // An element that is no longer in the page counts as hidden.
    const isShown = () =>
      overlay!.evaluate((element) => (element as Element).checkVisibility()).catch(() => false);
    await expect.poll(isShown).toBe(false);
  }
  // On phones the mini roulette covers the whole screen until its handle is clicked.
  const roulette = page.locator('roulette-mobile [aria-expanded=true]');
  const handle = page.locator('slip-handle [aria-expanded=false]');
  await expect(async () => {
    if (await roulette.isVisible()) await roulette.click({ timeout: 3000 });
    if (await handle.isVisible()) await handle.click({ timeout: 3000 });
    await expect(handle.filter({ visible: true }), 'the slip opens').toHaveCount(0, { timeout: 1000 });
  }).toPass({ timeout: 20_000 });
  await expect
    .poll(async () => (await findTargets(page)).length, 'something can be clicked')
    .toBeGreaterThan(0);
}

let log: string[];

test.afterEach(() => {
  const { status, title } = test.info();
  if (status !== 'passed') console.log([`Steps of "${title}":`, ...log].join('\n  '));
});

const customers = ['', 'lucia', 'carla', 'mateo'];
const licences = ['nacional', 'mexico', 'colombia', 'panama'];

for (const seed of seeds([1])) {
  test(`a customer who clicks at random never gets stuck (${seed})`, async ({ page, operator, errors }) => {
    const random = new Random(seed);
    const start = Date.parse('2027-03-10T18:00:00Z');
    await operator.reset({ licence: random.pick(licences), still: true, now: start });
    const links = await linksToAllPages(page);
    const customer = random.pick(customers);
    log = [`start as ${customer || 'a visitor'}`];
    if (customer) await openSession(page, customer);
    await operator.patch({ faults: random.pick([0, seed]) });
    page.on('popup', (window) => void window.close());
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();

    const walk = new RandomWalk(page, random, links, log);
    for (let step = 1; step <= steps; step += 1) {
      await walk.step();
      if (step % 10) continue;
      // After this time traders have replied, and odds have changed.
      await operator.patch({ now: start + step * 10_000 });
      await expectNotStuck(page);
      expect(errors).toEqual([]);
    }
  });
}
