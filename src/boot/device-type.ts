import { readCookie, writeCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import { deviceStore } from '../app/core/storage';
import { androidShell, isInIosShell, sendToShell } from '../app/platform/bridge-shells';

const storageKey = 'NativeDeviceType';
const hourMs = 3_600_000;

/** The shell of an earlier start, since a shell may add its object to the page too late for `updateNative`. */
const stored = deviceStore.read(storageKey) || readCookie(storageKey, 'first');

/** Detects in which native shell the page runs, if any. The application repeats this for a while after its start. */
export function updateNative(): void {
  const settings = bootConfiguration();
  settings.DEVICE_TYPE = 'web';
  if (stored === 'ANDROID' || stored === 'IOS') settings.DEVICE_TYPE = stored;
  else if (isInIosShell()) remember('IOS');
  else if (androidShell()) remember('ANDROID');
}

function remember(type: string): void {
  bootConfiguration().DEVICE_TYPE = type;
  writeCookie(storageKey, type, { lifetime: hourMs });
  deviceStore.write(storageKey, type);
}

/** Opens the shell's own screen for another server address. */
export function activateUrlChangerClick(): void {
  sendToShell(bootConfiguration().DEVICE_TYPE, ['activateUrlChanger'], 'activateurlchanger');
}
