// The two native shells that communicate with the page through global objects. No framework import: the plain scripts
// of the hosting page use this file, too.
type AndroidShell = Record<string, ((...values: string[]) => unknown) | undefined>;

interface Host {
  TolvanNativeAppAndroid?: AndroidShell;
  TolvanNativeAppIOS?: unknown;
  webkit?: { messageHandlers?: { js2ios?: { postMessage(command: string): void } } };
}

const host = globalThis as Host;

/** The object through which the Android shell receives calls; undefined outside of that shell. */
export function androidShell(): AndroidShell | undefined {
  return host.TolvanNativeAppAndroid;
}

export function isInIosShell(): boolean {
  return Boolean(host.TolvanNativeAppIOS);
}

/** Sends a command to the native shell. Returns false if there is no shell or it doesn't know the command. */
export function sendToShell(
  deviceType: string,
  [method, ...values]: [androidMethod: string, ...values: string[]],
  iosCommand: string,
): boolean {
  try {
    if (deviceType === 'ANDROID') androidShell()![method]!(...values);
    else if (deviceType === 'IOS') sendToIosShell(iosCommand);
    else return false;
    return true;
  } catch {
    return false;
  }
}

/** Older iOS shells react to the navigation, newer ones to the message. */
function sendToIosShell(command: string): void {
  location.href = `js2ios://${command}`;
  host.webkit?.messageHandlers?.js2ios?.postMessage(command);
}
