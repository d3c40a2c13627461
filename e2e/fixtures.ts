import type { AxeResults, RunOptions } from 'axe-core';
import { expect, test as base } from '@playwright/test';
import type { FrameLocator, Page, TestInfo } from '@playwright/test';
import { appendFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { startSandbox } from '../sandbox/server.ts';

/** The control door of the test's own stand-in operator. */
export class Operator {
  readonly url: string;

  constructor(url: string) {
    this.url = url;
  }

  reset(options: object = {}): Promise<unknown> {
    return this.#call('POST', 'reset', options);
  }

  patch(state: object): Promise<unknown> {
    return this.#call('PATCH', 'state', state);
  }

  script(reply: object): Promise<unknown> {
    return this.#call('POST', 'replies', reply);
  }

  /** Sends the answers that were scripted as `held`. */
  release(): Promise<unknown> {
    return this.#call('POST', 'release');
  }

  /** Lets the casino's hub tell something to whoever listens. */
  push(type: string, payload: object): Promise<unknown> {
    return this.#call('POST', 'push', { type, payload });
  }

  requests(
    path = '',
  ): Promise<{ method: string; path: string; query: Record<string, string>; body: unknown }[]> {
    return this.#call('GET', `requests?path=${encodeURIComponent(path)}`) as never;
  }

  async #call(method: string, name: string, body?: object): Promise<unknown> {
    const answer = await fetch(`${this.url}/sandbox/${name}`, { method, body: body && JSON.stringify(body) });
    return answer.json();
  }
}

export const isPhone = (page: Page) => page.viewportSize()!.width < 1000;

/**
 * Ends when clicks and the Enter key count again: what has just opened or closed ignores them for a moment. Playwright's
 * own clicks wait for this, `keyboard.press` and `mouse.click` do not.
 */
export const takesClicks = (page: Page) => expect(page.locator('.click-cover')).toHaveCount(0);

/** The page in a frame, once it takes clicks: Playwright does not always notice what lies over a frame. */
export async function openedFrame(page: Page, selector: string): Promise<FrameLocator> {
  await expect(page.locator(selector)).toBeVisible();
  await takesClicks(page);
  return page.frameLocator(selector);
}

/** Whatever page a test ends on must be accessible and whole. */
export async function inspect(page: Page): Promise<void> {
  await page.evaluate(() => {
    const moving = document
      .getAnimations()
      .filter(({ effect }) => Number.isFinite(effect?.getComputedTiming().endTime));
    return Promise.allSettled(moving.map(({ finished }) => finished));
  });
  const countBroken = () =>
    page
      .locator('img:visible')
      .evaluateAll(
        (images) =>
          (images as HTMLImageElement[]).filter((image) => image.complete && !image.naturalWidth).length,
      );
  // Something else takes the place of some that are missing.
  await expect.poll(countBroken, 'broken pictures').toBe(0);
  const hints = await page
    .locator('[title]')
    .evaluateAll((all) =>
      all.filter(({ localName }) => localName.includes('-')).map(({ localName }) => localName),
    );
  expect(hints, 'components whose title the browser shows as a hint').toEqual([]);
  // Colours are in between while something opens.
  await expect.poll(() => accessibilityFaults(page)).toEqual([]);
}

const axe = readFileSync(fileURLToPath(import.meta.resolve('axe-core/axe.min.js')), 'utf8');

interface Checks {
  readonly axe: { run(context: object, options: RunOptions): Promise<AxeResults> };
}

/**
 * The elements that were found accessible in this run and project: by their own tag, classes and attributes and those
 * of all around them, and by which of these are empty: a button may lack its name on one screen only. Screens share most
 * of these, and tests end on many that differ in nothing but names and numbers.
 * The workers share them through a file, which Playwright deletes with the rest of its output before the next run.
 */
class CheckedElements {
  readonly #file: string;

  constructor({ project }: TestInfo) {
    mkdirSync(project.outputDir, { recursive: true });
    this.#file = join(project.outputDir, `accessible-elements-${project.name}`);
  }

  read(): string {
    return existsSync(this.#file) ? readFileSync(this.#file, 'utf8') : '';
  }

  add(names: readonly string[]): void {
    appendFileSync(this.#file, `${names.join(' ')} `);
  }
}

/** Elements that are yet to be checked, by the names under which `CheckedElements` holds them. */
function findNew(checked: string): Map<string, Element> {
  const known = new Set(checked.split(' '));
  const places = new Map<Element, number>();
  const found = new Map<string, Element>();
  for (const element of document.querySelectorAll('*')) {
    const attributes = element
      .getAttributeNames()
      .filter((name) => !name.startsWith('_ng'))
      .map((name) => (element.getAttribute(name) ? name : `${name}=`));
    const text = element.textContent.trim() ? 'text' : '';
    let place = places.get(element.parentElement!) ?? 0;
    for (const letter of [element.localName, ...element.classList, ...attributes, text].join(' '))
      place = Math.imul(place ^ letter.charCodeAt(0), 16777619);
    places.set(element, place);
    const name = place.toString(36);
    if (!known.has(name) && !found.has(name) && element.checkVisibility()) found.set(name, element);
  }
  return found;
}

/** What frames show belongs to other sites, and is left out. */
async function accessibilityFaults(page: Page): Promise<string[]> {
  const checked = new CheckedElements(test.info());
  const unchecked = await page.evaluateHandle(findNew, checked.read());
  try {
    if (!(await unchecked.evaluate((found) => found.size))) return [];
    if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(axe);
    const { faults, names } = await unchecked.evaluate(async (found) => {
      // Some may have left the page meanwhile.
      const present = [...found].filter(([, element]) => element.isConnected);
      if (!present.length) return { faults: [], names: [] };
      const { violations } = await (globalThis as never as Checks).axe.run(
        { include: present.map(([, element]) => element) },
        {
          runOnly: ['wcag2a', 'wcag2aa', 'wcag21aa'],
          resultTypes: ['violations'],
          iframes: false,
        },
      );
      const faults = violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join('\n')}`);
      return { faults, names: present.map(([name]) => name) };
    });
    if (!faults.length) checked.add(names);
    return faults;
  } finally {
    await unchecked.dispose();
  }
}

/** The same day at noon, for servers and browser: shortly before midnight nothing is left to bet on today. */
export async function atNoon(page: Page, operator: Operator): Promise<void> {
  const now = new Date().setUTCHours(11, 0, 0, 0);
  await operator.reset({ now });
  await page.clock.setSystemTime(now);
}

/** Gives the browser a customer's session, as an earlier visit leaves it. */
export async function openSession(page: Page, loginName = 'mateo'): Promise<void> {
  const form = { loginName, password: 'demo1234' };
  const answer = await page.request.post('/tvexonline/account/loginjson', { form });
  expect(await answer.json()).toMatchObject({ status: 'ok' });
}

/** The digits of a new security picture. They count in place of those that the page shows. */
export async function newDigits(page: Page): Promise<string> {
  await expect(page.getByAltText('Código de seguridad')).toHaveJSProperty('complete', true);
  const picture = await page.request.get('/tvexonline/ViewTicket/CaptchaImage');
  return />(\d{5})</.exec(await picture.text())![1];
}

interface Fixtures {
  operator: Operator;
  errors: string[];
  /** Whether the customer has agreed to cookies before: the notice then stays away. */
  cookiesAccepted: boolean;
}

export const test = base.extend<Fixtures, { sandbox: { url: string } }>({
  cookiesAccepted: [true, { option: true }],
  sandbox: [
    async ({}, use) => {
      const sandbox = await startSandbox({ port: 0, app: join(import.meta.dirname, '../dist/app') });
      await use(sandbox);
      await sandbox.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ sandbox }, use) => use(sandbox.url),
  operator: async ({ sandbox }, use) => {
    const operator = new Operator(sandbox.url);
    await operator.reset();
    await use(operator);
  },
  /** Errors that scripts threw in the page, and what its policy kept away; a test that provokes one empties the list. */
  errors: async ({}, use) => {
    const errors: string[] = [];
    await use(errors);
    expect(errors, 'errors in the page').toEqual([]);
  },
  page: async ({ page, operator, errors, cookiesAccepted }, use) => {
    if (cookiesAccepted)
      await page.context().addCookies([{ name: 'tolvan_cookie', value: 'accepted', url: operator.url }]);
    page.on('pageerror', (error) => errors.push(String(error)));
    page.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) errors.push(message.text());
    });
    await use(page);
    if (!page.isClosed() && test.info().status === 'passed') await inspect(page);
  },
});

export { expect };
