import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom, forkJoin, timer } from 'rxjs';
import { TicketFacade } from '../betslip/ticket.facade';
import { CookieNames, CookiesService, YEAR_MILLISECONDS } from '../core/cookies.service';
import { GlobalVars } from '../core/global-vars';
import { bootConfiguration } from '../core/globals';
import type { OddType } from '../core/licence';
import { Prompts } from '../core/prompts';
import { LinkParams } from '../core/link-params';
import { AfterLogin } from '../core/after-login';
import { loadTrackingLibrary } from '../core/tracking/tracking-library';
import { CookieNotice } from './cookie-notice';
import { DeepLinks } from './deep-links';
import { FeatureLoader } from './feature-loader';
import { takeDepositMethod, takeStoredTarget } from './stored-targets';
import { PluginShell } from './plugin-shell';
import { SessionCheck } from './session-check';
import { SessionEvents } from './session-events';

/** Starts the application: runs from the loading page to the first page. */
@Service()
export class Start {
  readonly #globalVars = inject(GlobalVars);
  readonly #afterLogin = inject(AfterLogin);
  readonly #cookies = inject(CookiesService);
  readonly #texts = inject(TranslateService);
  readonly #prompts = inject(Prompts);
  readonly #slip = inject(TicketFacade);
  readonly #features = inject(FeatureLoader);
  readonly #deepLinks = inject(DeepLinks);
  readonly #links = inject(LinkParams);
  readonly #sessionEvents = inject(SessionEvents);
  readonly #sessionCheck = inject(SessionCheck);
  readonly #cookieNotice = inject(CookieNotice);
  readonly #pluginShell = inject(PluginShell);
  /** Requested before the first screen is created, so that its texts are available as soon as it is shown. */
  readonly #hasTexts = this.#loadTextsAndFeatures().then(
    () => true,
    () => false,
  );

  async run(): Promise<void> {
    // Gives the native shells time to initialise. Browsers need no delay.
    const shellDelay = this.#globalVars.deviceType === 'web' ? undefined : firstValueFrom(timer(800));
    this.#pluginShell.checkForUpdates();
    takeStoredTarget(this.#afterLogin);
    this.#links.first = this.#deepLinks.getObjectParam();
    takeDepositMethod(this.#afterLogin, this.#links.first);
    if (!(await this.#hasTexts)) return this.#showFailure('Net error');
    this.#globalVars.oddType = this.#storedChoice(CookieNames.Cuota, this.#globalVars.oddType) as OddType;
    this.#sessionEvents.listen();
    this.#cookies.appleITP();
    this.#cookieNotice.showIfDue();
    this.#slip.dispatch({ type: 'TICKET.INIT' });
    await shellDelay;
    await this.#checkSession();
  }

  /** No page is open yet that the customer could use, so closing the message restarts the application. */
  async #showFailure(message: string): Promise<void> {
    this.#pluginShell.hideSplashScreen();
    // The cookie notice of the hosting page would cover the message.
    this.#cookieNotice.close();
    await this.#prompts.confirm({ header: 'Error', messageText: message });
    if (navigator.onLine) location.reload();
    else addEventListener('online', () => location.reload(), { once: true });
  }

  async #loadTextsAndFeatures(): Promise<void> {
    const language = this.#storedChoice(CookieNames.Idioma, this.#globalVars.licence.language);
    this.#globalVars.Idioma = language;
    this.#globalVars.licenseType = this.#globalVars.user.userRegion = bootConfiguration().LICENSE_TYPE;
    await firstValueFrom(forkJoin([this.#texts.use(language), this.#features.load()]));
  }

  async #checkSession(): Promise<void> {
    this.#pluginShell.setUp();
    await this.#sessionCheck.run();
    this.#slip.dispatch({ type: 'TICKET.INIT' });
    this.#pluginShell.finishStart();
    void loadTrackingLibrary();
  }

  /** The customer's earlier choice on this device, or else the default of the licence. */
  #storedChoice(cookie: CookieNames, fallback: string): string {
    const stored = this.#cookies.getCookie(cookie);
    if (!stored) this.#cookies.setCookie(cookie, fallback, YEAR_MILLISECONDS);
    return stored || fallback;
  }
}
