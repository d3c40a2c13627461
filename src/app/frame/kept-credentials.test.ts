/*
 * Checks that a failed save leaves no earlier customer's credentials behind for the fingerprint.
 * The keychain is a map that already holds another customer's entry, while saving a new one is
 * rejected.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from './http/testing';
import { KeptCredentials } from './kept-credentials';

it('leaves nobody else to the fingerprint when the keychain refuses the customer', async () => {
  const keychain = new Map([['cordovaTouchKey', '{"username":"carla","password":"hers"}']]);
  vi.stubGlobal('nativePlatform', {
    isPluginShell: true,
    hasSecret: async (key: string) => keychain.has(key),
    readSecret: async (key: string) => keychain.get(key),
    saveSecret: () => Promise.reject(new Error('full')),
    deleteSecret: async (key: string) => void keychain.delete(key),
  });
  testServer();
  const kept = TestBed.inject(KeptCredentials);
  // Has to resolve although saveSecret rejects; otherwise the test would end here.
  await kept.saveForFingerprint('lucia', 'secret');
  expect(await kept.readByFingerprint()).toBeUndefined();
  vi.unstubAllGlobals();
});
