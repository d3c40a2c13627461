/*
 * Checks that a stored target reaches the login only when it names the cashier, and that
 * unreadable parameters are dropped without losing the page.
 */
import { AfterLogin } from '../core/after-login';
import { takeStoredTarget } from './stored-targets';

it.each([
  ['CashierPage', '{"name":"Visa"}', { page: 'CashierPage', params: { name: 'Visa' } }],
  ['CashierPage', 'no JSON', { page: 'CashierPage', params: undefined }],
  ['HomePage', '{"name":"Visa"}', undefined],
])('uses the stored page %s with the parameters %s once after the login', (page, params, expected) => {
  sessionStorage.setItem('afterLoginUrl', page);
  sessionStorage.setItem('afterLoginParams', params);
  const afterLogin = new AfterLogin();
  takeStoredTarget(afterLogin);
  expect(afterLogin.take()).toEqual(expected);
  // The first call removed both keys, even for `HomePage`, so nothing is left to set.
  takeStoredTarget(afterLogin);
  expect(afterLogin.take()).toBeUndefined();
});
