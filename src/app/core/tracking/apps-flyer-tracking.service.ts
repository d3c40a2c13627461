import { inject, Service } from '@angular/core';
import { NativePlatform } from '../../platform/native-platform';
import { attempt } from '../attempt';
import { decodeText } from '../decode-text';
import { GlobalVars } from '../global-vars';
import { bootConfiguration } from '../globals';
import { TrackingService } from './tracking.service';

/** What an install or an opening of the application came from. */
interface Attribution {
  is_first_launch?: unknown;
  af_deeplink?: unknown;
  af_dp?: string;
  host?: string;
  link?: string;
}

/** Tells the install-attribution service of the shell with plugins what led to what. */
@Service()
export class AppsFlyerTrackingService {
  readonly #tracking = inject(TrackingService);
  readonly #globalVars = inject(GlobalVars);
  readonly #platform = inject(NativePlatform);

  /** Stays off without the service's key. */
  init(): void {
    const kit = this.#platform.attribution;
    const { AppsFlyerDevKey: devKey, AppsFlyerAppId = '' } = this.#globalVars.features;
    if (!kit || !devKey) return;
    const appId = this.#platform.system === 'ios' ? AppsFlyerAppId : '';
    if (appId) bootConfiguration().APPSFLYER_APPID = appId;
    kit.getVersion?.((version) => console.log(`AppsFlyer SDK version: ${version}`));
    kit.onAppOpened(
      (text) => this.#followOpening(text),
      (text) => this.#report('attributionError', text),
    );
    kit.setCurrencyCode('EUR');
    kit.start(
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
      (text) => this.#followInstall(text),
      (text) => this.#report('initError', text),
    );
    const handleOpenUrl = (address: string) => kit.handleOpenUrl(address);
    Object.assign(globalThis, {
      handleOpenUrl,
      handleOpenURL: handleOpenUrl,
      AppsFlyerOutZone: (name: string, values: object) => this.trackEvent(name, values),
    });
  }

  trackEvent(name: string, values: object): void {
    const kit = this.#platform.attribution;
    if (kit?.getVersion) kit.logEvent?.(name, values);
    else kit?.trackEvent?.(name, values);
  }

  stopTracking(): void {
    const kit = this.#platform.attribution;
    if (kit?.getVersion) kit.Stop?.(true);
    else kit?.stopTracking?.(true);
  }

  #followInstall(text: string): void {
    const { is_first_launch, af_dp } = this.#report('init', text);
    if (String(is_first_launch) === 'true') this.#open(af_dp);
  }

  #followOpening(text: string): void {
    const { af_deeplink, host, af_dp, link } = this.#report('attribution', text);
    if (String(af_deeplink) === 'true' || af_dp) this.#open(host || af_dp || link);
  }

  #report(outcome: string, text: string): Attribution {
    this.#tracking.event('AppsFlyer', { id: outcome, description: text });
    return attempt(() => JSON.parse(text).data as Attribution | undefined) ?? {};
  }

  /** The last part of the address names the page. */
  #open(address: string | undefined): void {
    if (address) this.#globalVars.rootScope.tryToGoPage(decodeText(address).split('/').at(-1)!);
  }
}
