import type { LicenseType } from './licence';
import type { TrackerScripts, TrackerSettings } from './tracking/tracker-settings';

export interface CookieConsent {
  customOK: boolean;
  analyticsOK: boolean;
  advertismentOK: boolean;
}

/** The boot configuration that the hosting page writes before anything else runs. */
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
  /** The page that the cookie notice links to, where it is not the licence's usual one on `DOMAIN`. */
  COOKIE_POLICY_URL?: string;
  /** The folder of the pages that show the Spanish terms before a login, where it is not the usual one on `DOMAIN`. */
  TERMS_VIEWER_URL?: string;
  /** Sites of the operator whose framed pages may run scripts in the application. */
  TRUSTED_ORIGINS?: string[];
  /** Sites of payment providers whose framed pages may tell how a payment went. */
  TRUSTED_PAYMENT_ORIGINS?: string[];
  /** Shared with the server: proves that the application asks for a paper ticket. */
  TICKET_CHECK_FACTOR?: number;
  /** The numbers by which the Spanish authorities know the operator, as they stand under every bet. */
  COMPANY_TAX_ID?: string;
  GAMING_LICENCES?: string;
  /** Typed as the name in the password recovery, it opens the page on which the tracking is tested. */
  TRACKING_TEST_WORD?: string;
  DEVICE_DETECTION_URL?: string;
  TELEMETRY_URL?: string;
  TELEMETRY_COOKIE_DOMAIN?: string;
  ADVERTISING_TAG_URL?: string;
  ADVERTISING_PIXEL_URL?: string;
  /** A picture that counts sign-ups; {0} stands for the event. */
  SIGN_UP_PIXEL_URL?: string;
  /** The scripts of the tracking services, and the names by which these know the operator. */
  TRACKER_SCRIPTS?: TrackerScripts;
  TRACKERS?: TrackerSettings;
  /** The site of the promotion of these weeks, and the page that explains it. */
  TEMPORARY_PROMOTION_URL?: string;
  TEMPORARY_PROMOTION_INFO_URL?: string;
  PUSH_KIT_ORIGIN?: string;
  IMG_STREAMING_URL?: string;
  WATCHBET_URL?: string;
  WATCHBET_PARTNER_ID?: string;
  /** The outside pictures of what jockeys wear. */
  SILKS_URL?: string;
  /** The script of the chat with the customer service; {0} stands for the channel. */
  CONTACT_CHAT_URL?: string;
  CONTACT_CHAT_CHANNEL?: string;
  /** The pictures that a map is made of, with {z}, {x} and {y} in their address, and whom they are from. */
  MAP_TILES_URL?: string;
  MAP_CREDITS?: string;
  /** Finds places by their names; {0} stands for the text, {1} for the country. */
  PLACE_SEARCH_URL?: string;
  /** The script of the vendor who runs the jackpots that customers join. */
  JACKPOT_KIT_URL?: string;
  PAYPAL_SCRIPT_URL?: string;
  /** The only sites to which customers are sent with a payment's form. */
  PAYMENT_GATEWAY_ORIGINS?: string[];
  cookies: CookieConsent;
}

/** The one boot configuration object; the plain scripts and the application share it by this name. */
export function bootConfiguration(): BootConfiguration {
  const host = globalThis as { GLOBALS?: BootConfiguration };
  return (host.GLOBALS ??= {} as BootConfiguration);
}

/** Ends when the hosting page knows on what kind of device it runs; at once where nothing has to be asked. */
export function platformDetected(): Promise<void> | undefined {
  return (globalThis as { platformDetected?: Promise<void> }).platformDetected;
}
