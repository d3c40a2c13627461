/*
 * Checks when StoredCredentials gives up what it has stored: after a failed save in the keychain,
 * and after a session check that follows a visit to another site. The keychain is a Map behind a
 * stubbed native platform.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from './http/testing';
import { StoredCredentials } from './stored-credentials';

it('deletes the credentials of the previous customer when new ones cannot be saved', async () => {
  const keychain = new Map([['cordovaTouchKey', '{"username":"carla","password":"hers"}']]);
  vi.stubGlobal('nativePlatform', {
    isPluginShell: true,
    hasSecret: async (key: string) => keychain.has(key),
    readSecret: async (key: string) => keychain.get(key),
    // The rejected save leads to deleteSecret, which removes carla's entry, so the read finds no
    // secret and never parses one.
    saveSecret: () => Promise.reject(new Error('full')),
    deleteSecret: async (key: string) => void keychain.delete(key),
  });
  testServer();
  const credentials = TestBed.inject(StoredCredentials);
  await credentials.saveForFingerprint('lucia', 'secret');
  expect(await credentials.readByFingerprint()).toBeUndefined();
  vi.unstubAllGlobals();
});

// The stored name is "lucia" in each row. "Lucia" matches after lowercasing; another name, the
// status "ko" or sessionOut clears both values. The empty status decides nothing, so the flag
// stays true for the next check.
it.each([
  [{ status: 'ok', username: 'Lucia' }, 'lucia', false],
  [{ status: 'ok', username: 'carla' }, '', false],
  [{ status: 'ko' }, '', false],
  [{ status: 'ok', username: 'lucia', sessionOut: true }, '', false],
  [{ status: '' }, 'lucia', true],
])(
  'after another site was opened, the session check %j leaves the credentials of "%s"',
  (reply, username, mayBeLoggedOut) => {
    testServer({ CORDOVA: 1 });
    const credentials = TestBed.inject(StoredCredentials);
    // These assignments run the setters, which write to the device store.
    Object.assign(credentials, { username: 'lucia', encryptedPassword: 'x' });
    credentials.beforeOpening('https://bank.test');
    credentials.deleteAfterLogout({ username: '', balance: 0, ...reply });
    expect(credentials).toMatchObject({ username, encryptedPassword: username && 'x', mayBeLoggedOut });
  },
);

it.each([
  ['the web site opens another site', 0, 'https://bank.test', false],
  ['a shell opens one of its own pages', 1, '#/HomePage', false],
  ['a shell opens the form for a payment gateway', 1, 'assets/html/payuform.html?amount=5', true],
] as const)(
  'stores whether a logout elsewhere is possible when %s',
  (_, CORDOVA, address, mayBeLoggedOut) => {
    testServer({ CORDOVA });
    const credentials = TestBed.inject(StoredCredentials);
    // The flag lives in the device store and not in the instance, so it needs a known start value.
    credentials.mayBeLoggedOut = false;
    credentials.beforeOpening(address);
    expect(credentials.mayBeLoggedOut).toBe(mayBeLoggedOut);
  },
);
