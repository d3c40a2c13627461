import { inject, Service, signal } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { AfterLogin } from '../../core/after-login';
import { NativeService } from '../../core/native.service';
import { Dialogs } from '../../platform/dialogs';
import type { Page } from '../../platform/page';

/** Opens and closes the login dialog. */
@Service()
export class LoginDialog {
  readonly #globalVars = inject(GlobalVars);
  readonly #dialogs = inject(Dialogs);
  readonly #afterLogin = inject(AfterLogin);
  readonly #native = inject(NativeService);

  /** Makes the dialog show the password recovery. */
  readonly showRecovery = signal(false);
  /** Makes the home page open the dialog when it is next shown, if the customer is not logged in. */
  openOnHomePage = false;
  /** True while a step of the login closes the dialog, not the customer. */
  #isClosedByLogin = false;

  get isOpen(): boolean {
    return this.#page !== undefined;
  }

  /** Resolves when the dialog is shown. If it fails to load, the router shows a message. */
  async open(): Promise<void> {
    await this.#globalVars.rootScope.openDialog('Login').catch(noop);
  }

  /** Shows the password recovery, in the dialog that is open or in a new one. */
  openRecovery(): void {
    this.showRecovery.set(true);
    void this.open();
  }

  /** Closes the dialog to continue the login without it. */
  async close(): Promise<void> {
    this.#isClosedByLogin = true;
    await this.#page?.close();
    this.#isClosedByLogin = false;
  }

  /** Called when the dialog has closed. Without a login, the page that was to open next is dropped. */
  onClosed(): void {
    this.#globalVars.loginOpen = false;
    if (this.#isClosedByLogin || this.#globalVars.user.logged) return;
    this.#afterLogin.clear();
    this.#native.loginEnded();
  }

  get #page(): Page | undefined {
    return this.#dialogs.pages().find(({ name }) => name === 'Login');
  }
}
