/*
 * Tests the bridge between the application and the native shells around it: the commands that it
 * sends, the global callbacks through which a shell answers, and the login by fingerprint. Both
 * the Android and the iOS shell are replaced by stubs that record into `commands`, and `root`
 * stands in for the object that opens dialogs. `start` builds the service for one device type, so
 * the stubs have to be in place before the code under test looks for them.
 */
import type { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { noop } from 'rxjs';
import type { NativePlatform } from '../platform/native-platform';
import { Events } from './events';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { NativeService } from './native.service';
import type { RootScope } from './root-scope';

describe('NativeService', () => {
  // Shells answer by calling global functions by name; the tests call them through this view of
  // `globalThis`.
  const host = globalThis as unknown as Record<string, (text: string) => void>;
  const root = { openDialog: vi.fn(), tryToGoPage: vi.fn() };
  /** Records the commands that the shell has received. */
  const commands = vi.fn();
  let server: HttpTestingController;

  function start(deviceType: string, features = {}): NativeService {
    server = testServer({ DEVICE_TYPE: deviceType });
    const globalVars = TestBed.inject(GlobalVars);
    globalVars.rootScope = root as Partial<RootScope> as RootScope;
    globalVars.features = features;
    return TestBed.inject(NativeService);
  }

  beforeEach(() => {
    // This also removes the implementations of the mocks, so the result of `openDialog` has to be
    // set again after it.
    vi.resetAllMocks();
    // The dialog opens first, and the inner promise resolves when it closes. 'done' is the result
    // that reaches the callback of `checkTouchId`.
    root.openDialog.mockResolvedValue({ closed: Promise.resolve('done') });
    // Whatever method the service calls on the Android object, its name and arguments are recorded
    // as one call. `scanCode('x28', 'ReadBarCode')` becomes `['scanCode', 'x28', 'ReadBarCode']`.
    const method =
      (_: unknown, name: string) =>
      (...values: string[]) =>
        commands(name, ...values);
    vi.stubGlobal('TolvanNativeAppAndroid', new Proxy({}, { get: method }));
    // The iOS shell has a single entry point, which gets the whole command as one string.
    vi.stubGlobal('webkit', { messageHandlers: { js2ios: { postMessage: commands } } });
  });

  afterEach(() => vi.unstubAllGlobals());

  const answer = vi.fn();
  it.each<[request: (native: NativeService) => void, android: string[], ios: string]>([
    [
      (native) => native.scanTicket(answer),
      ['scanCode', 'x28', 'ReadBarCode'],
      'scanCode?an=x28&cb=ReadBarCode',
    ],
    [
      (native) => native.setLoggedUser('lucia', 'secret', 7),
      ['setLoggedUser', 'x33', 'lucia', 'secret', '7', 'cbSetLoggedUser'],
      'setLoggedUser?an=x33&q=lucia&pass=secret&wybId=7&cb=cbSetLoggedUser',
    ],
    [
      (native) => native.checkEnableCameraDevice(answer),
      ['checkStatusCamera', 'x28', 'CameraStatus'],
      'checkStatusCamera?cb=CameraStatus',
    ],
    [
      (native) => native.checkNotificationNative(),
      ['getNotification', 'x30', 'notificationAndroid'],
      'getNotification',
    ],
  ])('sends the command in the format of each shell: %s', (request, android, ios) => {
    request(start('ANDROID'));
    // Each device type needs a new injector, because a configured module can't be changed once its
    // services exist.
    TestBed.resetTestingModule();
    request(start('IOS'));
    TestBed.resetTestingModule();
    request(start('web'));
    // Just two calls: on the web, the same request sends no command.
    expect(commands.mock.calls).toEqual([android, [ios]]);
  });

  it('converts the answers of the shells', () => {
    const native = start('ANDROID');
    native.scanTicket(answer);
    // `scanTicket` drops the leading "A" of a code and passes on a code without it unchanged,
    // whereas `scanTicketPlaySST` keeps the letter.
    host['ReadBarCode']('A123456789');
    host['ReadBarCode']('123456789');
    native.scanTicketPlaySST(answer);
    host['ReadBarCodeSST']('A123456789');
    native.checkEnableCameraDevice(answer);
    // The misspelt word is deliberate test input, and must give false.
    host['CameraStatus']('Disbled');
    host['CameraStatus']('Enabled');
    expect(answer.mock.calls).toEqual([['123456789'], ['123456789'], ['A123456789'], [false], [true]]);
    native.setLoggedUser('lucia', 'secret', 7);
    // The device id arrives with angle brackets and spaces, which must be gone in the address:
    // "1234ab".
    host['cbSetLoggedUser']('<12 34 ab>');
    const saved = server.expectOne(({ url }) => url.includes('SaveDeviceId'));
    expect(saved.request.url).toContain('?deviceID=1234ab&deviceType=ANDROID');
  });

  describe('a login', () => {
    const closed = vi.fn();
    const fingerprint = { IosTouchIdEnabled: true };
    const fingerprintCommand = ['checkTouchId', 'x28', 'checkTouchIdCallback'];

    // The last column is the command that the shell should get; undefined means that the login
    // dialog opens instead.
    it.each([
      ['web', fingerprint, undefined],
      ['ANDROID', {}, undefined],
      ['ANDROID', fingerprint, fingerprintCommand],
    ])('on %s with %o opens the dialog or the fingerprint prompt', async (deviceType, features, command) => {
      start(deviceType, features).checkTouchId(closed);
      await expect.poll(() => commands.mock.calls).toEqual(command ? [command] : []);
      expect(root.openDialog.mock.calls).toEqual(command ? [] : [['Login']]);
      if (!command) await expect.poll(() => closed).toHaveBeenCalledWith('done');
    });

    it('opens the dialog when the Android shell does not answer', () => {
      vi.stubGlobal('TolvanNativeAppAndroid', undefined);
      start('ANDROID', fingerprint).checkTouchId();
      expect(root.openDialog).toHaveBeenCalledWith('Login');
    });

    // Neither shell answers: the Android stub only records its command, and the promise of
    // `hasSecret` never settles.
    it.each([
      ['ANDROID', {}],
      ['web', { isPluginShell: true, hasSecret: () => new Promise<never>(noop) }],
    ])(
      'opens one fingerprint prompt for a double click, and the dialog when there is no answer: %s',
      (deviceType, shell) => {
        // The clock has to be faked before the service starts its timer, or advancing it would
        // have no effect.
        vi.useFakeTimers();
        vi.stubGlobal('nativePlatform', shell);
        const native = start(deviceType, fingerprint);
        native.checkTouchId();
        vi.advanceTimersByTime(300);
        native.checkTouchId();
        expect(root.openDialog).not.toHaveBeenCalled();
        // Android has received one command and the shell with plugins none, since that one doesn't
        // use `commands`.
        expect(commands.mock.calls.length).toBeLessThan(2);
        // Now 3300 ms have passed since the first click, and the wait for an answer must be over.
        vi.advanceTimersByTime(3000);
        native.checkTouchId();
        expect(root.openDialog).toHaveBeenCalledExactlyOnceWith('Login');
        vi.useRealTimers();
      },
    );

    it.each([
      ['the fingerprint is right', { readSecret: async () => '{"username":"me","password":"secret"}' }, true],
      ['the customer cancels', { readSecret: () => Promise.reject(new Error('cancelled')) }, false],
      ['no credentials are stored', { hasSecret: async () => false }, false],
    ])('uses the keychain of the shell with plugins: %s', async (_, keychain, loggedIn) => {
      const shell: Partial<NativePlatform> = {
        isPluginShell: true,
        hasSecret: async () => true,
        ...keychain,
      };
      vi.stubGlobal('nativePlatform', shell);
      const native = start('web');
      const login = vi.fn();
      TestBed.inject(Events).subscribe('user:cordovaTouchIdLogin', login);
      native.checkTouchId(closed);
      if (loggedIn) {
        // The stored JSON is split into the two arguments of the login event, name first.
        await expect.poll(() => login.mock.calls).toEqual([['me', 'secret']]);
        // With the right fingerprint, the callback has to wait until `loginEnded` reports that the
        // login is over. In the other cases, closing the dialog calls it.
        expect(closed).not.toHaveBeenCalled();
        native.loginEnded();
      }
      await expect.poll(() => closed).toHaveBeenCalledOnce();
      expect(login).toHaveBeenCalledTimes(loggedIn ? 1 : 0);
      expect(root.openDialog).toHaveBeenCalledTimes(loggedIn ? 0 : 1);
    });
  });
});
