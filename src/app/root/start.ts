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

/** Leads from the loading page to the first one. */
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
  /** Asked for before the first screen is built: what it says is then there as soon as it stands. */
  readonly #hasTexts = this.#loadTextsAndFeatures().then(
    () => true,
    () => false,
  );

  async run(): Promise<void> {
    // The native shells get ready meanwhile. In a browser nothing keeps the first page waiting.
    const settled = this.#globalVars.deviceType === 'web' ? undefined : firstValueFrom(timer(800));
    this.#pluginShell.lookForUpdates();
    takeStoredTarget(this.#afterLogin);
    this.#links.first = this.#deepLinks.getObjectParam();
    takeDepositMethod(this.#afterLogin, this.#links.first);
    if (!(await this.#hasTexts)) return this.#tellFailure('Net error');
    this.#globalVars.oddType = this.#chosen(CookieNames.Cuota, this.#globalVars.oddType) as OddType;
    this.#sessionEvents.listen();
    this.#cookies.appleITP();
    this.#cookieNotice.showIfDue();
    this.#slip.dispatch({ type: 'TICKET.INIT' });
    await settled;
    await this.#checkSession();
  }

  /** There is no page yet from which the customer could go on: his answer begins the start anew. */
  async #tellFailure(message: string): Promise<void> {
    this.#pluginShell.reveal();
    // The hosting page's own would lie over the message.
    this.#cookieNotice.close();
    await this.#prompts.confirm({ header: 'Error', message });
    if (navigator.onLine) location.reload();
    else addEventListener('online', () => location.reload(), { once: true });
  }

  async #loadTextsAndFeatures(): Promise<void> {
    const language = this.#chosen(CookieNames.Idioma, this.#globalVars.licence.language);
    this.#globalVars.Idioma = language;
    this.#globalVars.licenseType = this.#globalVars.user.userRegion = bootConfiguration().LICENSE_TYPE;
    await firstValueFrom(forkJoin([this.#texts.use(language), this.#features.load()]));
  }

  async #checkSession(): Promise<void> {
    this.#pluginShell.setUp();
    await this.#sessionCheck.run();
    this.#slip.dispatch({ type: 'TICKET.INIT' });
    this.#pluginShell.uncover();
    void loadTrackingLibrary();
  }

  /** What the customer chose earlier on this device, or else what the licence starts with. */
  #chosen(cookie: CookieNames, otherwise: string): string {
    const chosen = this.#cookies.getCookie(cookie);
    if (!chosen) this.#cookies.setCookie(cookie, otherwise, YEAR_MILLISECONDS);
    return chosen || otherwise;
  }
}
