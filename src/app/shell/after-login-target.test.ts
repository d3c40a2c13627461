/*
 * Checks how a target for after the login reaches the global state, from an address query or from
 * session storage. A mock stands in for setAfterLogin, so the tests see each call, while
 * afterLoginParams is written to the plain state object.
 */
import type { GlobalVars } from '../frame/global-vars';
import { takeDepositMethod, takeStoredTarget } from './after-login-target';

describe('the page after the login', () => {
  function globalVars() {
    const setAfterLogin = vi.fn();
    return { setAfterLogin, state: { setAfterLogin } as Partial<GlobalVars> as GlobalVars };
  }

  it.each([
    ['Visa%20X', 'Visa X'],
    ['100%', '100%'],
  ])('preselects the deposit method "%s" wherever it is read', (dmt, name) => {
    // '100%' is no valid percent encoding and has to come through unchanged.
    const { setAfterLogin, state } = globalVars();
    takeDepositMethod(state, { dmt });
    expect(setAfterLogin).toHaveBeenCalledExactlyOnceWith('CashierPage', { name });
    expect(state.afterLoginParams).toEqual({ name });
  });

  it.each([
    ['CashierPage', '{"name":"Visa"}', [['CashierPage', { name: 'Visa' }]]],
    ['CashierPage', 'no JSON', [['CashierPage', undefined]]],
    ['HomePage', '{"name":"Visa"}', []],
  ])('takes %s with %s from outside, once', (page, params, targets) => {
    sessionStorage.setItem('afterLoginUrl', page);
    sessionStorage.setItem('afterLoginParams', params);
    const { setAfterLogin, state } = globalVars();
    takeStoredTarget(state);
    // Reading removes both keys, so this second call must add no target.
    takeStoredTarget(state);
    expect(setAfterLogin.mock.calls).toEqual(targets);
  });
});
