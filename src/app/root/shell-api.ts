import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { sendToShell } from '../platform/bridge-shells';
import { NativePlatform } from '../platform/native-platform';
import { RouterService } from './router.service';

const shells = ['ANDROID', 'IOS', 'cordova'];

/** Functions that the native shells call in the page, and calls to the shells. */
@Service()
export class ShellApi {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #platform = inject(NativePlatform);
  readonly #router = inject(RouterService);

  /** Makes the shell call `appVersion`. */
  requestVersion(): void {
    sendToShell(this.#globalVars.deviceType, ['getappversion'], 'getappversion');
  }

  async appVersion(version: string): Promise<void> {
    const required = this.#globalVars.features.nativeAndroidVersion;
    if (this.#platform.system !== 'android' || version === required) return;
    const description = 'Poppup actualizar android';
    this.#tracking.event('UpdateAndroidPoppup', { id: version, second: required, description });
    await this.#prompts.confirm({ messageText: this.#prompts.text('msgUpdateAndroidApp'), ok: 'Descargar' });
    const download = `${location.origin}${location.pathname}#/DownloadApp`;
    open(download);
    location.assign(download);
  }

  /** Closes the shell's own loading screen, or the application's loading page if the shell has none. */
  hideLoadingScreen(): void {
    const shell = this.#platform.system?.toUpperCase() ?? '';
    if (sendToShell(shell, ['hideLoadingNative'], 'hideLoadingNative')) return;
    void this.#router.leaveLoadingPage();
    this.#events.publish('loader:dismiss');
  }

  /** The scripts of the hosting page detect the shell by this cookie at the next start. */
  createCookieNative(deviceType: string): void {
    if (shells.includes(deviceType))
      this.#cookies.setCookie(CookieNames.NativeDeviceType, deviceType, 3_600_000);
  }
}
