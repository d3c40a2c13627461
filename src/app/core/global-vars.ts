import { inject, Service } from '@angular/core';
import type { PageName, RouteName } from '../platform/page-name';
import { PageStack } from '../platform/page-stack';
import { isBettingPage } from '../platform/route-table';
import { Events } from './events';
import { FeatureFlags } from './features';
import { bootConfiguration, CookieConsent } from './globals';
import { Licence, licenceOf, OddType } from './licence';
import { C_User, C_UserCustomization } from './models/user';
import { reactive } from './reactive';
import { refreshTimes } from './refresh-times';
import type { RootScope } from './root-scope';
import type { TextKey } from './text-key';

/** The features that can run next to a page. */
class ApplicationState {
  /** Always false: only tracking still reports it. */
  readonly MiniRuletaOn = false;
  @reactive accessor StreamingOn = false;
}

/** The shared state of the application. Each field is written by the service that owns the information. */
@Service()
export class GlobalVars {
  readonly #events = inject(Events);
  readonly #boot = bootConfiguration();
  readonly #times = refreshTimes(this.#boot);

  @reactive accessor AppVersion = this.#boot.APP_VERSION;

  // Refresh intervals, in milliseconds.
  readonly tk_rt = this.#times.TK_RT;
  readonly tk_desk_rt = this.#times.TK_DESK_RT;
  readonly live_rt = this.#times.LIVE_RT;
  readonly home_rt = this.#times.HOME_RT;
  readonly tk_close = this.#times.TK_CLOSE;
  readonly highlights_rt = this.#times.HIGHLIGHTS_RT;

  // Licence and locale.
  @reactive accessor licenseType = licenceOf(this.#boot.LICENSE_TYPE).type;
  @reactive accessor oddType: OddType = this.licence.oddType;
  @reactive accessor Idioma = 'es';

  // Device and platform.
  readonly devicePlatform = this.#boot.PLATFORM;
  readonly isDesktop = this.#boot.PLATFORM === 'Desktop';
  readonly isMobile = !this.isDesktop;
  @reactive accessor deviceType = this.#boot.DEVICE_TYPE;

  // Navigation.
  rootScope!: RootScope;
  readonly gNav = inject(PageStack);
  @reactive accessor currentPage: PageName | undefined;
  /** The name of the current page in the address. Lobbies have one for each kind of games. */
  @reactive accessor currentRoute: RouteName | undefined;
  @reactive accessor loginOpen = false;
  @reactive accessor firstLoad = true;

  // The customer's session.
  @reactive accessor user = new C_User(false);
  @reactive accessor sessionInitDate: Date | undefined;
  /** Which odds changes the customer accepts: "0" all, "1" higher odds only, "2" none. */
  @reactive accessor cuotaAccept = '2';
  /** Set by the page of the card-payment gateway, before it calls `rootScope`. */
  evoPaymentsidTransaccion = '';
  evoPaymentsAmount = '';

  // Bet slip, video and casino.
  @reactive accessor hideBetFooterBar = true;
  readonly ApplicationState = new ApplicationState();
  /** True while the video is shown above the bet slip, which then leaves room for it. */
  @reactive accessor videoPlayerWindow = false;

  @reactive accessor features = new FeatureFlags();
  /** The customer's cookie consent. Change it with `CookiesService.setCookieConsent`. */
  readonly cookies: CookieConsent = { ...this.#boot.cookies };

  /** The values that differ between the licences. */
  get licence(): Licence {
    return licenceOf(this.licenseType);
  }

  get currencyISOCode(): string {
    return this.licence.currencyISOCode;
  }

  get currencySymbol(): string {
    return this.licence.currencySymbol;
  }

  get currencyLiteral(): TextKey {
    return this.licence.currencyLiteral;
  }

  /** Called when a page is entered. `urlName` is the route's name, where it differs from the page's. */
  changePage(page: PageName, urlName?: RouteName): void {
    if (!urlName && page === this.currentPage) return;
    this.currentPage = page;
    this.currentRoute = urlName ?? page;
    const hasBetSlip = isBettingPage(page);
    this.hideBetFooterBar = !hasBetSlip;
    if (this.ApplicationState.StreamingOn)
      this.#events.publish(hasBetSlip ? 'videoplayer:toticket' : 'videoplayer:free');
  }

  /** Applies the setting for odds changes that the server has stored for the customer. */
  getCuotaAccept(record: { AutoAcceptOddUpChanges?: unknown; AutoAcceptOddDownChanges?: unknown }): void {
    const choice = new C_UserCustomization(record.AutoAcceptOddUpChanges, record.AutoAcceptOddDownChanges);
    // Customers can't choose to accept only lower odds. If the server returns that, it has stored only half of an
    // earlier change, and no odds changes are accepted.
    if (choice.AutoAcceptOddUpChanges) this.setCuotaAccept(choice.AutoAcceptOddDownChanges ? '0' : '1');
    else this.setCuotaAccept('2');
  }

  setCuotaAccept(value: string): void {
    this.cuotaAccept = value;
    if (['0', '1', '2'].includes(value)) {
      this.user.customization = new C_UserCustomization(value !== '2', value === '0');
    }
  }

  /** The state that is part of every tracking record. */
  ApplicationStateToString(): string {
    const { MiniRuletaOn, StreamingOn } = this.ApplicationState;
    return `MiniRuleta${MiniRuletaOn ? 'On' : 'Off'}&Streaming${StreamingOn ? 'On' : 'Off'}`;
  }
}
