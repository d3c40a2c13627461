import { readCookie, writeCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { deviceStore } from '../app/core/storage';
import { telemetry } from '../app/core/telemetry';
import { ask } from './main-api';

const accepted = 'TolvanAcceptCountries';
const available = 'countryAvailable';
const year = 31_536_000_000;
const robots = /bot|google|baidu|bing|msn|teoma|slurp|yandex/i;

/** The two letters of the country that the server finds for the customer. */
async function askCountry(): Promise<string | undefined> {
  return (await ask('home/GetForbiddenCountry'))?.replaceAll('"', '');
}

/** Sends visitors from a forbidden country (a list like "fr;us;") away. Whoever has passed once is not asked again. */
export async function checkWebCountry(forbidden: string): Promise<void> {
  if (readCookie(accepted) !== null || robots.test(navigator.userAgent)) return accept();
  const country = await askCountry();
  if (country === undefined) return;
  if (country && forbidden.includes(`${country.toLowerCase()};`)) {
    location.href = bootConfiguration().FORBIDDEN_REDIRECT;
  } else accept();
  const event = 'checkCountryByServer';
  telemetry()?.trackEvent(event, { App: 'WebApp', id: country, key: event });
}

function accept(): void {
  writeCookie(accepted, 'yes', { lifetime: year });
}

/** Notes for the root whether the licence of the Android shell is valid where the customer is. Asked only once. */
export async function checkAndroidCountry(): Promise<void> {
  if (deviceStore.read(available) !== null) return;
  const country = await askCountry();
  if (country === undefined) return;
  const homes: Partial<Record<LicenseType, string>> = {
    [LicenseType.Nacional]: 'ES',
    [LicenseType.Colombia]: 'CO',
  };
  const home = homes[bootConfiguration().LICENSE_TYPE];
  deviceStore.write(available, String(!home || country === home));
}
