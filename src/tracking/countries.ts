import { bootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { telemetry } from '../app/core/telemetry';
import { constants } from './constants';
import { cookies } from './cookies';
import { ajax } from './requests';
import { isTestHost, licence, settings } from './settings';

const { Mexico, Colombia, Panama, Spain } = constants.countryISOCodes;

const countries: { code: string; ending: string; licence: LicenseType }[] = [
  { code: Mexico, ending: '.mx', licence: LicenseType.Mexico },
  { code: Colombia, ending: '.co', licence: LicenseType.Colombia },
  { code: Panama, ending: '.pa', licence: LicenseType.Panama },
  { code: Spain, ending: '.es', licence: LicenseType.Nacional },
];

const ofHost = () => countries.find(({ ending }) => location.host.toLowerCase().endsWith(ending));

export const licenceOfHost = (): LicenseType => ofHost()?.licence ?? LicenseType.Nacional;

export const geolocation = {
  getLicenseTypeFromUri: licenceOfHost,
  getCountryISOCodeFromURI: (): string => ofHost()?.code ?? '',
  getCountryISOCodeFromCurrentLicense: (): string =>
    countries.find((country) => country.licence === licence())?.code ?? Spain,
  getCountryISOCodeFromCurrentIP(callback: (code: string, status: number) => void): void {
    const { countryService } = settings();
    if (countryService) ajax.get(`${countryService}/ips/currentRequestCountryIsoCode`, callback);
  },
};

export function redirectAndTrack(url: string): void {
  telemetry()?.trackEvent('CustomInsightsRedirectTo', { urlFrom: location.href, urlTo: url });
  location.href = url;
}

/** Visitors from a country that has a site of its own are led there. */
export function checkCountry(): void {
  if (isTestHost() || bootConfiguration().CORDOVA === 1) return;
  if (cookies.getCookie('IgnoreCountryRedirection') === 'true') return;
  geolocation.getCountryISOCodeFromCurrentIP((answer) => {
    const country = answer.trim().toUpperCase();
    const site = settings().countrySites?.[country];
    if (site && country !== geolocation.getCountryISOCodeFromURI()) redirectAndTrack(site);
  });
}
