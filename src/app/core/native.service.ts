import { inject, Service } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { interval, noop, take } from 'rxjs';
import { tellShell } from '../platform/bridge-shells';
import { NativePlatform } from '../platform/native-platform';
import { Events } from './events';
import { GlobalVars } from './global-vars';
import { bootConfiguration } from './globals';
import { StoredCredentials } from './stored-credentials';
import { background } from './http/server-request';
import { saveDeviceId } from './operations/account';
import { pageScripts } from './page-scripts';
import { UserService } from './user.service';

/** What the login was closed with. */
type LoginClosed = (data?: unknown, role?: string) => void;

/** How long the shell's question for a fingerprint may take to appear, in milliseconds. A press after that opens the form. */
const promptComes = 2000;

/** Speaks to the native shell around the page, where there is one. */
@Service()
export class NativeService {
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);
  readonly #users = inject(UserService);
  readonly #platform = inject(NativePlatform);
  readonly #credentials = inject(StoredCredentials);
  /** Who waits for the end of a login by fingerprint, which may go on in the dialog. */
  #waiting: LoginClosed | undefined;
  /** The shell's question for a fingerprint, until it is answered. */
  #asked: { readonly at: number } | undefined;

  constructor() {
    if (this.#platform.isPluginShell) this.#globalVars.deviceType = 'cordova';
    else this.#awaitShell();
  }

  scanTicket(callback: (code: string) => void): void {
    onAnswer('ReadBarCode', (code) => callback(code.replace(/^\D/, '')));
    this.#tell(['scanCode', 'x28', 'ReadBarCode'], 'scanCode?an=x28&cb=ReadBarCode');
  }

  scanTicketPlaySST(callback: (code: string) => void): void {
    onAnswer('ReadBarCodeSST', callback);
    this.#tell(['scanCode', 'x28', 'ReadBarCodeSST'], 'scanCode?an=x28&cb=ReadBarCodeSST');
  }

  /** The shell answers with the device's id for push notifications. */
  setLoggedUser(user: string, password: string, wybId: string | number): void {
    onAnswer('cbSetLoggedUser', (id) => {
      const plain = id.includes('<') ? id.replace('<', '').replace('>', '').replaceAll(' ', '') : id;
      this.saveDeviceId(plain);
    });
    this.#tell(
      ['setLoggedUser', 'x33', user, password, String(wybId), 'cbSetLoggedUser'],
      `setLoggedUser?an=x33&q=${user}&pass=${password}&wybId=${wybId}&cb=cbSetLoggedUser`,
    );
  }

  /** Lets the server send push notifications to this device. */
  saveDeviceId(id: string, deviceType = this.#globalVars.deviceType): void {
    this.#users
      .send(background(saveDeviceId(id, deviceType)), ({ status }) => [`failed: ${status}`])
      .subscribe((outcome) => console.log('saveDeviceId', outcome));
  }

  checkEnableCameraDevice(callback: (enabled: boolean) => void): void {
    // The shells spell it so.
    onAnswer('CameraStatus', (status) => callback(status !== 'Disbled'));
    this.#tell(['checkStatusCamera', 'x28', 'CameraStatus'], 'checkStatusCamera?cb=CameraStatus');
  }

  /** Opens the page of the notification that started the application, if one did. */
  checkNotificationNative(): void {
    onAnswer('notificationAndroid', (page) => this.#globalVars.rootScope.tryToGoPage(page));
    this.#tell(['getNotification', 'x30', 'notificationAndroid'], 'getNotification');
  }

  activateUrlChangerClick(): void {
    pageScripts.activateUrlChangerClick?.();
  }

  /** The way to the login from everywhere: by fingerprint where the shell can, else in the dialog. */
  checkTouchId(closed?: LoginClosed): void {
    this.loginEnded();
    if (this.#asked) {
      // A second press with the first, or a shell that has nothing to say.
      if (Date.now() - this.#asked.at > promptComes) this.reOpenLogin(closed);
      else this.#waiting = closed;
      return;
    }
    const { features, deviceType } = this.#globalVars;
    const inBridgeShell = deviceType === 'IOS' || deviceType === 'ANDROID';
    if (this.#platform.isPluginShell) void this.#loginByKeychain(closed);
    else if (inBridgeShell && features.IosTouchIdEnabled) this.checkTouchIdCall(closed);
    else this.reOpenLogin(closed);
  }

  /** Whether it led to a session or not. */
  loginEnded(): void {
    const closed = this.#waiting;
    this.#waiting = undefined;
    closed?.({}, '');
  }

  /** The shell answers through the root, which logs in with what the shell kept. */
  checkTouchIdCall(closed?: LoginClosed): void {
    this.#asked = { at: Date.now() };
    const told = this.#tell(
      ['checkTouchId', 'x28', 'checkTouchIdCallback'],
      'checkTouchId?an=x28&cb=checkTouchIdCallback',
    );
    if (!told && this.#globalVars.deviceType === 'ANDROID') this.reOpenLogin(closed);
    else this.#waiting = closed;
  }

  /** The shell has answered, one way or the other. */
  fingerprintAnswered(): void {
    this.#asked = undefined;
  }

  reOpenLogin(closed = this.#waiting): void {
    this.#waiting = undefined;
    this.fingerprintAnswered();
    const opened = this.#globalVars.rootScope.openDialog('Login');
    // The root tells the customer when the dialog could not be loaded.
    void opened.then((login) => login.closed.then(closed), noop);
  }

  async #loginByKeychain(closed?: LoginClosed): Promise<void> {
    const asked = (this.#asked = { at: Date.now() });
    this.#waiting = closed;
    const kept = await this.#credentials
      .readByFingerprint()
      .catch(() => console.log('cordovaTouchKey verification aborted'));
    // The customer has turned to the form meanwhile.
    if (asked !== this.#asked) return;
    if (!kept) return this.reOpenLogin();
    this.fingerprintAnswered();
    this.#events.publish('user:cordovaTouchIdLogin', kept.username, kept.password);
  }

  /** Some shells are late with the object by which they are known. */
  #awaitShell(): void {
    interval(500)
      .pipe(take(10), takeUntilDestroyed())
      .subscribe(() => {
        pageScripts.updateNative?.();
        this.#globalVars.deviceType = bootConfiguration().DEVICE_TYPE;
      });
  }

  #tell(androidCall: [method: string, ...values: string[]], iosCommand: string): boolean {
    return tellShell(this.#globalVars.deviceType, androidCall, iosCommand);
  }
}

/** The shells call a function of the page by its name. Only the latest request of a kind is answered. */
function onAnswer(name: string, handle: (text: string) => void): void {
  Object.assign(globalThis, { [name]: handle });
}
