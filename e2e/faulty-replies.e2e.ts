import type { Page, Response } from '@playwright/test';
import { expect, openSession, test } from './fixtures.ts';
import { findDefect } from './page-defects.ts';
import { openLink, linksToAll } from './page-links.ts';
import { seeds } from './seeds.ts';

interface Node {
  readonly Name: string;
  readonly Events?: readonly Node[] | null;
}

/** The first sides of the events that an answer brings. */
async function eventsOf(response: Response): Promise<string[]> {
  const isList = /\/(home|NoSessionTimeout)\/Get\w*Events?/i.test(response.url());
  if (!isList || !response.ok()) return [];
  const answer = (await response.json().catch(() => [])) as Node[] | { events: Node[] };
  const nodes = 'events' in answer ? answer.events : answer;
  return nodes.flatMap((node) => node.Events ?? [node]).map(({ Name }) => Name.split(' - ')[0]);
}

interface Arrival {
  readonly askedAt: number;
  readonly names: readonly string[];
}

/** Notes when each page is put in front: until then the one before may go on asking for its lists. */
function noteOpenings(): void {
  const replace = history.replaceState.bind(history);
  history.replaceState = (...state) => {
    Object.assign(globalThis, { openedAt: performance.timeOrigin + performance.now() });
    replace(...state);
  };
}

/** What a customer would complain about, if there is anything. */
async function complaint(page: Page, arrivals: readonly Arrival[]): Promise<string | undefined> {
  const flaw = await findDefect(page);
  if (flaw) return flaw;
  const openedAt = await page.evaluate<number>('openedAt');
  const text = await page.locator('body').innerText();
  const arrived = arrivals.filter(({ askedAt }) => askedAt >= openedAt).flatMap(({ names }) => names);
  if (arrived.length && !arrived.some((name) => text.includes(name))) return 'what arrived is not shown';
  return undefined;
}

// Nobody looks at what moves: the walk need not wait for it.
test.use({ contextOptions: { reducedMotion: 'reduce' } });

const licences = ['nacional', 'mexico', 'colombia', 'panama', 'madrid'];

for (const seed of seeds([7, 8])) {
  test(`every page bears a bad day of the operator's servers (${seed})`, async ({
    page,
    operator,
    errors,
  }) => {
    await operator.reset({ licence: licences[seed % licences.length] });
    const links = (await linksToAll(page)).filter(({ licence, forVisitors }) => !licence && !forVisitors);
    await openSession(page, 'lucia');
    await operator.patch({ manners: seed });
    const arrivals: Arrival[] = [];
    page.on('response', async (response) => {
      const askedAt = response.request().timing().startTime;
      arrivals.push({ askedAt, names: await eventsOf(response) });
    });
    await page.addInitScript(noteOpenings);
    await page.goto('/');
    await expect(page.locator('home-page')).toBeVisible();

    for (const link of links) {
      await test.step(link.page, async () => {
        await openLink(page, link);
        await expect.poll(() => complaint(page, arrivals)).toBeUndefined();
        expect(errors).toEqual([]);
        await expect(page.getByRole('alertdialog')).toHaveCount(0, { timeout: 1 });
      });
    }
  });
}
