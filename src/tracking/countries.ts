/*
 * Works out the country of the site from its host name and that of the visitor from a service, and
 * sends visitors to their own country's site. The table `countries` links ISO code, domain ending
 * and licence. `checkCountry` asks the service and redirects in its callback, so the page keeps
 * running until the answer arrives.
 */
import { bootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { telemetry } from '../app/core/telemetry';
import { constants } from './constants';
import { cookies } from './cookies';
import { ajax } from './requests';
import { isTestHost, licence, settings } from './settings';

const { Mexico, Colombia, Panama, Spain } = constants.countryISOCodes;

const countries: { code: string; domain: string; licence: LicenseType }[] = [
  { code: Mexico, domain: '.mx', licence: LicenseType.Mexico },
  { code: Colombia, domain: '.co', licence: LicenseType.Colombia },
  { code: Panama, domain: '.pa', licence: LicenseType.Panama },
  { code: Spain, domain: '.es', licence: LicenseType.Nacional },
];

const countryOfHost = () => countries.find(({ domain }) => location.host.toLowerCase().endsWith(domain));

export const licenceOfHost = (): LicenseType => countryOfHost()?.licence ?? LicenseType.Nacional;

export const geolocation = {
  getLicenseTypeFromUri: licenceOfHost,
  getCountryISOCodeFromURI: (): string => countryOfHost()?.code ?? '',
  // A licence that the table lacks, such as Madrid, counts as Spain.
  getCountryISOCodeFromCurrentLicense: (): string =>
    countries.find((country) => country.licence === licence())?.code ?? Spain,
  getCountryISOCodeFromCurrentIP(callback: (code: string, status: number) => void): void {
    const { countryService } = settings();
    // Without a configured service the callback never runs, so `checkCountry` redirects nobody.
    if (countryService) ajax.get(`${countryService}/ips/currentRequestCountryIsoCode`, callback);
  },
};

export function redirectAndTrack(url: string): void {
  // Reported first, because the next statement leaves the page.
  telemetry()?.trackEvent('CustomInsightsRedirectTo', { urlFrom: location.href, urlTo: url });
  location.href = url;
}

/** Redirects visitors from a country that has its own site to that site. */
export function checkCountry(): void {
  if (isTestHost() || bootConfiguration().CORDOVA === 1) return;
  if (cookies.getCookie('IgnoreCountryRedirection') === 'true') return;
  geolocation.getCountryISOCodeFromCurrentIP((answer) => {
    const country = answer.trim().toUpperCase();
    // An answer of `mx` becomes `MX`: on a `.es` host the visitor goes to the site listed under
    // `MX`, on a `.mx` host nothing happens.
    const site = settings().countrySites?.[country];
    if (site && country !== geolocation.getCountryISOCodeFromURI()) redirectAndTrack(site);
  });
}
