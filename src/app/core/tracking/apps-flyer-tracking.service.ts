/*
 * Links the shell's attribution SDK with the application in both directions. init() hands the SDK
 * callbacks for installations and openings, and publishes global functions through which code
 * outside Angular reaches it. Each callback text is first tracked as it came, then parsed, and may
 * lead to a page. The root scope must be set before a callback opens a page, and the features must
 * be filled before init() reads the key.
 */
import { inject, Service } from '@angular/core';
import { NativePlatform } from '../../platform/native-platform';
import { attempt } from '../attempt';
import { decodeText } from '../decode-text';
import { GlobalVars } from '../global-vars';
import { bootConfiguration } from '../globals';
import { TrackingService } from './tracking.service';

/** The link or campaign that has led to an installation or an opening of the application. */
interface Attribution {
  /**
   * Typed as unknown because the value is compared as text: both true and "true" count.
   */
  is_first_launch?: unknown;
  af_deeplink?: unknown;
  af_dp?: string;
  host?: string;
  link?: string;
}

/** Connects the install-attribution SDK of the shell with plugins, and opens the pages that its links name. */
@Service()
export class AppsFlyerTrackingService {
  readonly #tracking = inject(TrackingService);
  readonly #globalVars = inject(GlobalVars);
  readonly #platform = inject(NativePlatform);

  /** Does nothing without the SDK or its key. */
  init(): void {
    const sdk = this.#platform.attribution;
    const { AppsFlyerDevKey: devKey, AppsFlyerAppId = '' } = this.#globalVars.features;
    if (!sdk || !devKey) return;
    const appId = this.#platform.system === 'ios' ? AppsFlyerAppId : '';
    // Written only on iOS with a store id, so the setting otherwise keeps its earlier value.
    if (appId) bootConfiguration().APPSFLYER_APPID = appId;
    sdk.getVersion?.((version) => console.log(`AppsFlyer SDK version: ${version}`));
    // Registered before start(), so that the handler is in place when the SDK begins to deliver.
    sdk.onAppOpened(
      (text) => this.#onOpened(text),
      (text) => this.#report('attributionError', text),
    );
    sdk.setCurrencyCode('EUR');
    sdk.start(
      {
        devKey,
        appId,
        isDebug: false,
        onInstallConversionDataListener: true,
        useUninstallSandbox: false,
        collectIMEI: false,
        collectAndroidID: false,
        waitForATTUserAuthorization: 10,
      },
      (text) => this.#onInstall(text),
      (text) => this.#report('initError', text),
    );
    // The wrapper keeps the SDK as the receiver when the function is called from the global
    // object.
    const handleOpenUrl = (address: string) => sdk.handleOpenUrl(address);
    Object.assign(globalThis, {
      handleOpenUrl,
      handleOpenURL: handleOpenUrl,
      AppsFlyerOutZone: (name: string, values: object) => this.trackEvent(name, values),
    });
  }

  trackEvent(name: string, values: object): void {
    const sdk = this.#platform.attribution;
    // An SDK with getVersion has logEvent instead of trackEvent. The optional calls make this a
    // no-op when the SDK or the method is absent.
    if (sdk?.getVersion) sdk.logEvent?.(name, values);
    else sdk?.trackEvent?.(name, values);
  }

  stopTracking(): void {
    const sdk = this.#platform.attribution;
    if (sdk?.getVersion) sdk.Stop?.(true);
    else sdk?.stopTracking?.(true);
  }

  #onInstall(text: string): void {
    // A failed parse yields an empty object, so this destructuring works and no page opens.
    const { is_first_launch, af_dp } = this.#report('init', text);
    if (String(is_first_launch) === 'true') this.#open(af_dp);
  }

  #onOpened(text: string): void {
    const { af_deeplink, host, af_dp, link } = this.#report('attribution', text);
    // The link is used only when af_deeplink is true and both host and af_dp are empty.
    if (String(af_deeplink) === 'true' || af_dp) this.#open(host || af_dp || link);
  }

  #report(eventId: string, text: string): Attribution {
    // Tracked before parsing, so that unreadable texts are reported too.
    this.#tracking.event('AppsFlyer', { id: eventId, description: text });
    return attempt(() => JSON.parse(text).data as Attribution | undefined) ?? {};
  }

  /** The last part of the address is the name of the page. */
  #open(address: string | undefined): void {
    // For example, "100%/TodayPage" opens TodayPage. An absent address opens nothing.
    if (address) this.#globalVars.rootScope.tryToGoPage(decodeText(address).split('/').at(-1)!);
  }
}
