/*
 * Shows the login form or the password recovery in one dialog and hands a valid form to
 * `LoginFlow`. `LoginDialog` steers it from outside: its `showRecovery` signal switches the
 * section, and it is told when this component is destroyed. `loginOpen` is set here on creation
 * and reset by `LoginDialog` at the end.
 */
import { Component, effect, inject, OnDestroy, signal } from '@angular/core';
import { form, FormField, FormRoot, required } from '@angular/forms/signals';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { injectPage } from '../../platform/page';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { FieldError } from '../../ui/field-error/field-error';
import { PasswordField } from '../../ui/password-field/password-field';
import { StoredCredentials } from '../../core/stored-credentials';
import { LoginDialog } from './login-dialog';
import { LoginFlow } from './login-flow';
import { PasswordRecovery } from './password-recovery';

/** The dialog with the login form and the password recovery. */
@Component({
  selector: 'login-page',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [
    DialogHead,
    FieldError,
    FormField,
    FormRoot,
    PasswordField,
    PasswordRecovery,
    TrackEvent,
    TranslatePipe,
  ],
  templateUrl: './login.html',
  styleUrl: './login.css',
})
export class Login implements OnDestroy {
  readonly #page = injectPage();
  readonly #dialog = inject(LoginDialog);
  readonly #login = inject(LoginFlow);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #credentials = inject(StoredCredentials);
  readonly #globalVars = inject(GlobalVars);

  /**
   * The same two conditions under which `LoginFlow` asks for an encrypted password to store.
   */
  protected readonly canStayLoggedIn =
    this.#globalVars.deviceType !== 'web' && this.#credentials.storesPassword;
  protected readonly activeSection = signal<'login' | 'recovery'>('login');
  protected readonly credentials = form(
    signal({ username: this.#credentials.username, password: '', rememberMe: true }),
    (path) => {
      required(path.username);
      required(path.password);
    },
    {
      submission: {
        // The promise lasts until the server has replied, so the form counts as submitting for
        // that long.
        action: () => this.#submit(),
        onInvalid: () => void this.#utils.alert('Login', this.#texts.of('checkField'), 'OK'),
      },
    },
  );

  constructor() {
    this.#globalVars.loginOpen = true;
    effect(() => {
      if (!this.#dialog.showRecovery()) return;
      // The request is used up here. Left at true, a second `openRecovery` would not change the
      // signal, and the effect would not run again.
      this.#dialog.showRecovery.set(false);
      this.activeSection.set('recovery');
    });
  }

  ngOnDestroy(): void {
    this.#dialog.onClosed();
  }

  /**
   * Closes the page directly, so without a login `onClosed` drops the page that was to open next.
   */
  protected closeLogin(): Promise<void> {
    return this.#page.close();
  }

  protected async openRegistro(): Promise<void> {
    // Goes through `LoginDialog`, which marks the closing as its own: `onClosed` then leaves the
    // pending page alone.
    await this.#dialog.close();
    this.#globalVars.rootScope.openRegistro();
  }

  #submit(): Promise<void> {
    const { username, password, rememberMe } = this.credentials().value();
    return this.#login.doLogin(username, password, rememberMe);
  }
}
