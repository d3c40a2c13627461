import type { Page, Route } from '@playwright/test';

/** Measures the first contentful paint of first visits, with all trackers accepted and with all trackers blocked. */
export async function measureTrackers(
  open: () => Promise<Page>,
  url: string,
): Promise<[all: number[], none: number[]]> {
  const visits = { trackers: [] as number[], blocked: [] as number[] };
  for (let visit = 0; visit < 15; visit++)
    for (const [kind, paints] of Object.entries(visits)) {
      const page = await open();
      await page.addInitScript(() => {
        document.cookie = 'tolvan_cookie=accepted';
        const everything = { customOK: true, analyticsOK: true, advertismentOK: true };
        localStorage.setItem('cookieConsent', JSON.stringify(everything));
      });
      // Both kinds of visits are routed, since routing takes time itself.
      const answer = (route: Route) => (kind === 'blocked' ? route.abort() : route.continue());
      await page.route(/customInsights|trackers\//, answer);
      await page.goto(url);
      await page.locator('highlighted-events sb-event').first().waitFor();
      if (kind !== 'blocked') await page.waitForFunction(() => 'customInsights' in globalThis);
      paints.push(
        await page.evaluate(() => performance.getEntriesByName('first-contentful-paint')[0].startTime),
      );
      await page.close();
    }
  return [visits.trackers, visits.blocked];
}
