import { LicenseType } from '../app/core/licence';
import { deviceStore } from '../app/core/storage';
import { consent, readConsent } from './consent';

describe('the consent on pages that say nothing of it', () => {
  const analyticsOK = true;
  beforeEach(() => deviceStore.write('cookieConsent', JSON.stringify({ analyticsOK })));

  it.each([
    [LicenseType.Nacional, false],
    [LicenseType.Mexico, true],
  ])('under licence %i lets trackers run: %s', (LICENSE_TYPE, isGiven) => {
    Object.assign(globalThis, { GLOBALS: { LICENSE_TYPE } });
    readConsent();
    expect(consent).toMatchObject({ analyticsOK: isGiven, advertismentOK: isGiven });
  });
});
