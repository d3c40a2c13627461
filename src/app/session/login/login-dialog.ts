import { inject, Service } from '@angular/core';
import { GlobalVars } from '../../frame/global-vars';
import { Dialogs } from '../../platform/dialogs';
import type { Page } from '../../platform/page';

/** The login dialog as the steps of a login see it, whether or not it is open. */
@Service()
export class LoginDialog {
  readonly #globalVars = inject(GlobalVars);
  readonly #dialogs = inject(Dialogs);

  get isOpen(): boolean {
    return this.#page !== undefined;
  }

  open(): void {
    void this.#globalVars.rootScope.openDialog('Login');
  }

  /** Shows the password recovery, in the dialog that is open or in a new one. */
  openRecovery(): void {
    this.#globalVars.gotorecovery = true;
    this.open();
  }

  async close(): Promise<void> {
    await this.#page?.close();
  }

  get #page(): Page | undefined {
    return this.#dialogs.pages().find(({ name }) => name === 'Login');
  }
}
