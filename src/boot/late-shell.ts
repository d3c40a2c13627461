import { androidShell, isInIosShell } from '../app/platform/bridge-shells';
import { sleep } from '../app/platform/idle';

/** Older shells may never tell what they are, and neither does a browser that has opened their page. */
const patience = 5000;
const interval = 50;

const isKnown = () => 'nativePlatform' in globalThis || isInIosShell() || Boolean(androidShell());

/** The shells put their objects into the page while it loads, those with plugins often a good while later. */
export async function shellKnown(): Promise<void> {
  for (let waited = 0; waited < patience && !isKnown(); waited += interval) await sleep(interval);
}
