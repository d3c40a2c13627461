import { inject, Service } from '@angular/core';
import { EMPTY } from 'rxjs';
import { storedConsent } from './consent';
import { deleteCookie, readCookie, siteDomain, writeCookie } from './cookies';
import { bootConfiguration } from './globals';
import type { CookieConsent } from './globals';
import { BaseService } from './http/base.service';
import { post, background } from './http/server-request';
import { LogService } from './log.service';
import { OtherTabs } from './other-tabs';
import { pageScripts } from './page-scripts';
import { deviceStore } from './storage';

export enum CookieNames {
  TolvanUser = 'userTolvan',
  TolvanUserRegion = 'tolvan_userregion',
  TolvanCookie = 'tolvan_cookie',
  TolvanPromotionCode = 'tolvan_codepromotion',
  Idioma = 'idioma',
  Cuota = 'cuota',
  NativeDeviceType = 'NativeDeviceType',
  AdviceSlots = 'adviceSlots',
  BonusSignupRequired = 'BonusSignupRequired',
  MigrationChecked = 'MigrationChecked',
  MigrationCompleted = 'MigrationCompleted',
  ZundaBannerClick = 'banner_click',
  DefaultDepositOption = 'defaultDepositOptionSelected',
  DefaultChargeOption = 'defaultChargeOptionSelected',
  WarningTolvanPassword = 'warningPassTolvan',
  ForgotPassword = 'forgotPasswordTolvan',
  IforiumPromo = 'ifr_bns',
}

export const YEAR_MILLISECONDS = 31_536_000_000;

/** The cookies that are only written with the customer's consent. */
const neededConsent: Partial<Record<string, keyof CookieConsent>> = {
  [CookieNames.Idioma]: 'customOK',
  [CookieNames.Cuota]: 'customOK',
  [CookieNames.DefaultDepositOption]: 'customOK',
  [CookieNames.DefaultChargeOption]: 'customOK',
  [CookieNames.ZundaBannerClick]: 'advertismentOK',
  [CookieNames.IforiumPromo]: 'advertismentOK',
};

/** Reads and writes the application's cookies, and stores the customer's consent to them. */
@Service()
export class CookiesService extends BaseService {
  readonly #log = inject(LogService);
  readonly #tabs = inject(OtherTabs);

  constructor() {
    super();
    this.#tabs.on('cookies:answered', (consent) => consent && this.#applyConsent(consent));
  }

  /** `lifetime` is in milliseconds. Without it the cookie ends with the browsing session. */
  setCookie(name: string, value: string, lifetime?: number | null, domainWide = false): void {
    const consent = neededConsent[name];
    if (consent && !this.globalVars.cookies[consent]) console.log('No se puede crear', name);
    else writeCookie(name, value, { lifetime, domain: domainWide ? this.#domain() : undefined });
  }

  getCookie(name: string): string | null {
    return readCookie(name);
  }

  removeCookie(name: string, domainWide = false): void {
    deleteCookie(name);
    if (domainWide) deleteCookie(name, this.#domain());
  }

  setCookiePerUser(name: string, value: string, lifetime?: number | null, domainWide = false): void {
    const [own] = this.#namesForUser(name, 'setCookiePerUser');
    if (own) this.setCookie(own, value, lifetime, domainWide);
  }

  getCookiePerUser(name: string): string | null {
    const names = this.#namesForUser(name, 'getCookiePerUser');
    if (!names.length) return '';
    return names.map((own) => this.getCookie(own)).find((value) => value !== null) ?? null;
  }

  removeCookiePerUser(name: string): void {
    for (const own of this.#namesForUser(name, 'removeCookiePerUser')) this.removeCookie(own);
  }

  /** The consent that the customer has given earlier, if any. */
  chosenConsent(): CookieConsent | undefined {
    if (this.getCookie(CookieNames.TolvanCookie) === null) return undefined;
    return { ...bootConfiguration().cookies, ...storedConsent() };
  }

  /** Stores the consent and applies it at once, also to the trackers and the other tabs. */
  setCookieConsent({ customOK, analyticsOK, advertismentOK }: CookieConsent): void {
    const consent = { customOK, analyticsOK, advertismentOK };
    deviceStore.write('cookieConsent', JSON.stringify(consent));
    this.setCookie(CookieNames.TolvanCookie, 'accepted', YEAR_MILLISECONDS);
    this.#tabs.send('cookies:answered', consent);
    this.#applyConsent(consent);
    if (customOK || analyticsOK || advertismentOK) pageScripts.mainCommonJS?.();
  }

  #applyConsent(consent: CookieConsent): void {
    const { analyticsOK, advertismentOK } = consent;
    // `customOK` stays as the hosting page has set it: the customer's own settings, such as the language, may always be
    // stored.
    Object.assign(this.globalVars.cookies, { analyticsOK, advertismentOK });
    // The trackers may be loaded later, and then read the consent from here.
    bootConfiguration().cookies = consent;
    pageScripts.initCustomInsightsTrackers?.(consent);
  }

  /**
   * Safari limits the lifetime of cookies that scripts write (Intelligent Tracking Prevention), so the server writes the
   * visitor's id again.
   */
  appleITP(): void {
    if (!this.globalVars.cookies.analyticsOK || this.getCookie('_dyid_server') !== null) return;
    const cookies = {
      regExKey: '_dyid',
      endRenameKey: '_server',
      oneYear: true,
      replace: false,
      addValue: ';maxage=31556951',
    };
    this.send(background(post('login', '/cookie/renamekey', cookies)), () => EMPTY).subscribe();
  }

  #domain(): string | undefined {
    return this.globalVars.deviceType === 'cordova' ? undefined : siteDomain();
  }

  /**
   * The server returns the user name in varying letter case. Cookies of earlier versions contain the name in the case of
   * their time.
   */
  #namesForUser(name: string, operation: string): string[] {
    const { logged, username = '' } = this.globalVars.user;
    if (logged) return [`${name}_${username.toLowerCase()}`, `${name}_${username}`];
    this.#log.error(`${operation}: user not logged`);
    return [];
  }
}
