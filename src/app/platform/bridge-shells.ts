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

/** Older iOS shells listen to the navigation, newer ones to the message. */
export function sendToIosShell(command: string): void {
  location.href = `js2ios://${command}`;
  host.webkit?.messageHandlers?.js2ios?.postMessage(command);
}
