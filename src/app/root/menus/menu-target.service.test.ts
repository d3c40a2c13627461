/*
 * Checks where a click on a user menu entry leads: to the login, straight to the page, or through
 * the identity check that comes before linking a card. `start` replaces login, router and prompts
 * with mocks, while the service, `AfterLogin` and the card logic are the real ones, talking to a
 * test server.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import type { RootScope } from '../../core/root-scope';
import { AfterLogin } from '../../core/after-login';
import { Prompts } from '../../core/prompts';
import { LoginOpener } from '../login-opener';
import { RouterService } from '../router.service';
import { MenuTargetService } from './menu-target.service';

function start({ logged }: { logged: boolean }) {
  const [login, gotoPage, confirm] = [vi.fn(), vi.fn(), vi.fn()];
  // The overrides have to precede the first `TestBed.inject`, because `TestBed` accepts none once
  // it has created the injector.
  TestBed.overrideProvider(LoginOpener, { useValue: { login } });
  TestBed.overrideProvider(RouterService, { useValue: { gotoPage, findComponent: () => undefined } });
  TestBed.overrideProvider(Prompts, { useValue: { confirm, text: (key: string) => key } });
  const server = testServer();
  const globalVars = TestBed.inject(GlobalVars);
  globalVars.user.logged = logged;
  // The same mock stands behind the router and the root scope, so a page counts as opened
  // whichever of the two the code goes through.
  globalVars.rootScope = { gotoPage } as Partial<RootScope> as RootScope;
  return { server, globalVars, login, gotoPage, confirm, targets: TestBed.inject(MenuTargetService) };
}

it('opens the login for a private page, and stores the page for afterwards', () => {
  const { targets, login, gotoPage } = start({ logged: false });
  targets.open({ page: 'CashierPage', params: { section: 'withdrawals' } });
  expect(login).toHaveBeenCalledOnce();
  expect(gotoPage).not.toHaveBeenCalled();
  const target = TestBed.inject(AfterLogin).take();
  expect(target).toEqual({ page: 'CashierPage', params: { section: 'withdrawals' } });
});

it('opens a public page without a login', () => {
  const { targets, login, gotoPage } = start({ logged: false });
  targets.open({ page: 'NearestLocalPage' });
  expect(login).not.toHaveBeenCalled();
  expect(gotoPage).toHaveBeenCalledWith('NearestLocalPage', undefined);
});

// The endpoint answers whether the customer is not allowed, so `success: false` is the good case.
// A failed request counts like a refusal.
it.each([
  { verified: 'yes', reply: { success: false }, links: true },
  { verified: 'no', reply: { success: true }, links: false },
  { verified: 'unknown', reply: undefined, links: false },
])('opens the page to link a card only for a verified identity: $verified', async ({ reply, links }) => {
  const { server, targets, gotoPage, confirm } = start({ logged: true });
  targets.open({ page: 'CardLinkPage' });
  const request = server.expectOne('/main/TolvanCard/DocAndResidentNotAllowed');
  if (reply) request.flush(JSON.stringify(reply));
  else request.flush('', { status: 500, statusText: '' });
  // Waits for exactly one call on either mock. Without this, the cases that expect no page would
  // pass before the reply had been handled.
  await vi.waitFor(() => expect([gotoPage, confirm].flatMap(({ mock }) => mock.calls)).toHaveLength(1));
  expect(gotoPage).toHaveBeenCalledTimes(links ? 1 : 0);
});
