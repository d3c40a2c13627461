import type { LicenseType } from './licence';
import type { TrackerScripts, TrackerSettings } from './tracking/tracker-settings';

export interface CookieConsent {
  customOK: boolean;
  analyticsOK: boolean;
  advertismentOK: boolean;
}

/** The boot configuration, which the hosting page sets before any other script runs. */
export interface BootConfiguration {
  LICENSE_TYPE: LicenseType;
  CORDOVA: 0 | 1;
  DOMAIN: string;
  URLBASE: string;
  URLBASE_REPORTS: string;
  URLBASE_BANNERS: string;
  URLBASE_SHOPS: string;
  URLBASE_COMMON_API?: string;
  URLBASE_TRANSACTIONS_API?: string;
  URLBASE_VERIDAS_API: string;
  URLBASE_VERIDAS_MODELS: string;
  URLBASE_STREAMING: string;
  URLBASE_USERSERVICE: string;
  URLBASE_LOGINSERVICES: string;
  URLBASE_CASINO_BONUSES: string;
  URLBASE_TOLVAN_EVENT_BUS: string;
  URLBASE_MYBETS?: string;
  URLBASE_REGMX?: string;
  URLBASE_REGCONEW?: string;
  LOBBY_IMAGES: string;
  LOBBY_JACKPOTS_TICKERS?: string;
  FORBIDDEN_REDIRECT: string;
  APP_VERSION?: string;
  HCP_VERSION?: string;
  DEBUG_MODE?: boolean;
  TK_RT?: number;
  TK_DESK_RT?: number;
  LIVE_RT?: number;
  HOME_RT?: number;
  TK_CLOSE?: number;
  HIGHLIGHTS_RT?: number;
  PLATFORM: string;
  DEVICE_TYPE: string;
  BROWSER?: string;
  TRANSAPI_PointofSaleDeposit?: boolean;
  TRANSAPI_ElectronicCardDeposit?: boolean;
  TRANSAPI_CRUDoverTransactions?: boolean;
  TRANSAPI_WybCardDeposit?: boolean;
  TRANSAPI_WybCardPayment?: boolean;
  XMLHttpRequest_WITHCREDENTIALS?: boolean;
  XTREME_PUSH_APPKEY?: string;
  ANDROID_SENDER_ID?: string;
  APPSFLYER_APPID?: string;
  /** The page that the cookie notice links to, if not the licence's default on `DOMAIN`. */
  COOKIE_POLICY_URL?: string;
  /** The folder of the pages that show the Spanish terms before a login, if not the default on `DOMAIN`. */
  TERMS_VIEWER_URL?: string;
  /** Sites of the operator that may run scripts in the application from an iframe. */
  TRUSTED_ORIGINS?: string[];
  /** Sites of payment providers that may report the result of a payment from an iframe. */
  TRUSTED_PAYMENT_ORIGINS?: string[];
  /** Shared with the server, which uses it to check that a request for a paper ticket comes from the application. */
  TICKET_CHECK_FACTOR?: number;
  /** The operator's registration numbers in Spain, which are shown below every bet. */
  COMPANY_TAX_ID?: string;
  GAMING_LICENCES?: string;
  /** Entered as the user name in the password recovery, this word opens the page for testing the tracking. */
  TRACKING_TEST_WORD?: string;
  DEVICE_DETECTION_URL?: string;
  TELEMETRY_URL?: string;
  TELEMETRY_COOKIE_DOMAIN?: string;
  ADVERTISING_TAG_URL?: string;
  ADVERTISING_PIXEL_URL?: string;
  /** A tracking pixel that counts sign-ups; {0} stands for the event. */
  SIGN_UP_PIXEL_URL?: string;
  /** The scripts of the tracking services, and the operator's ids there. */
  TRACKER_SCRIPTS?: TrackerScripts;
  TRACKERS?: TrackerSettings;
  /** The site of the current temporary promotion, and the page with its conditions. */
  TEMPORARY_PROMOTION_URL?: string;
  TEMPORARY_PROMOTION_INFO_URL?: string;
  PUSH_KIT_ORIGIN?: string;
  IMG_STREAMING_URL?: string;
  WATCHBET_URL?: string;
  WATCHBET_PARTNER_ID?: string;
  /** The address of the pictures of jockeys' silks. */
  SILKS_URL?: string;
  /** The script of the chat with the customer service; {0} stands for the channel. */
  CONTACT_CHAT_URL?: string;
  CONTACT_CHAT_CHANNEL?: string;
  /** The map tiles, with {z}, {x} and {y} in their address, and the attribution of their provider. */
  MAP_TILES_URL?: string;
  MAP_CREDITS?: string;
  /** The search for places by name; {0} stands for the text, {1} for the country. */
  PLACE_SEARCH_URL?: string;
  /** The script of the provider of the jackpots that customers can join. */
  JACKPOT_KIT_URL?: string;
  PAYPAL_SCRIPT_URL?: string;
  /** Further sites from which external scripts load scripts. Only the content security policy of `native.html` uses them. */
  SCRIPT_ORIGINS?: string[];
  /** The only sites to which the forms of payment providers may be submitted. */
  PAYMENT_GATEWAY_ORIGINS?: string[];
  cookies: CookieConsent;
}

/** The boot configuration, which the plain scripts of the hosting page and the application share. */
export function bootConfiguration(): BootConfiguration {
  const host = globalThis as { GLOBALS?: BootConfiguration };
  return (host.GLOBALS ??= {} as BootConfiguration);
}

/** Resolves when the hosting page has detected the kind of device. Undefined if nothing had to be detected. */
export function platformDetected(): Promise<void> | undefined {
  return (globalThis as { platformDetected?: Promise<void> }).platformDetected;
}
