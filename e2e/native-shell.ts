import type { Page } from '@playwright/test';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { plainly } from '../sandbox/content-policy.ts';
import { shellSite as site } from '../sandbox/own-pages.ts';
import { otherSite } from '../sandbox/areas/provider.ts';
import { test as base, expect, type Operator } from './fixtures.ts';

const app = join(import.meta.dirname, '../dist/app');

type Answers = Record<string, (...values: never[]) => unknown>;

/** The newer shell. It is ready some time after the page, and whatever it is asked for takes a moment. */
const plugins = `(() => {
  const order = (name) => (...values) => void tellPhone(name, ...values);
  const question = (name) => async (...values) => {
    const { failure, value } = await tellPhone(name, ...values);
    if (failure) throw new Error(failure);
    return value;
  };
  const every = (kind, names) => Object.fromEntries(names.map((name) => [name, kind(name)]));
  addEventListener('DOMContentLoaded', () => setTimeout(() => {
    globalThis.nativePlatform = {
      isPluginShell: true,
      ...every(order, ['showSplashScreen', 'hideSplashScreen', 'showStatusBar', 'hideStatusBar', 'lockOrientation',
        'unlockOrientation']),
      ...every(question, ['hasSecret', 'readSecret', 'saveSecret', 'deleteSecret', 'fetchUpdate', 'installUpdate',
        'installedVersions']),
      push: {
        ...every(order, ['register', 'requestPermission', 'setExternalId']),
        getDeviceInformation: (answer) => answer({ deviceToken: 'device-1' }),
      },
    };
    document.dispatchEvent(new Event('deviceready'));
  }, 600));
})()`;

/** The older shell for Android, whose object takes nothing but texts and answers by calling the page. */
const android = `globalThis.TolvanNativeAppAndroid = Object.fromEntries(
  ['scanCode', 'setLoggedUser', 'checkTouchId', 'checkStatusCamera', 'getNotification', 'getappversion']
    .map((name) => [name, (...values) => void tellPhone(name, ...values.map(String))]),
)`;

const shells = { plugins, android };

/** A phone with one of the operator's native shells. It keeps what it knows when the page starts anew. */
export class Phone {
  readonly #page: Page;
  readonly #operator: Operator;
  /** What the operator has put into `config.js`. */
  readonly settings: Record<string, unknown>;
  /** What the shell was told, in its order. */
  readonly told: unknown[][] = [];
  readonly keychain = new Map<string, string>();
  /** What the shell answers; everything else it takes in silence. */
  readonly answers: Answers = {
    hasSecret: (key: string) => this.keychain.has(key),
    readSecret: (key: string) => this.keychain.get(key),
    saveSecret: (key: string, value: string) => this.keychain.set(key, value),
    deleteSecret: (key: string) => this.keychain.delete(key),
    fetchUpdate: () => Promise.reject(new Error('nothing new')),
    installedVersions: () => ({ appVersion: '3.1', buildVersion: '7', currentWebVersion: '2027.01.01' }),
    getappversion: () => this.call('androidExtAppVersion', '1.0.4'),
  };

  constructor(page: Page, operator: Operator) {
    this.#page = page;
    this.#operator = operator;
    this.settings = {
      DOMAIN: operator.url,
      XTREME_PUSH_APPKEY: 'key',
      PAYMENT_GATEWAY_ORIGINS: [otherSite(operator.url)],
      TRUSTED_PAYMENT_ORIGINS: [otherSite(operator.url)],
    };
  }

  /** The customer has logged in at an earlier start. */
  async openSession(loginName: string): Promise<void> {
    const form = { loginName, password: 'demo1234' };
    const address = `${this.#operator.url}/tvexonline/account/loginjson`;
    await this.#page.request.post(address, { form, headers: { origin: site } });
  }

  /** Somebody has logged in on this phone before, and left what a fingerprint releases. */
  keep(username: string): void {
    this.keychain.set('cordovaTouchKey', JSON.stringify({ username, password: 'demo1234' }));
  }

  async start(address = ''): Promise<void> {
    await this.#page.goto(`${site}/native.html${address}`);
  }

  /** Calls a function of the page, as the older shells answer. */
  async call(name: string, ...values: unknown[]): Promise<void> {
    await this.#page.evaluate(`${name}(...${JSON.stringify(values)})`);
  }

  /** The customer goes to another application and comes back. */
  async comeBack(): Promise<void> {
    await this.#page.evaluate(`document.dispatchEvent(new Event('resume'))`);
  }

  orders(name: string): unknown[][] {
    return this.told.filter(([told]) => told === name);
  }

  async hear(name: string, values: unknown[]): Promise<{ value?: unknown; failure?: string }> {
    this.told.push([name, ...values]);
    await new Promise((resolve) => setTimeout(resolve, 100));
    try {
      return { value: await this.answers[name]?.(...(values as never[])) };
    } catch (failure) {
      return { failure: (failure as Error).message };
    }
  }
}

interface Fixtures {
  shell: keyof typeof shells;
  phone: Phone;
}

export const test = base.extend<Fixtures>({
  shell: ['plugins', { option: true }],
  userAgent: 'Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Mobile Safari/537.36',
  phone: async ({ page, operator, shell }, use) => {
    const phone = new Phone(page, operator);
    const missing: string[] = [];
    // The stand-in lies on this very machine, which browsers let sites ask only with leave.
    await page.context().grantPermissions(['local-network-access'], { origin: site });
    await page.context().addCookies([{ name: 'tolvan_cookie', value: 'accepted', url: site }]);
    await page.context().route(`${site}/**`, async (route) => {
      const { pathname } = new URL(route.request().url());
      const path = join(app, decodeURIComponent(pathname));
      if (pathname === '/config.js') {
        const body = `GLOBALS = ${JSON.stringify(phone.settings)}`;
        return route.fulfill({ contentType: 'text/javascript', body });
      }
      if (pathname === '/cordova.js') return route.fulfill({ contentType: 'text/javascript', body: '' });
      if (pathname === '/native.html') {
        const body = plainly(readFileSync(path, 'utf8'));
        return route.fulfill({ contentType: 'text/html', body });
      }
      // Nobody looks for what an address may mean: there is a file of that name, or nothing.
      if (existsSync(path) && statSync(path).isFile()) return route.fulfill({ path });
      missing.push(pathname);
      return route.fulfill({ status: 404, body: 'File not found' });
    });
    await page.exposeFunction('tellPhone', (name: string, ...values: unknown[]) => phone.hear(name, values));
    await page.addInitScript(`if (top === self && location.origin === '${site}') ${shells[shell]}`);
    await use(phone);
    expect(missing, 'files that the application lacks').toEqual([]);
  },
});

export { expect };
