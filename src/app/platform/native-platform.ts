import { Service } from '@angular/core';
import { noop } from 'rxjs';

/** The push-notification SDK of the shell. It calls back global functions, whose names are passed in its options. */
export interface PushSdk {
  register(options: object): void;
  requestPermission(): void;
  setExternalId(id: string): void;
  getDeviceInformation(answer: (device: { deviceToken?: string }) => void): void;
}

type Answer = (text: string) => void;

/** The install-attribution SDK of the shell. Only its newer versions have `getVersion` and `logEvent`. */
export interface AttributionSdk {
  getVersion?(answer: Answer): void;
  start(options: object, success: Answer, failure: Answer): void;
  onAppOpened(success: Answer, failure: Answer): void;
  setCurrencyCode(code: string): void;
  handleOpenUrl(address: string): void;
  setAppUserId?(userId?: string): void;
  logEvent?(name: string, values: object): void;
  Stop?(stop: boolean): void;
  trackEvent?(name: string, values: object): void;
  stopTracking?(stop: boolean): void;
}

/** A message during a capture. Only those of the type "status" report progress. */
export interface CaptureReport {
  type: string;
  code: string;
  /** The kind of `image`, such as "VD_OBVERSE_WITH_FLASH" or "LIVE". */
  captureType?: string;
  image?: string;
}

type CaptureOptions = Readonly<Record<string, 'YES' | 'NO'>>;
export type CaptureCallbacks = [report: (report: CaptureReport) => void, failure: () => void];

/** The shell's native screens that photograph an identity document and its owner. */
export interface CaptureSdk {
  captureDocument(options: CaptureOptions, models: readonly string[], ...answers: CaptureCallbacks): void;
  captureSelfie(options: CaptureOptions, ...answers: CaptureCallbacks): void;
}

export interface InstalledVersions {
  appVersion: string;
  buildVersion: string;
  currentWebVersion: string;
}

/**
 * The functions of the shell with plugins, which provides them as `globalThis.nativePlatform` (see OPERATING.md).
 * Outside of that shell they do nothing or reject.
 */
@Service()
export class NativePlatform {
  readonly isPluginShell: boolean = false;
  readonly push?: PushSdk;
  readonly attribution?: AttributionSdk;
  readonly capture?: CaptureSdk;
  /** Rejects when the customer denies access to the camera. */
  readonly askForCamera?: () => Promise<void>;

  readonly showSplashScreen: () => void = noop;
  readonly hideSplashScreen: () => void = noop;
  /** The page begins below the bar, which gets this colour. */
  readonly showStatusBar: (colour: string) => void = noop;
  readonly hideStatusBar: () => void = noop;
  readonly lockOrientation: (orientation: 'portrait') => void = noop;
  readonly unlockOrientation: () => void = noop;
  readonly hideFormAccessoryBar: (hide: boolean) => void = noop;
  readonly openInAppBrowser: (address: string, look: object) => void = noop;
  /** Opens an address in the application that the phone has assigned to it. */
  readonly openOutside: (address: string) => void = noop;
  readonly scanBarcode: (options: object) => Promise<string> = unavailable;

  // The keychain. Reading an entry requires the fingerprint.
  readonly hasSecret: (key: string) => Promise<boolean> = () => Promise.resolve(false);
  readonly readSecret: (key: string, prompt: string) => Promise<string> = unavailable;
  readonly saveSecret: (key: string, value: string) => Promise<void> = () => Promise.resolve();
  readonly deleteSecret: (key: string) => Promise<void> = () => Promise.resolve();

  // Updates of the web files in the shell.
  readonly fetchUpdate: () => Promise<void> = unavailable;
  readonly installUpdate: () => Promise<void> = unavailable;
  readonly installedVersions: () => Promise<InstalledVersions> = unavailable;

  constructor() {
    Object.assign(this, (globalThis as { nativePlatform?: Partial<NativePlatform> }).nativePlatform);
  }

  get system(): 'ios' | 'android' | undefined {
    const { userAgent } = navigator;
    // The web view of an iPad calls itself "Macintosh", and there are no shells for desktops.
    if (/iPhone|iPad|iPod|Macintosh/.test(userAgent)) return 'ios';
    return userAgent.includes('Android') ? 'android' : undefined;
  }
}

function unavailable(): Promise<never> {
  return Promise.reject(new Error('Only in the shell with plugins'));
}
