import { addScript } from '../../platform/external-files';
import { sleep, whenIdle } from '../../platform/idle';
import { attempt } from '../attempt';
import { pageScripts } from '../page-scripts';

type Event = Parameters<NonNullable<typeof pageScripts.customInsights>['trackEvent']>;

/** What happened before the library was there. Once it has come, or has failed to, nothing waits any more. */
let early: Event[] | undefined = [];

export function sendToLibrary(...event: Event): void {
  if (pageScripts.customInsights) pageScripts.customInsights.trackEvent(...event);
  else early?.push(event);
}

const settled = Promise.withResolvers<void>();
/** Ends when the library has come, or has failed to. */
export const librarySettled = settled.promise;

/** Neither the library nor the scripts that it brings may hold up the first page: it gets this long to be drawn. */
const headStart = 2000;

/** Fetches the tracking library. Browsers of customers who want no trackers may keep it away. */
export async function loadTrackingLibrary(): Promise<void> {
  await sleep(headStart);
  await whenIdle();
  await addScript('customInsights.js').catch(() => undefined);
  const waiting = early ?? [];
  early = undefined;
  for (const event of waiting) attempt(() => pageScripts.customInsights?.trackEvent(...event));
  settled.resolve();
}
