import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { ContactChat } from '../frame/contact-chat';
import { GlobalVars } from '../frame/global-vars';
import { TrackingService } from '../frame/tracking/tracking.service';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';

/** Tells a customer why there is no account yet, and offers help where he can't do much himself. */
@Service()
export class RegistrationRefusal {
  readonly #chat = inject(ContactChat);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(TranslateService);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #utils = inject(Utils);

  async tell(code: string | number | null | undefined): Promise<void> {
    this.#tracking.trackEvent(['FinishRegister', 'KO', code ?? undefined, 'Fin Registro KO', 'event']);
    await this.#explain(code ?? '');
    if (!this.#globalVars.features.chatEnabedToFailureRegister) return;
    this.#chat.loadContactChat();
    setTimeout(() => this.#chat.openContactChat(), 800);
  }

  async #explain(code: string | number): Promise<void> {
    const { callmebackEnabled } = this.#globalVars.features;
    const general = this.#text('m_reg_regKo');
    const title = this.#text('m_reg_regKoT');
    if (code === '') return void this.#utils.showError(general);
    if (Number(code) === 0) return void this.#utils.alert(title, `${general} (0)`, 'OK');
    const reason = await this.#users.searchErrorCode(code).catch(() => undefined);
    if (reason && Number(code) === 709) {
      const known = this.#text('m_reg_regKoT709');
      if (callmebackEnabled) void this.#utils.alert(known, reason, 'OK');
      else this.#offerCall(known, `${reason}<br>${general}`);
    } else if (reason && Number(code) === 100) {
      this.#offerCall(title, `${this.#text('m_reg_regKoIdent')}<br>${general}`);
    } else {
      void this.#utils.alert(title, reason ?? general, 'OK');
    }
  }

  #offerCall(title: string, message: string): void {
    const call = () => {
      this.#tracking.trackEvent([
        'AccessCallMeBack',
        '',
        'RegKO',
        'Acceso CallMeBack desde (RegKO)',
        'event',
      ]);
      setTimeout(() => this.#globalVars.rootScope.gotoPage('CallMePage'), 300);
    };
    void this.#utils.confirm(title, message, this.#text('nothanks'), undefined, this.#text('callMe'), call);
  }

  #text(key: string): string {
    return this.#texts.instant(key) as string;
  }
}
