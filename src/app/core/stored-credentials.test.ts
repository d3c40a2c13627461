import { TestBed } from '@angular/core/testing';
import { testServer } from './http/testing';
import { StoredCredentials } from './stored-credentials';

it('deletes the credentials of the previous customer when new ones cannot be saved', async () => {
  const keychain = new Map([['cordovaTouchKey', '{"username":"carla","password":"hers"}']]);
  vi.stubGlobal('nativePlatform', {
    isPluginShell: true,
    hasSecret: async (key: string) => keychain.has(key),
    readSecret: async (key: string) => keychain.get(key),
    saveSecret: () => Promise.reject(new Error('full')),
    deleteSecret: async (key: string) => void keychain.delete(key),
  });
  testServer();
  const credentials = TestBed.inject(StoredCredentials);
  await credentials.saveForFingerprint('lucia', 'secret');
  expect(await credentials.readByFingerprint()).toBeUndefined();
  vi.unstubAllGlobals();
});
