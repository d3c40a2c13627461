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
import { ShellEntries } from './shell-entries';

/** How long an update that is being installed may hold up the start, in milliseconds. */
const INSTALL_LIMIT = 10_000;

/** What the start does in the shell with plugins. Elsewhere there is nothing to do. */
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
  readonly #entries = inject(ShellEntries);
  /** Ends when the update that has waited for this start is installed. */
  #installed: Promise<unknown> = Promise.resolve();

  /** Before anything else, so that an update can mend an application that does not start. */
  lookForUpdates(): void {
    if (!this.#platform.isPluginShell) return;
    this.#installed = Promise.race([this.#updates.initHCP(), sleep(INSTALL_LIMIT)]);
    document.addEventListener('resume', () => {
      console.log('Platform Resume Event');
      void this.#updates.proceed(this.#isAtRest());
      // He may have paid in the application of his bank.
      this.#balances.refreshBalance(true);
    });
  }

  /** The customer looks at the home page: nothing that he has filled in, pays or plays would be lost by a restart. */
  #isAtRest(): boolean {
    const isHome = this.#stack.top()?.name === 'HomePage';
    return isHome && !this.#overlays.isOpen() && !this.#games.playingMiniGame;
  }

  /** Once there is something to see. An update begins the application anew: nobody should have begun anything by then. */
  reveal(): void {
    void this.#installed.finally(() => this.#platform.hideSplashScreen());
  }

  /** Once the flags are known. */
  setUp(): void {
    if (!this.#platform.isPluginShell) return;
    const outsideLicence = deviceStore.read('countryAvailable') === 'false';
    if (outsideLicence && this.#globalVars.features.BlockByCountryAvailable) {
      location.assign('./assets/natives/geo.html');
    }
    this.reveal();
    this.#platform.lockOrientation('portrait');
    this.#platform.showStatusBar('#79C000');
    this.#push.initExtremePush();
    this.#attribution.init();
  }

  /** Once the session is known. */
  uncover(): void {
    this.#entries.askForVersion();
    if (this.#platform.isPluginShell) this.#entries.hideLoadingScreen();
  }
}
