import { inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { interval, noop, take } from 'rxjs';
import { sendToShell } from '../platform/bridge-shells';
import { NativePlatform } from '../platform/native-platform';
import { Events } from './events';
import { GlobalVars } from './global-vars';
import { bootConfiguration } from './globals';
import { StoredCredentials } from './stored-credentials';
import { background } from './http/server-request';
import { saveDeviceId } from './operations/account';
import { pageScripts } from './page-scripts';
import { UserService } from './user.service';

/** Called when the login dialog has been closed, with its result. */
type LoginClosed = (data?: unknown, role?: string) => void;

/**
 * For how many milliseconds a second click is ignored while the shell opens its fingerprint prompt. A later click opens
 * the login form instead.
 */
const promptDelayMs = 2000;

/** Calls the native shell around the page, if there is one. */
@Service()
export class NativeService {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #platform = inject(NativePlatform);
  readonly #credentials = inject(StoredCredentials);
  /** Called at the end of a login by fingerprint, which may continue in the login dialog. */
  #onLoginClosed: LoginClosed | undefined;
  /** The pending fingerprint prompt of the shell. */
  #fingerprintPrompt: { readonly openedAt: number } | undefined;

  constructor() {
    if (this.#platform.isPluginShell) this.#globalVars.deviceType = 'cordova';
    else this.#detectShell();
  }

  scanTicket(callback: (code: string) => void): void {
    onAnswer('ReadBarCode', (code) => callback(code.replace(/^\D/, '')));
    this.#send(['scanCode', 'x28', 'ReadBarCode'], 'scanCode?an=x28&cb=ReadBarCode');
  }

  scanTicketPlaySST(callback: (code: string) => void): void {
    onAnswer('ReadBarCodeSST', callback);
    this.#send(['scanCode', 'x28', 'ReadBarCodeSST'], 'scanCode?an=x28&cb=ReadBarCodeSST');
  }

  /** Passes the login to the shell, which returns the device's id for push notifications. */
  setLoggedUser(user: string, password: string, wybId: string | number): void {
    onAnswer('cbSetLoggedUser', (id) => {
      const plain = id.includes('<') ? id.replace('<', '').replace('>', '').replaceAll(' ', '') : id;
      this.saveDeviceId(plain);
    });
    this.#send(
      ['setLoggedUser', 'x33', user, password, String(wybId), 'cbSetLoggedUser'],
      `setLoggedUser?an=x33&q=${user}&pass=${password}&wybId=${wybId}&cb=cbSetLoggedUser`,
    );
  }

  /** Registers this device with the server for push notifications. */
  saveDeviceId(id: string, deviceType = this.#globalVars.deviceType): void {
    this.#users
      .send(background(saveDeviceId(id, deviceType)), ({ status }) => [`failed: ${status}`])
      .subscribe((outcome) => console.log('saveDeviceId', outcome));
  }

  checkEnableCameraDevice(callback: (enabled: boolean) => void): void {
    // "Disbled" is how the shells spell the status.
    onAnswer('CameraStatus', (status) => callback(status !== 'Disbled'));
    this.#send(['checkStatusCamera', 'x28', 'CameraStatus'], 'checkStatusCamera?cb=CameraStatus');
  }

  /** Opens the page of the push notification that has started the application, if any. */
  checkNotificationNative(): void {
    onAnswer('notificationAndroid', (page) => this.#globalVars.rootScope.tryToGoPage(page));
    this.#send(['getNotification', 'x30', 'notificationAndroid'], 'getNotification');
  }

  activateUrlChangerClick(): void {
    pageScripts.activateUrlChangerClick?.();
  }

  /** Starts a login: by fingerprint if the shell supports it, otherwise in the login dialog. */
  checkTouchId(closed?: LoginClosed): void {
    this.loginEnded();
    if (this.#fingerprintPrompt) {
      // Either this is a double click, or the shell doesn't answer.
      if (Date.now() - this.#fingerprintPrompt.openedAt > promptDelayMs) this.reOpenLogin(closed);
      else this.#onLoginClosed = closed;
      return;
    }
    const { features, deviceType } = this.#globalVars;
    const inBridgeShell = deviceType === 'IOS' || deviceType === 'ANDROID';
    if (this.#platform.isPluginShell) void this.#loginByKeychain(closed);
    else if (inBridgeShell && features.IosTouchIdEnabled) this.checkTouchIdCall(closed);
    else this.reOpenLogin(closed);
  }

  /** Called when a login by fingerprint has ended, successfully or not. */
  loginEnded(): void {
    const onClosed = this.#onLoginClosed;
    this.#onLoginClosed = undefined;
    onClosed?.({}, '');
  }

  /** Asks the shell for the fingerprint. The shell returns the stored credentials through a function of the root. */
  checkTouchIdCall(closed?: LoginClosed): void {
    this.#fingerprintPrompt = { openedAt: Date.now() };
    const wasSent = this.#send(
      ['checkTouchId', 'x28', 'checkTouchIdCallback'],
      'checkTouchId?an=x28&cb=checkTouchIdCallback',
    );
    if (!wasSent && this.#globalVars.deviceType === 'ANDROID') this.reOpenLogin(closed);
    else this.#onLoginClosed = closed;
  }

  /** Called when the shell has answered the fingerprint prompt, in any way. */
  fingerprintAnswered(): void {
    this.#fingerprintPrompt = undefined;
  }

  reOpenLogin(closed = this.#onLoginClosed): void {
    this.#onLoginClosed = undefined;
    this.fingerprintAnswered();
    const opened = this.#globalVars.rootScope.openDialog('Login');
    // If the dialog can't be loaded, `openDialog` shows a message.
    void opened.then((login) => login.closed.then(closed), noop);
  }

  async #loginByKeychain(closed?: LoginClosed): Promise<void> {
    const prompt = (this.#fingerprintPrompt = { openedAt: Date.now() });
    this.#onLoginClosed = closed;
    const credentials = await this.#credentials
      .readByFingerprint()
      .catch(() => console.log('cordovaTouchKey verification aborted'));
    // The customer has opened the login form meanwhile.
    if (prompt !== this.#fingerprintPrompt) return;
    if (!credentials) return this.reOpenLogin();
    this.fingerprintAnswered();
    this.#events.publish('user:cordovaTouchIdLogin', credentials.username, credentials.password);
  }

  /** Detects the shell repeatedly, because some shells create their global object late. */
  #detectShell(): void {
    interval(500)
      .pipe(take(10), takeUntilDestroyed())
      .subscribe(() => {
        pageScripts.updateNative?.();
        this.#globalVars.deviceType = bootConfiguration().DEVICE_TYPE;
      });
  }

  #send(androidCall: [method: string, ...values: string[]], iosCommand: string): boolean {
    return sendToShell(this.#globalVars.deviceType, androidCall, iosCommand);
  }
}

/** Creates the global function that the shell calls with its answer. It replaces that of an earlier request. */
function onAnswer(name: string, handle: (text: string) => void): void {
  Object.assign(globalThis, { [name]: handle });
}
