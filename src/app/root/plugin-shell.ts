import { inject, Service } from '@angular/core';
import { SlotsService } from '../casino/slots.service';
import { BalancesService } from '../core/balances.service';
import { GlobalVars } from '../core/global-vars';
import { deviceStore } from '../core/storage';
import { AppsFlyerTrackingService } from '../core/tracking/apps-flyer-tracking.service';
import { UpdatesService } from '../core/updates.service';
import { NativePlatform } from '../platform/native-platform';
import { PageStack } from '../platform/page-stack';
import { sleep } from '../platform/idle';
import { Overlays } from './overlays';
import { PushNotifications } from './push-notifications';
import { ShellApi } from './shell-api';

/** The longest time that the installation of an update may delay the start. */
const installTimeoutMs = 10_000;

/** The steps of the start that only the native shell with plugins needs. */
@Service()
export class PluginShell {
  readonly #globalVars = inject(GlobalVars);
  readonly #platform = inject(NativePlatform);
  readonly #stack = inject(PageStack);
  readonly #overlays = inject(Overlays);
  readonly #balances = inject(BalancesService);
  readonly #games = inject(SlotsService);
  readonly #updates = inject(UpdatesService);
  readonly #push = inject(PushNotifications);
  readonly #attribution = inject(AppsFlyerTrackingService);
  readonly #shell = inject(ShellApi);
  /** Resolves when a downloaded update has been installed. */
  #installed: Promise<unknown> = Promise.resolve();

  /** Runs before everything else, so that an update can repair an application that fails to start. */
  checkForUpdates(): void {
    if (!this.#platform.isPluginShell) return;
    this.#installed = Promise.race([this.#updates.initHCP(), sleep(installTimeoutMs)]);
    document.addEventListener('resume', () => {
      console.log('Platform Resume Event');
      void this.#updates.installOrDownload(this.#canRestart());
      // The customer may have paid in a banking application meanwhile.
      this.#balances.refreshBalance(true);
    });
  }

  /** Whether a restart would interrupt no form, payment or game. */
  #canRestart(): boolean {
    const isHome = this.#stack.top()?.name === 'HomePage';
    return isHome && !this.#overlays.isOpen() && !this.#games.playingMiniGame;
  }

  /** The splash screen stays until an update is installed, since that restarts the application. */
  hideSplashScreen(): void {
    void this.#installed.finally(() => this.#platform.hideSplashScreen());
  }

  /** Called when the feature flags are loaded. */
  setUp(): void {
    if (!this.#platform.isPluginShell) return;
    const isForeignCountry = deviceStore.read('countryAvailable') === 'false';
    if (isForeignCountry && this.#globalVars.features.BlockByCountryAvailable) {
      location.assign('./assets/natives/geo.html');
    }
    this.hideSplashScreen();
    this.#platform.lockOrientation('portrait');
    this.#platform.showStatusBar('#79C000');
    this.#push.initExtremePush();
    this.#attribution.init();
  }

  /** Called after the session check. */
  finishStart(): void {
    this.#shell.requestVersion();
    if (this.#platform.isPluginShell) this.#shell.hideLoadingScreen();
  }
}
