import { everything } from '../app/frame/consent';
import { readCookie } from '../app/frame/cookies';
import { bootConfiguration } from '../app/frame/globals';
import type { CookieConsent } from '../app/frame/globals';
import { LicenseType } from '../app/frame/licence';
import { deviceStore } from '../app/frame/storage';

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
