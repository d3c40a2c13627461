import { readCookie, writeCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { deviceStore } from '../app/core/storage';
import { telemetry } from '../app/core/telemetry';
import { requestText } from './main-api';

const acceptedCookie = 'TolvanAcceptCountries';
const availableKey = 'countryAvailable';
const yearMs = 31_536_000_000;
const robots = /bot|google|baidu|bing|msn|teoma|slurp|yandex/i;

/** Loads the two-letter code of the country that the server detects for the customer. */
async function loadCountry(): Promise<string | undefined> {
  return (await requestText('home/GetForbiddenCountry'))?.replaceAll('"', '');
}

/**
 * Redirects visitors from a forbidden country (a list like "fr;us;"). An accepted visitor gets a cookie and is not
 * checked again.
 */
export async function checkWebCountry(forbidden: string): Promise<void> {
  if (readCookie(acceptedCookie) !== null || robots.test(navigator.userAgent)) return storeAccepted();
  const country = await loadCountry();
  if (country === undefined) return;
  if (country && forbidden.includes(`${country.toLowerCase()};`)) {
    location.href = bootConfiguration().FORBIDDEN_REDIRECT;
  } else storeAccepted();
  const event = 'checkCountryByServer';
  telemetry()?.trackEvent(event, { App: 'WebApp', id: country, key: event });
}

function storeAccepted(): void {
  writeCookie(acceptedCookie, 'yes', { lifetime: yearMs });
}

/**
 * Stores whether the licence of the Android shell is valid in the customer's country, for `PluginShell` to read. The
 * country is requested only once for each device.
 */
export async function checkAndroidCountry(): Promise<void> {
  if (deviceStore.read(availableKey) !== null) return;
  const country = await loadCountry();
  if (country === undefined) return;
  const homes: Partial<Record<LicenseType, string>> = {
    [LicenseType.Nacional]: 'ES',
    [LicenseType.Colombia]: 'CO',
  };
  const home = homes[bootConfiguration().LICENSE_TYPE];
  deviceStore.write(availableKey, String(!home || country === home));
}
