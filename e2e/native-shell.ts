import type { Page } from '@playwright/test';
import { existsSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { allowPlainHttp } from '../sandbox/content-policy.ts';
import { shellOrigin as site } from '../sandbox/cross-site.ts';
import { otherSite } from '../sandbox/areas/provider.ts';
import { test as base, expect, type Operator } from './fixtures.ts';

const app = join(import.meta.dirname, '../dist/app');

type Handlers = Record<string, (...values: never[]) => unknown>;

/** Init script with the interface of the newer shell. It becomes ready some time after the page, and replies late. */
const plugins = `(() => {
  const command = (name) => (...values) => void callShell(name, ...values);
  const query = (name) => async (...values) => {
    const { failure, value } = await callShell(name, ...values);
    if (failure) throw new Error(failure);
    return value;
  };
  const createAll = (create, names) => Object.fromEntries(names.map((name) => [name, create(name)]));
  addEventListener('DOMContentLoaded', () => setTimeout(() => {
    globalThis.nativePlatform = {
      isPluginShell: true,
      ...createAll(command, ['showSplashScreen', 'hideSplashScreen', 'showStatusBar', 'hideStatusBar', 'lockOrientation',
        'unlockOrientation']),
      ...createAll(query, ['hasSecret', 'readSecret', 'saveSecret', 'deleteSecret', 'fetchUpdate', 'installUpdate',
        'installedVersions']),
      push: {
        ...createAll(command, ['register', 'requestPermission', 'setExternalId']),
        getDeviceInformation: (answer) => answer({ deviceToken: 'device-1' }),
      },
      capture: createAll((name) => () => void callShell(name), ['captureDocument', 'captureSelfie']),
    };
    document.dispatchEvent(new Event('deviceready'));
  }, 600));
})()`;

/** Init script with the interface of the older shell for Android. It takes strings only, and replies by calling the page. */
const android = `globalThis.TolvanNativeAppAndroid = Object.fromEntries(
  ['scanCode', 'setLoggedUser', 'checkTouchId', 'checkStatusCamera', 'getNotification', 'getappversion']
    .map((name) => [name, (...values) => void callShell(name, ...values.map(String))]),
)`;

const shells = { plugins, android };

/** A phone with one of the operator's native shells. Its state survives a reload of the page. */
export class Phone {
  readonly #page: Page;
  readonly #operator: Operator;
  /** The content of `config.js`. */
  readonly settings: Record<string, unknown>;
  /** The page's calls of the shell in their order, each with the name of the function and its arguments. */
  readonly calls: unknown[][] = [];
  readonly keychain = new Map<string, string>();
  /** The functions of the shell that return something. Calls of all others are only recorded. */
  readonly handlers: Handlers = {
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

  /** Gives the shell's browser a customer's session, as an earlier start leaves it. */
  async openSession(loginName: string): Promise<void> {
    const form = { loginName, password: 'demo1234' };
    const address = `${this.#operator.url}/tvexonline/account/loginjson`;
    await this.#page.request.post(address, { form, headers: { origin: site } });
  }

  /** Stores the credentials that a fingerprint releases, as an earlier login on this phone does. */
  storeCredentials(username: string): void {
    this.keychain.set('cordovaTouchKey', JSON.stringify({ username, password: 'demo1234' }));
  }

  async start(address = ''): Promise<void> {
    await this.#page.goto(`${site}/native.html${address}`);
  }

  /** Starts the application after the phone has ended it, and with it the session storage. */
  async restart(): Promise<void> {
    await this.#page.goto(`${site}/config.js`);
    await this.#page.evaluate(() => sessionStorage.clear());
    await this.start();
  }

  /** Calls a global function of the page: the older shells reply this way. */
  async call(name: string, ...values: unknown[]): Promise<void> {
    await this.#page.evaluate(`${name}(...${JSON.stringify(values)})`);
  }

  /** Tells the page that the customer has come back from another application. */
  async resume(): Promise<void> {
    await this.#page.evaluate(`document.dispatchEvent(new Event('resume'))`);
  }

  callsOf(name: string): unknown[][] {
    return this.calls.filter(([called]) => called === name);
  }

  async receive(name: string, values: unknown[]): Promise<{ value?: unknown; failure?: string }> {
    this.calls.push([name, ...values]);
    await new Promise((resolve) => setTimeout(resolve, 100));
    try {
      return { value: await this.handlers[name]?.(...(values as never[])) };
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
    // The simulated operator runs on this machine, to which browsers allow requests only with this permission.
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
        const body = allowPlainHttp(readFileSync(path, 'utf8'));
        return route.fulfill({ contentType: 'text/html', body });
      }
      // Unlike a web server, a shell rewrites no addresses: the file exists under this name, or the request fails.
      if (existsSync(path) && statSync(path).isFile()) return route.fulfill({ path });
      missing.push(pathname);
      return route.fulfill({ status: 404, body: 'File not found' });
    });
    await page.exposeFunction('callShell', (name: string, ...values: unknown[]) =>
      phone.receive(name, values),
    );
    // The shell for Android adds its object to the pages of all sites.
    const origins = shell === 'android' ? [site, operator.url] : [site];
    await page.addInitScript(
      `if (top === self && ${JSON.stringify(origins)}.includes(location.origin)) ${shells[shell]}`,
    );
    await use(phone);
    expect(missing, 'files that the application lacks').toEqual([]);
  },
});

export { expect };
