/*
 * Runs PushNotifications against a mocked push SDK, root scope and tracking. Before each test,
 * initExtremePush installs the global onPushOpened; the open helper then calls it as the SDK
 * would, and the tests check which pages, dialogs, bets and tracking events follow. The last test
 * drives the registration after a login, with fake timers for its delay.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { MockInstance } from 'vitest';
import { TicketFacade } from '../betslip/ticket.facade';
import { GlobalVars } from '../core/global-vars';
import { testServer } from '../core/http/testing';
import type { RootScope } from '../core/root-scope';
import { TrackingService } from '../core/tracking/tracking.service';
import type { PushSdk } from '../platform/native-platform';
import { provideScreenFramework } from '../platform/screen-framework';
import { LoginDialog } from '../session/login/login-dialog';
import { PushNotifications } from './push-notifications';
import { RouterService } from './router.service';

describe('PushNotifications', () => {
  const sdk = {
    register: vi.fn(),
    requestPermission: vi.fn(),
    setExternalId: vi.fn(),
    getDeviceInformation: vi.fn<PushSdk['getDeviceInformation']>(),
  };
  const root = { openDialog: vi.fn(), tryToGoPage: vi.fn() };
  const event = vi.fn();
  let notifications: PushNotifications;
  let isStarting: MockInstance<() => boolean>;
  let server: HttpTestingController;

  beforeEach(() => {
    vi.resetAllMocks();
    // Has to precede the injection of PushNotifications, whose #sdk field reads the app key and
    // the platform's push object once, on construction.
    vi.stubGlobal('nativePlatform', { isPluginShell: true, push: sdk });
    root.openDialog.mockResolvedValue({ closed: Promise.resolve() });
    server = testServer({ XTREME_PUSH_APPKEY: 'key' }, provideScreenFramework());
    TestBed.inject(GlobalVars).rootScope = root as Partial<RootScope> as RootScope;
    vi.spyOn(TestBed.inject(TrackingService), 'event').mockImplementation(event);
    isStarting = vi.spyOn(TestBed.inject(RouterService), 'isStarting').mockReturnValue(false);
    notifications = TestBed.inject(PushNotifications);
    notifications.initExtremePush();
  });

  afterEach(() => vi.unstubAllGlobals());

  // With the default type, #receive reaches handlerDeepLink without an await, so tests can check
  // the result right after the call. Only "present" waits for a prompt.
  const open = (message: object, type = 'opened') =>
    (globalThis as unknown as { onPushOpened(push: object): void }).onPushOpened({
      message,
      response: { type },
    });
  const tracked = () => event.mock.calls.map(([name, { id }]) => [name, id]);

  it('opens the page and the login that a notification names', () => {
    open({ url: 'https://tolvan.test/app/HomePage', data: { action: 'OpenLogin' } });
    expect(root.tryToGoPage).toHaveBeenCalledExactlyOnceWith('HomePage');
    expect(root.openDialog).toHaveBeenCalledExactlyOnceWith('Login');
  });

  it('opens no login for a customer who is or may be logged in', () => {
    const globalVars = TestBed.inject(GlobalVars);
    // Holds for one call: the first push only sets openOnHomePage, while the second finds
    // isStarting false and stops at the check for a logged-in customer.
    isStarting.mockReturnValueOnce(true);
    open({ data: { action: 'openlogin' } });
    expect(TestBed.inject(LoginDialog).openOnHomePage).toBe(true);
    globalVars.user.logged = true;
    open({ data: { action: 'openlogin' } });
    expect(root.openDialog).not.toHaveBeenCalled();
  });

  it('adds the bets of a notification', () => {
    const addBets = vi.spyOn(TestBed.inject(TicketFacade), 'addBets');
    // Split at "=" and lower-cased, the action is "addbet"; the ids are then split at "-" into
    // three.
    open({ data: { action: 'AddBet=11-22-33' } });
    expect(addBets).toHaveBeenCalledExactlyOnceWith(['11', '22', '33']);
    expect(tracked()).toContainEqual(['AddBetExt', '11-22-33']);
  });

  it('asks for confirmation when the application is in the foreground', async () => {
    open({ title: 'Gol', text: '1 < 2 <b>now</b>', url: 'a/HomePage' }, 'present');
    const message = () => document.querySelector('ion-alert:not(.overlay-hidden) .alert-message');
    await expect.poll(message).toBeTruthy();
    const dialog = message()!;
    // The tags show up as text because escapeHtml has turned them into entities before the dialog
    // renders the message as HTML.
    expect(dialog.textContent).toBe('1 < 2 <b>now</b>');
    expect(root.tryToGoPage).not.toHaveBeenCalled();
    document.querySelectorAll<HTMLElement>('.alert-button')[1].click();
    await expect.poll(() => root.tryToGoPage).toHaveBeenCalledExactlyOnceWith('HomePage');
    expect(tracked()).toEqual([['pushNotificationOpened', '']]);
  });

  it.each([[undefined], [7]])('registers the device of customer %s after the login', (id) => {
    vi.useFakeTimers();
    notifications.requestXtremePushPermissions(id);
    expect(sdk.requestPermission).toHaveBeenCalledOnce();
    // Reaches the two-second delay after which the service handles the customer id and asks for
    // the device token. Id 7 becomes "7_3"; without an id, setExternalId is not called.
    vi.advanceTimersByTime(2000);
    vi.useRealTimers();
    expect(sdk.setExternalId.mock.calls).toEqual(id ? [['7_3']] : []);
    // The mock never calls back by itself, so the test hands the token to the callback that the
    // service passed.
    sdk.getDeviceInformation.mock.calls[0][0]({ deviceToken: 'abc' });
    const saved = server.expectOne(({ url }) => url.includes('SaveDeviceId'));
    expect(saved.request.url).toContain('?deviceID=abc&deviceType=ANDROID');
    const registered = ['RegisterExtremePush', 'abc'];
    expect(tracked()).toEqual(id ? [['InitExtremePush', '7'], registered] : [registered]);
  });
});
