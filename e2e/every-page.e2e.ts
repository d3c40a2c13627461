/*
 * Opens the application's pages one after another, for five licences, logged in and out, and looks
 * for defects, accessibility faults and errors. Each test builds a `Round` and hands it to
 * `openLinks` on phones or to `clickEntries` on wider windows; both run its `check` on what has
 * opened. Since a test visits many pages in one browser page, each check ends by closing overlays,
 * so that the next step starts with a free page.
 */
import type { Page } from '@playwright/test';
import { licenceOf } from '../sandbox/licences.ts';
import { checkPage, expect, isPhone, openSession, test } from './fixtures.ts';
import { findDefect } from './page-defects.ts';
import { clickAndWait, linksToAllPages, openLink } from './page-links.ts';

/** Closes all alerts and dialogs by back navigation. */
async function closeOverlays(page: Page): Promise<void> {
  const overlays = '[role=alertdialog], ion-modal';
  // Goes back once per overlay and waits until one has gone: with two open, until fewer than 2 are
  // left, then fewer than 1. Without the wait, a further step back could come too early and leave
  // the page itself.
  for (let left = await page.locator(overlays).count(); left > 0; left -= 1) {
    await page.evaluate(() => history.back());
    const isClosed = ([selector, left]: [string, number]) =>
      document.querySelectorAll(selector).length < left;
    // The function runs in the browser and cannot see the variables of the test, so they are
    // passed as an argument.
    await page.waitForFunction(isClosed, [overlays, left] as [string, number]);
  }
}

// The test need not wait for animations.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

async function expectNoDefects(page: Page, errors: readonly string[]): Promise<void> {
  // Retries, since a page that is still loading may look defective for a moment.
  await expect.poll(() => findDefect(page), { intervals: [50, 100, 250] }).toBeUndefined();
  await checkPage(page);
  expect(errors).toEqual([]);
  await closeOverlays(page);
}

interface Round {
  readonly page: Page;
  readonly licence: string;
  readonly isLogged: boolean;
  /** 0 or 1: the half of the links or menus that this round opens. */
  readonly half: number;
  readonly check: () => Promise<void>;
}

async function openLinks({ page, licence, isLogged, half, check }: Round): Promise<void> {
  const links = await linksToAllPages(page);
  // Of five links, half 0 opens those at 0, 2 and 4, and half 1 those at 1 and 3, so the two
  // rounds together cover the list.
  for (const link of links.filter((_, index) => index % 2 === half)) {
    await test.step(link.address, async () => {
      // Madrid has the pages of the licence Nacional, too.
      const isInCountry = !link.licence || licenceOf(link.licence).country === licenceOf(licence).country;
      // Links of another country, and links for visitors once a customer is logged in, must end on
      // the home page.
      const isRedirected = !isInCountry || (link.forVisitors && isLogged);
      await openLink(page, isRedirected ? { ...link, page: 'HomePage' } : link);
      const opensLogin = link.needsLogin && !isLogged;
      await expect(page.locator('login-page')).toHaveCount(opensLogin ? 1 : 0);
      // Where a login is required, the dialog is the expected result, and it is closed instead of
      // checking the page.
      await (opensLogin ? closeOverlays(page) : check());
    });
  }
}

const menus = [
  ['sports-menu .list button'],
  ['user-menu :is(.list, footer) button', 'tolvan-navbar nav button', 'tolvan-footer a[href^="#"]'],
];
const customerMenus = [menus[0], [...menus[1], 'home-shortcuts button']];

async function clickEntries({ page, isLogged, half, check }: Round): Promise<void> {
  await expect(page.locator('sports-menu h2'), 'both lists of sports').toHaveCount(2);
  for (const menu of (isLogged ? customerMenus : menus)[half]) {
    // Only the last child of `ion-nav` is searched, not the earlier pages that it still holds. The
    // entry for logging out is left out, since it would end the session for the entries after it.
    const entries = page
      .locator('ion-nav > :last-child, side-menu')
      .locator(menu)
      .filter({ hasNotText: 'Cerrar sesión' });
    // A click may have led to a page without this menu. The home page is opened again in that case
    // only.
    const find = async () => {
      if (await entries.count()) return;
      await openLink(page, { page: 'HomePage', address: '#/HomePage' });
      // The footer is rendered when it is scrolled into view.
      await page.evaluate(() =>
        document.querySelector('ion-nav > :last-child .footer-place')?.scrollIntoView(),
      );
      await entries.first().waitFor({ state: 'attached' });
    };
    await find();
    // The names are read once and serve as titles of the steps. The entries themselves are found
    // anew by their index, since the page has changed in between.
    for (const [index, name] of (await entries.allTextContents()).entries()) {
      await test.step(`${menu} ${name.trim()}`, async () => {
        await find();
        await clickAndWait(entries.nth(index));
        await check();
      });
    }
  }
}

const licences = ['nacional', 'madrid', 'mexico', 'colombia', 'panama'];
/**
 * Five licences, two states of login and two halves make 20 tests.
 */
const rounds = licences.flatMap((licence) =>
  ['', 'lucia'].flatMap((customer) => [0, 1].map((half) => ({ licence, customer, half }))),
);

for (const { licence, customer, half } of rounds) {
  const title = `${licence}, ${customer || 'logged out'}, ${half ? 'second' : 'first'} half`;
  test(`every link or menu entry opens a page without defects (${title})`, async ({
    page,
    operator,
    errors,
  }) => {
    await operator.reset({ licence, still: true });
    // Failed downloads are also logged as errors in the console, but do not count here. The others
    // join the list that `expectNoDefects` compares.
    page.on('console', (message) => {
      const isApplicationError =
        message.type() === 'error' && !message.text().startsWith('Failed to load resource');
      if (isApplicationError) errors.push(message.text());
    });
    if (customer) await openSession(page, customer);
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();
    const check = () => expectNoDefects(page, errors);
    // The menus are tested on desktops, where they have the most entries, and the links on phones.
    await (isPhone(page) ? openLinks : clickEntries)({ page, licence, isLogged: !!customer, half, check });
  });
}
