import { attempt } from './attempt';
import type { CookieConsent } from './globals';
import { LicenseType } from './licence';
import { deviceStore } from './storage';

export const fullConsent: Readonly<CookieConsent> = {
  customOK: true,
  analyticsOK: true,
  advertismentOK: true,
};

/** The consent that is stored on this device. */
export function storedConsent(): Partial<CookieConsent> {
  const stored: unknown = attempt(() => JSON.parse(deviceStore.read('cookieConsent') ?? '{}'));
  return (stored ?? {}) as Partial<CookieConsent>;
}

/** The consent at the start. Only the Spanish licence has to ask the customer. */
export function consentOf(licence: LicenseType): CookieConsent {
  if (licence !== LicenseType.Nacional) return { ...fullConsent };
  const { analyticsOK, advertismentOK } = storedConsent();
  return { customOK: true, analyticsOK: analyticsOK === true, advertismentOK: advertismentOK === true };
}
