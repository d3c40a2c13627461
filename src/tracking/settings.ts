import { bootConfiguration } from '../app/frame/globals';
import { LicenseType } from '../app/frame/licence';
import type { EventKey } from './event-types';

/** The names by which the outside services know a licence. */
export interface LicenceIds {
  telemetryKey?: string;
  /** Google Ads accounts, each with the label of its conversion for each event. */
  googleAds?: Record<string, Partial<Record<EventKey, string>>>;
  adform?: number;
  /** The address of the affiliate pixel. */
  affiliatePixel?: string;
  dynamicYield?: string;
  twitter?: Partial<Record<EventKey, string>>;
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

export const settings = (): TrackerSettings => bootConfiguration().TRACKERS ?? {};

/** The configuration may bring it as a text. */
export const licence = (): LicenseType => Number(bootConfiguration().LICENSE_TYPE);

const inSpain = [LicenseType.Madrid, LicenseType.PaisVasco, LicenseType.Extremadura];

/** A licence's own value, or the one that all licences in Spain share. */
export function ofLicence<Value>(values: Partial<Record<LicenseType, Value>> = {}): Value | undefined {
  return values[inSpain.includes(licence()) ? LicenseType.Nacional : licence()];
}

export function isTestHost(): boolean {
  return settings().testHosts?.includes(location.host.toLowerCase()) ?? false;
}

export function licenceIds(): LicenceIds {
  const { test, ...ids } = ofLicence(settings().licences) ?? {};
  return isTestHost() ? { ...ids, ...test } : ids;
}
