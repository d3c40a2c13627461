import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LogService } from '../../core/log.service';
import { removeAutoExclusion } from '../../core/operations/limits';
import { Prompts } from '../../core/prompts';
import { deviceStore } from '../../core/storage';
import { UserService } from '../../core/user.service';

/** Stores the user name of the customer who has chosen to extend an ended self-exclusion. */
const storageKey = 'exclusion_ended';

/** After a self-exclusion has ended, the login asks the customer whether to extend it. */
@Service()
export class EndedExclusion {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);
  readonly #prompts = inject(Prompts);
  readonly #users = inject(UserService);

  /** Whether the next self-exclusion extends the ended one. Stored, so that a reload of the form does not lose it. */
  get renewSelfExclusion(): boolean {
    return deviceStore.read(storageKey) === this.#globalVars.user.username;
  }

  /** Called when the server has replied to the extension, or reports no ended self-exclusion. */
  clear(): void {
    deviceStore.remove(storageKey);
  }

  /** Opens the form for the new end date. */
  extend(): void {
    deviceStore.write(storageKey, this.#globalVars.user.username ?? '');
    this.#globalVars.rootScope.gotoPage('SelfExclusion');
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
