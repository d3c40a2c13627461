import { fullConsent } from '../app/core/consent';
import { readCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import type { CookieConsent } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { deviceStore } from '../app/core/storage';

/** The customer's current consent. Trackers check it each time they load a script or send an event. */
export const consent: CookieConsent = { customOK: false, analyticsOK: false, advertismentOK: false };

export function setConsent({ customOK, analyticsOK, advertismentOK }: Partial<CookieConsent>): void {
  Object.assign(consent, {
    customOK: customOK === true,
    analyticsOK: analyticsOK === true,
    advertismentOK: advertismentOK === true,
  });
}

/**
 * Reads the consent from the page's configuration. Other pages of the operator may not set it there: that means no
 * consent under the Spanish licence, and full consent under the others.
 */
export function readConsent(): void {
  const configuration = bootConfiguration();
  if (configuration.LICENSE_TYPE !== LicenseType.Nacional) configuration.cookies ??= { ...fullConsent };
  setConsent(configuration.cookies ?? {});
  // An earlier cookie notice had no categories: accepting it counts for all of them, from the next start on. Without
  // storage nothing changes, since a later refusal could not have been stored either.
  if (readCookie('tolvan_cookie', 'first') !== 'accepted') return;
  if (deviceStore.read('cookieConsent') !== null) return;
  if (deviceStore.write('cookieConsent', JSON.stringify(fullConsent)))
    configuration.cookies = { ...fullConsent };
}
