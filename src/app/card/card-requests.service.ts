import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { RefusalDialogs } from '../cashier/refusal-dialogs.service';
import type { Roads, Wording } from '../cashier/refusal';
import { Events } from '../frame/events';
import { GlobalVars } from '../frame/global-vars';
import type { Operation } from '../frame/http/server-request';
import { getUserData, type PersonalData } from '../frame/operations/profile';
import type { ExplainedReply } from '../frame/operations/replies';
import { number } from '../frame/read';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';

/** New cards are for customers whose documents are verified. */
export const newCardRoads: Roads = { 175: 'documents' };
const documentsFirst =
  'Solo se podrá vincular la tarjeta Tolvan en el caso de que hayas pasado el proceso de verificación documental';

/** How long a dialog takes to go before another page comes. */
const pause = 800;

/** Sends what the customer asks for about his card, and tells him how that went. */
@Service()
export class CardRequests {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #refusals = inject(RefusalDialogs);
  readonly #texts = inject(TranslateService);
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);

  /** The answer; without one the customer has been told so. */
  async send<Reply>(operation: Operation<Reply>): Promise<Reply | undefined> {
    const reply = await firstValueFrom(this.#userService.send(operation)).catch(() => undefined);
    if (!reply) this.showError('m_menu_serverFail');
    return reply ?? undefined;
  }

  /** The answer if it is a yes; of a no the customer has been told, with the server's reason if it gives one. */
  async ask<Reply extends ExplainedReply>(
    operation: Operation<Reply>,
    unexplained: string,
    wording: Wording = {},
  ): Promise<Reply | undefined> {
    const reply = await this.send(operation);
    if (!reply || reply.success) return reply;
    await this.refuse(reply, { ...wording, unexplained });
    return undefined;
  }

  async refuse({ message: errMessage }: ExplainedReply, wording: Wording): Promise<void> {
    const refusal = await this.#refusals.explain({ errCode: number(errMessage), errMessage }, wording);
    if (refusal.road) await this.askForDocuments(documentsFirst);
    else await this.#refusals.show(refusal);
  }

  askForDocuments(text: string): Promise<void> {
    const documents = () => this.#globalVars.rootScope.gotoPage('DocumentVerificationPage');
    return this.#refusals.show({ text, road: 'documents' }, { documents });
  }

  /** Who the customer is; nothing when that can't be told, or when his session has ended. */
  async personalData(): Promise<PersonalData | undefined> {
    const data = await this.send(getUserData);
    if (!data?.sessionOut) return data;
    this.#events.publish('user:sessionTimeout');
    return undefined;
  }

  showError(key: string): void {
    void this.#utils.showError(this.#texts.instant(key));
  }

  /**
   * Tells that it has worked. Then the way leads on, unless the customer has gone another one by then; at once where
   * another alert keeps this one away.
   */
  async done(message: string, title = 'Info', goOn = this.showCard): Promise<void> {
    const { gNav } = this.#globalVars;
    const page = gNav.top();
    const leave = () => setTimeout(() => gNav.top() === page && goOn(), pause);
    if (!(await this.#utils.showMsg(message, leave, title))) leave();
  }

  readonly showCard = () => this.#globalVars.rootScope.gotoPage('MyCardPage');
}
