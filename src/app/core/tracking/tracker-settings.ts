import type { LicenseType } from '../licence';

/** The external tracking services with their own script. */
export type TrackerScript =
  | 'googleAnalytics'
  | 'googleAds'
  | 'dynamicYield'
  | 'dynamicYieldStatic'
  | 'facebook'
  | 'twitter'
  | 'adform'
  | 'adformPoint'
  | 'bingAds'
  | 'sift';
/** The addresses of the scripts; {0} stands for the operator's id at the service. */
export type TrackerScripts = Partial<Record<TrackerScript, string>>;

/** The ids of a licence at the external services. */
export interface LicenceIds {
  telemetryKey?: string;
  /** Google Ads accounts, each with the label of its conversion for each event. */
  googleAds?: Record<string, Partial<Record<string, string>>>;
  adform?: number;
  /** The address of the affiliate pixel. */
  affiliatePixel?: string;
  dynamicYield?: string;
  twitter?: Partial<Record<string, string>>;
  bingAds?: string;
}

type Activity = 'home' | 'deposit' | 'cashier' | 'signUp' | 'registration';

export interface TrackerSettings {
  /** All licences in Spain use the ids of `Nacional`. */
  licences?: Partial<Record<LicenseType, LicenceIds & { test?: LicenceIds }>>;
  googleAnalytics?: string;
  googleAnalyticsMexico?: string;
  facebook?: string;
  adformPoint?: number;
  sift?: string;
  doubleClick?: {
    host: string;
    advertiser: string;
    activities: Partial<Record<Activity, { group: string; category: string }>>;
  };
  veInteractive?: { host: string; journey: string };
  occ?: { host: string };
  antevenio?: { host: string; offer: string; event: string };
  /** The accounts that count first deposits, and the bonuses offered for them. */
  taboola?: { host: string; firstDeposit: string; offer: string };
  /** The domain for cookies, such as ".example.com". Without a domain, cookies are only valid for the current host. */
  cookieDomains?: Partial<Record<LicenseType, string>>;
  /** On these hosts, the ids under `test` are used. */
  testHosts?: string[];
  /** The service that returns a visitor's country, and the sites to which visitors from other countries are redirected. */
  countryService?: string;
  countrySites?: Partial<Record<string, string>>;
}
