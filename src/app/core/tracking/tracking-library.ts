import { addScript } from '../../platform/external-files';
import { sleep, whenIdle } from '../../platform/idle';
import { attempt } from '../attempt';
import { pageScripts } from '../page-scripts';

type Event = Parameters<NonNullable<typeof pageScripts.customInsights>['trackEvent']>;

/** The events before the library was loaded; undefined as soon as loading has succeeded or failed. */
let queue: Event[] | undefined = [];

export function sendToLibrary(...event: Event): void {
  if (pageScripts.customInsights) pageScripts.customInsights.trackEvent(...event);
  else queue?.push(event);
}

const settled = Promise.withResolvers<void>();
/** Resolves when loading the library has succeeded or failed. */
export const librarySettled = settled.promise;

/** The library and its scripts are loaded late, so that they don't slow down the first page. */
const startDelayMs = 2000;

/** Loads the tracking library. Ad blockers may prevent this. */
export async function loadTrackingLibrary(): Promise<void> {
  await sleep(startDelayMs);
  await whenIdle();
  await addScript('customInsights.js').catch(() => undefined);
  const events = queue ?? [];
  queue = undefined;
  for (const event of events) attempt(() => pageScripts.customInsights?.trackEvent(...event));
  settled.resolve();
}
