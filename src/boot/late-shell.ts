import { androidShell, isInIosShell } from '../app/platform/bridge-shells';

/** Older shells may never tell what they are, and neither does a browser that has opened their page. */
const patience = 5000;
const pause = 50;

const isKnown = () => 'nativePlatform' in globalThis || isInIosShell() || Boolean(androidShell());

/** The shells put their objects into the page while it loads, those with plugins often a good while later. */
export async function shellKnown(): Promise<void> {
  for (let waited = 0; waited < patience && !isKnown(); waited += pause)
    await new Promise((resolve) => setTimeout(resolve, pause));
}
