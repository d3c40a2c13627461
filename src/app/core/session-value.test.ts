/*
 * Checks that SessionValue keeps its values per user object, so that a reply which arrives after
 * the logout cannot reach the next session.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { C_User } from './models/user';
import { SessionValue } from './session-value';

it('stores a value for one session only, also when it is set after the logout', () => {
  testServer();
  const globalVars = TestBed.inject(GlobalVars);
  // SessionValue calls inject() in a field, so it can only be created inside an injection context.
  const value = TestBed.runInInjectionContext(() => new SessionValue(() => 'none'));
  const { user } = globalVars;
  value.set('first');
  expect(value.get()).toBe('first');
  globalVars.user = new C_User(false);
  value.set('late', user);
  expect(value.get()).toBe('none');
});
