import { inject, Service } from '@angular/core';
import { CookieNames, CookiesService } from '../core/cookies.service';
import { Events } from '../core/events';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { tellShell } from '../platform/bridge-shells';
import { NativePlatform } from '../platform/native-platform';
import { RouterService } from './router.service';

const shells = ['ANDROID', 'IOS', 'cordova'];

/** What the native shells around the page tell the root, and what the root tells them. */
@Service()
export class ShellEntries {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #cookies = inject(CookiesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #platform = inject(NativePlatform);
  readonly #router = inject(RouterService);

  /** The shell answers with `appVersion`. */
  askForVersion(): void {
    tellShell(this.#globalVars.deviceType, ['getappversion'], 'getappversion');
  }

  async appVersion(version: string): Promise<void> {
    const wanted = this.#globalVars.features.nativeAndroidVersion;
    if (this.#platform.system !== 'android' || version === wanted) return;
    const description = 'Poppup actualizar android';
    this.#tracking.event('UpdateAndroidPoppup', { id: version, second: wanted, description });
    await this.#prompts.confirm({ message: this.#prompts.text('msgUpdateAndroidApp'), ok: 'Descargar' });
    const download = `${location.origin}${location.pathname}#/DownloadApp`;
    open(download);
    location.assign(download);
  }

  /** Ends the shell's own loading screen. Without a shell to tell, the customer still gets to a page. */
  hideLoadingScreen(): void {
    const shell = this.#platform.system?.toUpperCase() ?? '';
    if (tellShell(shell, ['hideLoadingNative'], 'hideLoadingNative')) return;
    void this.#router.leaveLoadingPage();
    this.#events.publish('loader:dismiss');
  }

  /** By this cookie the scripts of the hosting page know the shell at the next start. */
  createCookieNative(deviceType: string): void {
    if (shells.includes(deviceType))
      this.#cookies.setCookie(CookieNames.NativeDeviceType, deviceType, 3_600_000);
  }
}
