import { AfterLogin } from '../core/after-login';
import { takeStoredTarget } from './stored-targets';

it.each([
  ['CashierPage', '{"name":"Visa"}', { page: 'CashierPage', params: { name: 'Visa' } }],
  ['CashierPage', 'no JSON', { page: 'CashierPage', params: undefined }],
  ['HomePage', '{"name":"Visa"}', undefined],
])('after the login %s with %s from outside counts once', (page, params, expected) => {
  sessionStorage.setItem('afterLoginUrl', page);
  sessionStorage.setItem('afterLoginParams', params);
  const wish = new AfterLogin();
  takeStoredTarget(wish);
  expect(wish.take()).toEqual(expected);
  takeStoredTarget(wish);
  expect(wish.take()).toBeUndefined();
});
