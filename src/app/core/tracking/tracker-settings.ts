import type { LicenseType } from '../licence';

/** The outside services that bring a script of their own. */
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
/** The addresses; {0} stands for the operator's id with the service. */
export type TrackerScripts = Partial<Record<TrackerScript, string>>;

/** The names by which the outside services know a licence. */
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
  /** All licences in Spain share those of Nacional. */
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
  /** What all hosts of a licence's site share, such as ".example.com"; without it cookies belong to the host. */
  cookieDomains?: Partial<Record<LicenseType, string>>;
  /** On these hosts the values under `test` count. */
  testHosts?: string[];
  /** The service that tells a visitor's country, and the sites to which it leads visitors from other countries. */
  countryService?: string;
  countrySites?: Partial<Record<string, string>>;
}
