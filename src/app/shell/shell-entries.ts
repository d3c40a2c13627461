import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { noop } from 'rxjs';
import { CookieNames, CookiesService } from '../frame/cookies.service';
import { Events } from '../frame/events';
import { GlobalVars } from '../frame/global-vars';
import { saveDeviceId } from '../frame/operations/account';
import { TrackingService } from '../frame/tracking/tracking.service';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import { androidShell, sendToIosShell } from '../platform/bridge-shells';
import { NativePlatform } from '../platform/native-platform';
import { RouterService } from './router.service';

const shells = ['ANDROID', 'IOS', 'cordova'];

/** What the native shells around the page tell the root, and what the root tells them. */
@Service()
export class ShellEntries {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #userService = inject(UserService);
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);
  readonly #platform = inject(NativePlatform);
  readonly #router = inject(RouterService);

  /** The shell answers with `appVersion`. */
  askForVersion(): void {
    const { deviceType } = this.#globalVars;
    if (deviceType === 'IOS') sendToIosShell('getappversion');
    if (deviceType === 'ANDROID') androidShell()?.['getappversion']?.();
  }

  appVersion(version: string): void {
    this.#globalVars.nativeIOSTouchIdAvailable = true;
    const wanted = this.#globalVars.features.nativeAndroidVersion;
    if (this.#platform.system !== 'android' || version === wanted) return;
    const description = 'Poppup actualizar android';
    this.#tracking.trackEvent(['UpdateAndroidPoppup', version, wanted, description, 'event']);
    void this.#utils.alert('', this.#texts.instant('msgUpdateAndroidApp'), 'Descargar', () => {
      const download = `${location.origin}${location.pathname}#/DownloadApp`;
      open(download);
      location.assign(download);
    });
  }

  /** Ends the shell's own loading screen. Without a shell to tell, the customer still gets to a page. */
  hideLoadingScreen(): void {
    const { system } = this.#platform;
    const hide = androidShell()?.['hideLoadingNative'];
    if (system === 'ios') sendToIosShell('hideLoadingNative');
    else if (system === 'android' && hide) androidShell()!['hideLoadingNative']!();
    else {
      void this.#router.gotoPage('HomePage');
      this.#events.publish('loader:dismiss');
    }
  }

  /** Push notifications reach the device under this tag. */
  saveDeviceId(deviceTag: string): void {
    this.#userService.send(saveDeviceId(deviceTag, this.#globalVars.deviceType)).subscribe({ error: noop });
  }

  /** By this cookie the scripts of the hosting page know the shell at the next start. */
  createCookieNative(deviceType: string): void {
    if (shells.includes(deviceType))
      this.#cookies.setCookie(CookieNames.NativeDeviceType, deviceType, 3_600_000);
  }
}
