import { inject, Service, signal } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { AfterLogin } from '../../core/after-login';
import { NativeService } from '../../core/native.service';
import { Dialogs } from '../../platform/dialogs';
import type { Page } from '../../platform/page';

/** The login dialog as the steps of a login see it, whether or not it is open. */
@Service()
export class LoginDialog {
  readonly #globalVars = inject(GlobalVars);
  readonly #dialogs = inject(Dialogs);
  readonly #afterLogin = inject(AfterLogin);
  readonly #native = inject(NativeService);

  /** What it shows next is the password recovery. */
  readonly wantsRecovery = signal(false);
  /** The home page opens it when it comes next, if nobody is logged in by then. */
  opensWithHome = false;
  #goesOn = false;

  get isOpen(): boolean {
    return this.#page !== undefined;
  }

  /** Ends when the customer sees it. The root tells him when it could not be loaded. */
  async open(): Promise<void> {
    await this.#globalVars.rootScope.openDialog('Login').catch(noop);
  }

  /** Shows the password recovery, in the dialog that is open or in a new one. */
  openRecovery(): void {
    this.wantsRecovery.set(true);
    void this.open();
  }

  /** For steps that go on without it. */
  async close(): Promise<void> {
    this.#goesOn = true;
    await this.#page?.close();
    this.#goesOn = false;
  }

  /** Whoever closes it himself no longer wants what made him log in. */
  left(): void {
    this.#globalVars.loginOpen = false;
    if (this.#goesOn || this.#globalVars.user.logged) return;
    this.#afterLogin.clear();
    this.#native.loginEnded();
  }

  get #page(): Page | undefined {
    return this.#dialogs.pages().find(({ name }) => name === 'Login');
  }
}
