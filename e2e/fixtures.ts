import type { AxeResults, RunOptions } from 'axe-core';
import { expect, test as base } from '@playwright/test';
import type { FrameLocator, Page, TestInfo } from '@playwright/test';
import { appendFileSync, existsSync, mkdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { startSandbox } from '../sandbox/server.ts';

/** Controls the simulated operator, of which each test worker has its own. */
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

  /** Sends the replies that were scripted as `held`. */
  release(): Promise<unknown> {
    return this.#call('POST', 'release');
  }

  /** Sends a message of the casino's hub to all pages that are connected to it. */
  push(type: string, payload: object): Promise<unknown> {
    return this.#call('POST', 'push', { type, payload });
  }

  requests(
    path = '',
  ): Promise<{ method: string; path: string; query: Record<string, string>; body: unknown }[]> {
    return this.#call('GET', `requests?path=${encodeURIComponent(path)}`) as never;
  }

  async #call(method: string, name: string, body?: object): Promise<unknown> {
    const response = await fetch(`${this.url}/sandbox/${name}`, {
      method,
      body: body && JSON.stringify(body),
    });
    return response.json();
  }
}

export const isPhone = (page: Page) => page.viewportSize()!.width < 1000;

/**
 * Waits until the page accepts clicks and the Enter key. It ignores them for a moment after a dialog or page has opened
 * or closed, so that a double click has no second effect. `locator.click` waits for this by itself, `keyboard.press`
 * and `mouse.click` do not.
 */
export const waitUntilClickable = (page: Page) => expect(page.locator('.click-cover')).toHaveCount(0);

/** Waits until a frame accepts clicks: Playwright does not always notice an element that covers a frame. */
export async function waitForFrame(page: Page, selector: string): Promise<FrameLocator> {
  await expect(page.locator(selector)).toBeVisible();
  await waitUntilClickable(page);
  return page.frameLocator(selector);
}

/** Checks the open page for broken images, unwanted tooltips and accessibility violations. Every test ends with this. */
export async function checkPage(page: Page): Promise<void> {
  await page.evaluate(() => {
    const animations = document
      .getAnimations()
      .filter(({ effect }) => Number.isFinite(effect?.getComputedTiming().endTime));
    return Promise.allSettled(animations.map(({ finished }) => finished));
  });
  const countBrokenImages = () =>
    page
      .locator('img:visible')
      .evaluateAll(
        (images) =>
          (images as HTMLImageElement[]).filter((image) => image.complete && !image.naturalWidth).length,
      );
  // Retries, since the application replaces some missing images by others.
  await expect.poll(countBrokenImages, 'broken images').toBe(0);
  const tooltips = await page
    .locator('[title]')
    .evaluateAll((all) =>
      all.filter(({ localName }) => localName.includes('-')).map(({ localName }) => localName),
    );
  expect(tooltips, 'components whose `title` input is also a tooltip').toEqual([]);
  // Retries, since the contrast of colours changes during a transition.
  await expect.poll(() => accessibilityFaults(page)).toEqual([]);
}

const axe = readFileSync(fileURLToPath(import.meta.resolve('axe-core/axe.min.js')), 'utf8');

interface AxeWindow {
  readonly axe: { run(context: object, options: RunOptions): Promise<AxeResults> };
}

/**
 * The elements that were found accessible earlier in this run and project, so that the slow check skips them: most pages
 * consist of the same elements, with other names and numbers.
 * An element is known by a hash of its tag, classes and attributes and those of its ancestors. The hash includes which
 * attributes and texts are empty, since a button may lack its name on one page only.
 * The workers share the hashes through a file, which Playwright deletes with its other output before the next run.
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

  add(hashes: readonly string[]): void {
    appendFileSync(this.#file, `${hashes.join(' ')} `);
  }
}

/** Returns the visible elements whose hashes are not among those of `CheckedElements`. Runs in the page. */
function findUnchecked(checked: string): Map<string, Element> {
  const known = new Set(checked.split(' '));
  const hashes = new Map<Element, number>();
  const found = new Map<string, Element>();
  for (const element of document.querySelectorAll('*')) {
    const attributes = element
      .getAttributeNames()
      .filter((name) => !name.startsWith('_ng'))
      .map((name) => (element.getAttribute(name) ? name : `${name}=`));
    const text = element.textContent.trim() ? 'text' : '';
    let hash = hashes.get(element.parentElement!) ?? 0;
    for (const letter of [element.localName, ...element.classList, ...attributes, text].join(' '))
      hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619);
    hashes.set(element, hash);
    const key = hash.toString(36);
    if (!known.has(key) && !found.has(key) && element.checkVisibility()) found.set(key, element);
  }
  return found;
}

/** Frames are left out, since their content belongs to other sites. */
async function accessibilityFaults(page: Page): Promise<string[]> {
  const checked = new CheckedElements(test.info());
  const unchecked = await page.evaluateHandle(findUnchecked, checked.read());
  try {
    if (!(await unchecked.evaluate((found) => found.size))) return [];
    if (!(await page.evaluate(() => 'axe' in globalThis))) await page.evaluate(axe);
    const { faults, hashes } = await unchecked.evaluate(async (found) => {
      // Elements may have been removed from the page meanwhile.
      const present = [...found].filter(([, element]) => element.isConnected);
      if (!present.length) return { faults: [], hashes: [] };
      const { violations } = await (globalThis as never as AxeWindow).axe.run(
        { include: present.map(([, element]) => element) },
        {
          runOnly: ['wcag2a', 'wcag2aa', 'wcag21aa'],
          resultTypes: ['violations'],
          iframes: false,
        },
      );
      const faults = violations.map(({ id, nodes }) => `${id}: ${nodes.map(({ html }) => html).join('\n')}`);
      return { faults, hashes: present.map(([hash]) => hash) };
    });
    if (!faults.length) checked.add(hashes);
    return faults;
  } finally {
    await unchecked.dispose();
  }
}

/** Sets the clocks of the servers and the browser to noon of today: shortly before midnight no events are left. */
export async function setClocksToNoon(page: Page, operator: Operator): Promise<void> {
  const now = new Date().setUTCHours(11, 0, 0, 0);
  await operator.reset({ now });
  await page.clock.setSystemTime(now);
}

/** Logs a customer in without the login dialog: the browser gets the session cookie, as after an earlier visit. */
export async function openSession(page: Page, loginName = 'mateo'): Promise<void> {
  const form = { loginName, password: 'demo1234' };
  const response = await page.request.post('/tvexonline/account/loginjson', { form });
  expect(await response.json()).toMatchObject({ status: 'ok' });
}

/** Loads a new captcha and returns its digits. The server then expects these, and not the digits that the page shows. */
export async function solveCaptcha(page: Page): Promise<string> {
  await expect(page.getByAltText('Código de seguridad')).toHaveJSProperty('complete', true);
  const captcha = await page.request.get('/tvexonline/ViewTicket/CaptchaImage');
  return />(\d{5})</.exec(await captcha.text())![1];
}

interface Fixtures {
  operator: Operator;
  errors: string[];
  /** Whether the customer has accepted cookies earlier, so that the cookie notice does not appear. */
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
  /**
   * Uncaught errors in the page, and violations of its content security policy. They fail the test; one that provokes
   * them empties the list.
   */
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
    if (!page.isClosed() && test.info().status === 'passed') await checkPage(page);
  },
});

export { expect };
