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
 * Reads the consent from the page's configuration. Some pages of the operator do not set it. This means no consent
 * under the Spanish licence, and full consent under the others.
 */
export function readConsent(): void {
  const configuration = bootConfiguration();
  if (configuration.LICENSE_TYPE !== LicenseType.Nacional) configuration.cookies ??= { ...fullConsent };
  setConsent(configuration.cookies ?? {});
  // An earlier version of the cookie notice had no categories. Accepting it counts for all of them, from the next start
  // on. If the storage is blocked, it does not count, because a later refusal could not have been stored either.
  if (readCookie('tolvan_cookie', 'first') !== 'accepted') return;
  if (deviceStore.read('cookieConsent') !== null) return;
  if (deviceStore.write('cookieConsent', JSON.stringify(fullConsent)))
    configuration.cookies = { ...fullConsent };
}
