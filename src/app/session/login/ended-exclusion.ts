import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LogService } from '../../core/log.service';
import { removeAutoExclusion } from '../../core/operations/limits';
import { Prompts } from '../../core/prompts';
import { deviceStore } from '../../core/storage';
import { UserService } from '../../core/user.service';

/** The name of the customer who has chosen to extend his ended self-exclusion. */
const renewingKey = 'exclusion_ended';

/** After a self-exclusion has ended, the login asks the customer whether to extend it. */
@Service()
export class EndedExclusion {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);
  readonly #prompts = inject(Prompts);
  readonly #users = inject(UserService);

  /** Whether the next self-exclusion extends the one that has ended. This outlives a reload of the form. */
  get renewSelfExclusion(): boolean {
    return deviceStore.read(renewingKey) === this.#globalVars.user.username;
  }

  /** The server has answered, or knows of no ended self-exclusion. */
  settle(): void {
    deviceStore.remove(renewingKey);
  }

  /** Opens the form for the new end date. */
  extend(): void {
    deviceStore.write(renewingKey, this.#globalVars.user.username ?? '');
    this.#globalVars.rootScope.gotoPage('SelfExclusion');
  }

  /** Asks whether to extend it. Answers whether the customer has said no, which removes it. */
  async isOver(): Promise<boolean> {
    const answer = await this.#prompts.ask({
      header: 'important',
      message: 'Ha finalizado tu periodo de Autoexclusion.<br>¿Desea prorrogarlo?<br>',
      ok: 'Sí, deseo prorrogralo',
      cancel: 'NO',
    });
    if (answer !== 'cancel') return false;
    this.settle();
    void this.#remove();
    return true;
  }

  async #remove(): Promise<void> {
    const reply = await firstValueFrom(this.#users.send(removeAutoExclusion())).catch(() => undefined);
    if (reply?.success) this.#log.log('Autoexclusion eliminada');
    else this.#log.error('Eliminacion de Autoexclusion fallida');
  }
}
