/*
 * Visits the pages open to a logged-in customer while the operator returns faulty replies, and
 * expects them to stay usable. A listener collects the teams from each list of events that
 * arrives, and `findProblem` compares those received for the current page with its visible text.
 * The init script supplies the time that separates them from lists of the page before.
 */
import type { Page, Response } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';
import { findDefect } from './page-defects.ts';
import { linksToAllPages, openLink } from './page-links.ts';
import { seeds } from './seeds.ts';

interface Node {
  readonly Name: string;
  readonly Events?: readonly Node[] | null;
}

/** Returns the first team of each event in a reply. */
async function teamsIn(response: Response): Promise<string[]> {
  // Matches `/home/GetEvents`, for example, but not `/home/GetGamesNoLive`.
  const isList = /\/(home|NoSessionTimeout)\/Get\w*Events?/i.test(response.url());
  if (!isList || !response.ok()) return [];
  // A reply that is not JSON counts as an empty list, as a failed one does above.
  const reply = (await response.json().catch(() => [])) as Node[] | { events: Node[] };
  const nodes = 'events' in reply ? reply.events : reply;
  // A node without `Events` is taken as an event itself. "A - B" gives "A".
  return nodes.flatMap((node) => node.Events ?? [node]).map(({ Name }) => Name.split(' - ')[0]);
}

interface ReceivedList {
  readonly requestedAt: number;
  readonly teams: readonly string[];
}

/** Init script: stores the time when the last page was opened, since the page before may load its lists until then. */
function storeOpeningTime(): void {
  // Bound, since the browser's function fails when called without its `history` object.
  const replace = history.replaceState.bind(history);
  history.replaceState = (...state) => {
    // The sum is in milliseconds since 1970, like the start time that Playwright reports for a
    // request, so the two can be compared.
    Object.assign(globalThis, { openedAt: performance.timeOrigin + performance.now() });
    replace(...state);
  };
}

/** Describes what is wrong with the open page, if anything. */
async function findProblem(page: Page, lists: readonly ReceivedList[]): Promise<string | undefined> {
  const defect = await findDefect(page);
  if (defect) return defect;
  const openedAt = await page.evaluate<number>('openedAt');
  const text = await page.locator('body').innerText();
  const teams = lists.filter(({ requestedAt }) => requestedAt >= openedAt).flatMap((list) => list.teams);
  // One visible team is enough, since a page need not show everything it has loaded. Without any
  // teams there is nothing to compare.
  if (teams.length && !teams.some((team) => text.includes(team))) return 'loaded events are not shown';
  return undefined;
}

// The test need not wait for animations.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

const licences = ['nacional', 'mexico', 'colombia', 'panama', 'madrid'];

for (const seed of seeds([7, 8])) {
  test(`every page works with faulty replies of the servers (${seed})`, async ({
    page,
    operator,
    errors,
  }) => {
    // The seed also picks the licence: 7 % 5 = 2 gives `colombia`, and 8 % 5 = 3 gives `panama`.
    await operator.reset({ licence: licences[seed % licences.length] });
    const links = (await linksToAllPages(page)).filter(
      ({ licence, forVisitors }) => !licence && !forVisitors,
    );
    await openSession(page, 'lucia');
    // Switched on only now, so that the faults do not affect the list of links or the login.
    await operator.patch({ faults: seed });
    const lists: ReceivedList[] = [];
    page.on('response', async (response) => {
      const requestedAt = response.request().timing().startTime;
      lists.push({ requestedAt, teams: await teamsIn(response) });
    });
    await page.addInitScript(storeOpeningTime);
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();

    for (const link of links) {
      await test.step(link.page, async () => {
        await openLink(page, link);
        await expect.poll(() => findProblem(page, lists)).toBeUndefined();
        expect(errors).toEqual([]);
        // The tiny timeout makes this an immediate check: an alert that would vanish later still
        // fails the test.
        await expect(page.getByRole('alertdialog')).toHaveCount(0, { timeout: 1 });
      });
    }
  });
}
