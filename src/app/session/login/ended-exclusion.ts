import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AfterLogin } from '../../core/after-login';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { LogService } from '../../core/log.service';
import { removeAutoExclusion } from '../../core/operations/limits';
import { Prompts } from '../../core/prompts';
import { SessionValue } from '../../core/session-value';
import { deviceStore } from '../../core/storage';
import { UserService } from '../../core/user.service';

/** Stores the user name of the customer who has chosen to extend an ended self-exclusion. */
const storageKey = 'exclusion_ended';

/** After a self-exclusion has ended, the login asks the customer whether to extend it. */
@Service()
export class EndedExclusion {
  readonly #afterLogin = inject(AfterLogin);
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);
  readonly #prompts = inject(Prompts);
  readonly #users = inject(UserService);
  /** True while the customer is extending the exclusion, which interrupts the login. */
  readonly isLoginPending = new SessionValue(() => false);

  /** Whether the next self-exclusion extends the ended one. Stored, so that a reload of the form does not lose it. */
  get renewSelfExclusion(): boolean {
    return deviceStore.read(storageKey) === this.#username;
  }

  /** In lower case, since the server returns the name in varying letter case. */
  get #username(): string | undefined {
    return this.#globalVars.user.username?.toLowerCase();
  }

  /** Called when the server has replied to the extension, or reports no ended self-exclusion. */
  clear(): void {
    deviceStore.remove(storageKey);
  }

  /** Opens the form for the new end date. */
  extend(): void {
    deviceStore.write(storageKey, this.#username ?? '');
    this.isLoginPending.set(true);
    // The page that was requested before the login must not open when the customer leaves the form.
    this.#afterLogin.clear();
    this.#globalVars.rootScope.gotoPage('SelfExclusion');
  }

  /** Completes the login when the customer has left the form without a new exclusion. */
  async completeLogin(): Promise<void> {
    const { user, gNav } = this.#globalVars;
    if (!this.isLoginPending.get()) return;
    this.isLoginPending.set(false);
    // The login opens the page in the address, which is still the form's until the next page is shown.
    await gNav.settled();
    if (user === this.#globalVars.user) this.#events.publish('user:login');
  }

  /** Asks whether to extend the exclusion. Returns true if the customer declines, which removes the exclusion. */
  async isDeclined(): Promise<boolean> {
    const answer = await this.#prompts.ask({
      header: 'important',
      message: 'Ha finalizado tu periodo de Autoexclusion.<br>¿Desea prorrogarlo?<br>',
      ok: 'Sí, deseo prorrogralo',
      cancel: 'NO',
    });
    if (answer !== 'cancel') return false;
    this.clear();
    void this.#remove();
    return true;
  }

  async #remove(): Promise<void> {
    const reply = await firstValueFrom(this.#users.send(removeAutoExclusion())).catch(() => undefined);
    if (reply?.success) this.#log.log('Autoexclusion eliminada');
    else this.#log.error('Eliminacion de Autoexclusion fallida');
  }
}
