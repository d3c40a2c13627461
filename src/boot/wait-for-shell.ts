import { androidShell, isInIosShell } from '../app/platform/bridge-shells';
import { sleep } from '../app/platform/idle';

/** Older shells may never add an object to the page, and neither does a browser that has opened the shells' page. */
const timeoutMs = 5000;
const intervalMs = 50;

const isDetected = () => 'nativePlatform' in globalThis || isInIosShell() || Boolean(androidShell());

/** Waits until a native shell has added its object to the page. The shell with plugins often does so late. */
export async function waitForShell(): Promise<void> {
  for (let waited = 0; waited < timeoutMs && !isDetected(); waited += intervalMs) await sleep(intervalMs);
}
