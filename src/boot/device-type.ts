import { readCookie, writeCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import { deviceStore } from '../app/core/storage';
import { androidShell, isInIosShell, tellShell } from '../app/platform/bridge-shells';

const key = 'NativeDeviceType';
const hour = 3_600_000;

/** A device once seen in a shell stays known, also when the shell is late with its object. */
const stored = deviceStore.read(key) || readCookie(key, 'first');

/** Decides in which shell the page runs, if any. The application asks again for a while after its start. */
export function updateNative(): void {
  const settings = bootConfiguration();
  settings.DEVICE_TYPE = 'web';
  if (stored === 'ANDROID' || stored === 'IOS') settings.DEVICE_TYPE = stored;
  else if (isInIosShell()) remember('IOS');
  else if (androidShell()) remember('ANDROID');
}

function remember(type: string): void {
  bootConfiguration().DEVICE_TYPE = type;
  writeCookie(key, type, { lifetime: hour });
  deviceStore.write(key, type);
}

/** Opens the shell's own screen for another server address. */
export function activateUrlChangerClick(): void {
  tellShell(bootConfiguration().DEVICE_TYPE, ['activateUrlChanger'], 'activateurlchanger');
}
