/*
 * Runs a form login with remember-me through `LoginFlow` and answers its two requests by hand, so
 * that the logout state can change between them. The login reply empties the stored password; the
 * reply to the second request may fill it again only if the same customer is still there.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { C_User } from '../../core/models/user';
import { StoredCredentials } from '../../core/stored-credentials';
import { provideScreenFramework } from '../../platform/screen-framework';
import { LoginFlow } from './login-flow';

it.each([
  ['stores the encrypted password of a new login', undefined, 'new'],
  ['does not store an encrypted password that arrives during the logout', 'pending', ''],
  ['does not store an encrypted password that arrives after the logout', 'done', ''],
])('%s', async (_, logout, stored) => {
  const server = testServer({ CORDOVA: 1, DEVICE_TYPE: 'ANDROID' }, provideScreenFramework());
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  const globalVars = TestBed.inject(GlobalVars);
  const credentials = TestBed.inject(StoredCredentials);
  // Not empty at the start, so the first check proves that the login cleared it.
  credentials.encryptedPassword = 'of another customer';
  const replied = TestBed.inject(LoginFlow).doLogin('ana', 'secret', true);
  server.expectOne('/main/account/loginjson').flush('{"status":"ok","username":"ana"}');
  await replied;
  expect(credentials.encryptedPassword).toBe('');
  if (logout === 'pending') credentials.isLogoutPending = true;
  // A new object is enough: the flow compares users by identity.
  if (logout === 'done') globalVars.user = new C_User(false);
  server.expectOne('/main/NativeApps/NewLogin').flush('{"encryptedPassword":"new"}');
  expect(credentials.encryptedPassword).toBe(stored);
  vi.unstubAllGlobals();
});
