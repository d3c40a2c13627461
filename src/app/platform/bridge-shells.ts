// The two native shells that talk to the page through objects of their own. No framework import: the plain scripts
// of the hosting page use this too.
type AndroidShell = Record<string, ((...values: string[]) => unknown) | undefined>;

interface Host {
  TolvanNativeAppAndroid?: AndroidShell;
  TolvanNativeAppIOS?: unknown;
  webkit?: { messageHandlers?: { js2ios?: { postMessage(command: string): void } } };
}

const host = globalThis as Host;

/** The object whose methods the Android shell listens to; absent outside that shell. */
export function androidShell(): AndroidShell | undefined {
  return host.TolvanNativeAppAndroid;
}

export function isInIosShell(): boolean {
  return Boolean(host.TolvanNativeAppIOS);
}

/** Gives a shell an order, in the form that it knows. Answers whether there was a shell to take it. */
export function tellShell(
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

/** Older iOS shells listen to the navigation, newer ones to the message. */
function sendToIosShell(command: string): void {
  location.href = `js2ios://${command}`;
  host.webkit?.messageHandlers?.js2ios?.postMessage(command);
}
