import { consentOf } from '../app/core/consent';
import { bootConfiguration } from '../app/core/globals';
import type { BootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { refreshTimes } from '../app/core/refresh-times';
import { licenceOfHost } from '../tracking/countries';
import { serverAddresses } from './server-addresses';

/** Default values of the settings that `config.js` leaves out. */
function defaults(site: string, inShell: boolean): Partial<BootConfiguration> {
  return {
    ...serverAddresses(site),
    LOBBY_IMAGES: `${site}/lobby_tiles/`,
    FORBIDDEN_REDIRECT: `${site}/tvexonline/home/NotAllowedCountry`,
    // Requests to another origin need the session cookie, or the customer would not stay logged in.
    XMLHttpRequest_WITHCREDENTIALS: new URL(site, location.href).origin !== location.origin,
    DEVICE_TYPE: 'web',
    BROWSER: '',
    TRACKING_TEST_WORD: 'mirobalkufnetzopyrigad',
    TRANSAPI_PointofSaleDeposit: true,
    TRANSAPI_ElectronicCardDeposit: true,
    TRANSAPI_WybCardDeposit: true,
    TRANSAPI_WybCardPayment: true,
    ...(inShell
      ? {
          LOBBY_JACKPOTS_TICKERS: `${site}/JackpotServices.AppService/api/NewJackpot/`,
        }
      : { TRANSAPI_CRUDoverTransactions: true }),
  };
}

/** Adds default values to the operator's settings. The native shells' hosting page is marked with `data-shell`. */
export function completeConfiguration(): BootConfiguration {
  const settings = bootConfiguration();
  const inShell = 'shell' in document.documentElement.dataset;
  settings.LICENSE_TYPE ??= LicenseType.Nacional;
  settings.DOMAIN ||= location.origin;
  settings.CORDOVA ??= inShell ? 1 : 0;
  settings.cookies ??= consentOf(settings.LICENSE_TYPE);
  // 0 is the Spanish licence, but some sites of other licences have this value, too. The host name then decides.
  settings.LICENSE_TYPE ||= licenceOfHost();
  return Object.assign(settings, {
    ...defaults(settings.DOMAIN, settings.CORDOVA === 1),
    ...settings,
    ...refreshTimes(settings),
  });
}
