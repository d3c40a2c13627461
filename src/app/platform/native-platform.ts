import { Service } from '@angular/core';
import { noop } from 'rxjs';

/** The push-notification kit of the shell. It answers through global functions that its options name. */
export interface PushKit {
  register(options: object): void;
  requestPermission(): void;
  setExternalId(id: string): void;
  getDeviceInformation(answer: (device: { deviceToken?: string }) => void): void;
}

type Answer = (text: string) => void;

/** The install-attribution kit of the shell. Only its newer generation tells its version, and logs by `logEvent`. */
export interface AttributionKit {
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

/** Tells how far a capture has come; only those of the type "status" do. */
export interface CaptureReport {
  type: string;
  code: string;
  /** Which of the pictures comes with it, such as "VD_OBVERSE_WITH_FLASH" or "LIVE". */
  captureType?: string;
  image?: string;
}

type CaptureOptions = Readonly<Record<string, 'YES' | 'NO'>>;
export type CaptureAnswers = [report: (report: CaptureReport) => void, failure: () => void];

/** The shell's own screens that photograph a document and its owner. */
export interface CaptureKit {
  captureDocument(options: CaptureOptions, models: readonly string[], ...answers: CaptureAnswers): void;
  captureSelfie(options: CaptureOptions, ...answers: CaptureAnswers): void;
}

export interface InstalledVersions {
  appVersion: string;
  buildVersion: string;
  currentWebVersion: string;
}

/** What the shell with plugins does for the application, as OPERATING.md tells its makers. Elsewhere nothing happens. */
@Service()
export class NativePlatform {
  readonly isPluginShell: boolean = false;
  readonly push?: PushKit;
  readonly attribution?: AttributionKit;
  readonly capture?: CaptureKit;
  /** Fails when the customer does not let the application use the camera. */
  readonly askForCamera?: () => Promise<void>;

  readonly showSplashScreen: () => void = noop;
  readonly hideSplashScreen: () => void = noop;
  /** The bar stands above the page, in this colour. */
  readonly showStatusBar: (colour: string) => void = noop;
  readonly hideStatusBar: () => void = noop;
  readonly lockOrientation: (orientation: 'portrait') => void = noop;
  readonly unlockOrientation: () => void = noop;
  readonly hideFormAccessoryBar: (hide: boolean) => void = noop;
  readonly openInAppBrowser: (address: string, look: object) => void = noop;
  /** By whatever application of the phone knows this kind of address. */
  readonly openOutside: (address: string) => void = noop;
  readonly scanBarcode: (options: object) => Promise<string> = unavailable;

  // The keychain, whose entries are only released by a fingerprint.
  readonly hasSecret: (key: string) => Promise<boolean> = () => Promise.resolve(false);
  readonly readSecret: (key: string, prompt: string) => Promise<string> = unavailable;
  readonly saveSecret: (key: string, value: string) => Promise<void> = () => Promise.resolve();
  readonly deleteSecret: (key: string) => Promise<void> = () => Promise.resolve();

  // Updates of the application's own files.
  readonly fetchUpdate: () => Promise<void> = unavailable;
  readonly installUpdate: () => Promise<void> = unavailable;
  readonly installedVersions: () => Promise<InstalledVersions> = unavailable;

  constructor() {
    Object.assign(this, (globalThis as { nativePlatform?: Partial<NativePlatform> }).nativePlatform);
  }

  get system(): 'ios' | 'android' | undefined {
    const { userAgent } = navigator;
    if (/iPhone|iPad|iPod/.test(userAgent)) return 'ios';
    return userAgent.includes('Android') ? 'android' : undefined;
  }
}

function unavailable(): Promise<never> {
  return Promise.reject(new Error('Only in the shell with plugins'));
}
