import { everything } from '../app/core/consent';
import { readCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import type { CookieConsent } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { deviceStore } from '../app/core/storage';

/** What the customer has agreed to. Trackers look here whenever they load or send something. */
export const consent: CookieConsent = { customOK: false, analyticsOK: false, advertismentOK: false };

export function setConsent({ customOK, analyticsOK, advertismentOK }: Partial<CookieConsent>): void {
  Object.assign(consent, {
    customOK: customOK === true,
    analyticsOK: analyticsOK === true,
    advertismentOK: advertismentOK === true,
  });
}

/** Other pages of the operator run this too: what one does not say, a Spanish customer has not agreed to. */
export function readConsent(): void {
  const configuration = bootConfiguration();
  if (configuration.LICENSE_TYPE !== LicenseType.Nacional) configuration.cookies ??= { ...everything };
  setConsent(configuration.cookies ?? {});
  // An earlier banner knew no categories: who accepted it has accepted all of them, from the next start on. Where
  // nothing can be kept, a refusal could not have been kept either.
  if (readCookie('tolvan_cookie', 'first') !== 'accepted') return;
  if (deviceStore.read('cookieConsent') !== null) return;
  if (deviceStore.write('cookieConsent', JSON.stringify(everything)))
    configuration.cookies = { ...everything };
}
