import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
import { LogService } from '../../frame/log.service';
import type { C_User } from '../../frame/models/user';
import { removeAutoExclusion } from '../../frame/operations/limits';
import { Questions } from '../../frame/questions';
import { deviceStore } from '../../frame/storage';
import { UserService } from '../../frame/user.service';

/** Who has yet to say whether he extends his exclusion. */
const undecided = 'exclusion_ended';

/**
 * A customer who comes back from a self-exclusion decides first whether it goes on. He is asked until he has answered,
 * also after a reload and in other tabs.
 */
@Service()
export class EndedExclusion {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);
  readonly #questions = inject(Questions);
  readonly #users = inject(UserService);

  #chooser: C_User | undefined;

  /** The customer is about to choose a new end for an exclusion that is over. */
  get isRenewed(): boolean {
    return this.#chooser === this.#globalVars.user;
  }

  /** The server has told that the customer's exclusion is over. */
  begin(): void {
    deviceStore.write(undecided, this.#globalVars.user.username ?? '');
  }

  isUndecided(): boolean {
    return deviceStore.read(undecided) === this.#globalVars.user.username;
  }

  /** He has extended it, or plays again. */
  settle(): void {
    deviceStore.forget(undecided);
    this.#chooser = undefined;
  }

  /** Leads to where he chooses its new end. He is asked again when he leaves that page without doing so. */
  choosesEnd(): void {
    this.#chooser = this.#globalVars.user;
    this.#globalVars.rootScope.gotoPage('SelfExclusion');
  }

  /** Whether the customer plays again. */
  async isOver(): Promise<boolean> {
    const answer = await this.#questions.answerTo({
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
