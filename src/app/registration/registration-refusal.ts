/*
 * Turns the error code of a refused registration into a message for the customer. `show` tracks
 * the refusal, lets `#showReason` pick the message, and then opens the contact chat if that
 * feature is on. `#showReason` looks up a text for the code on the server and, for certain codes,
 * hands over to `#offerCallBack`, which can lead to the call-back page. The dialogs are started
 * without waiting for their answer, so the chat can open while a message is still on the screen.
 */
import { inject, Service } from '@angular/core';
import { ContactChat } from '../core/contact-chat';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { Texts } from '../core/texts';
import { TrackingService } from '../core/tracking/tracking.service';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';

/** Shows why the server has refused a registration, and offers a call back or a chat for some of the reasons. */
@Service()
export class RegistrationRefusal {
  readonly #chat = inject(ContactChat);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);

  async show(code: string | number | null | undefined): Promise<void> {
    this.#tracking.event('FinishRegister', {
      id: 'KO',
      second: code ?? undefined,
      description: 'Fin Registro KO',
    });
    // Null and undefined become the empty text, so `#showReason` has a single form of "no code" to
    // check.
    await this.#showReason(code ?? '');
    if (!this.#globalVars.features.chatEnabedToFailureRegister) return;
    await this.#chat.loadContactChat();
    this.#chat.openContactChat();
  }

  async #showReason(code: string | number): Promise<void> {
    const { callmebackEnabled } = this.#globalVars.features;
    const generalText = this.#texts.of('m_reg_regKo');
    const title = this.#texts.of('m_reg_regKoT');
    // This check has to come before the next one: `Number('')` is 0, so a missing code would
    // otherwise be shown as "(0)".
    if (code === '') return void this.#utils.showError(generalText);
    if (Number(code) === 0) return void this.#utils.alert(title, `${generalText} (0)`, 'OK');
    // A failed lookup counts as no reason. The code then falls through to the last branch, which
    // shows the general text.
    const reason = await this.#users.searchErrorCode(code).catch(() => undefined);
    // `Number` makes the code match whether the server sends 709 or "709".
    if (reason && Number(code) === 709) {
      const specificTitle = this.#texts.of('m_reg_regKoT709');
      if (callmebackEnabled) void this.#utils.alert(specificTitle, reason, 'OK');
      else void this.#offerCallBack(specificTitle, `${reason}<br>${generalText}`);
    } else if (reason && Number(code) === 100) {
      // The reason must exist for this branch, but its text is replaced by a fixed one about
      // identification.
      void this.#offerCallBack(title, `${this.#texts.of('m_reg_regKoIdent')}<br>${generalText}`);
    } else {
      void this.#utils.alert(title, reason ?? generalText, 'OK');
    }
  }

  async #offerCallBack(header: string, message: string): Promise<void> {
    // A customer who declines stays on the form, and no access to the call-back page is tracked.
    if (
      !(await this.#prompts.confirm({
        headerText: header,
        messageText: message,
        ok: 'callMe',
        cancel: 'nothanks',
      }))
    )
      return;
    const description = 'Acceso CallMeBack desde (RegKO)';
    this.#tracking.event('AccessCallMeBack', { second: 'RegKO', description });
    this.#globalVars.rootScope.gotoPage('CallMePage');
  }
}
