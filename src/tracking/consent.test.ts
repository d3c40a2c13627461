/*
 * Checks which consent `readConsent` assumes when the page's configuration sets none: no consent
 * under Nacional, full consent under Mexico.
 */
import { LicenseType } from '../app/core/licence';
import { deviceStore } from '../app/core/storage';
import { consent, readConsent } from './consent';

describe('the default consent on pages whose configuration has none', () => {
  const analyticsOK = true;
  // This stored answer must not count: under Nacional `analyticsOK` stays false although it is
  // true here.
  beforeEach(() => deviceStore.write('cookieConsent', JSON.stringify({ analyticsOK })));

  it.each([
    [LicenseType.Nacional, false],
    [LicenseType.Mexico, true],
  ])('under licence %i allows trackers: %s', (LICENSE_TYPE, isGiven) => {
    Object.assign(globalThis, { GLOBALS: { LICENSE_TYPE } });
    readConsent();
    expect(consent).toMatchObject({ analyticsOK: isGiven, advertismentOK: isGiven });
  });
});
