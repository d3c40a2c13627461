import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Alerts } from '../../platform/alerts';

export interface Question {
  readonly header: string;
  readonly message: string;
  /** What the customer presses to go on. */
  readonly ok?: string;
  /** Without it there is only one way on. */
  readonly cancel?: string;
}

/**
 * Asks and tells the customer, one thing after the other: what comes while he reads waits for him. A tap beside it is
 * no answer.
 */
@Service()
export class Questions {
  readonly #alerts = inject(Alerts);
  readonly #texts = inject(TranslateService);
  #lastTurn: Promise<unknown> = Promise.resolve();
  /** Nothing depends on its answer: it gives way to whatever comes next. */
  #notice: HTMLIonAlertElement | undefined;

  /**
   * Ends when the customer has answered, with whether he goes on. What no longer matters when its turn comes is not
   * asked.
   */
  ask({ header, message, ok = 'OK', cancel }: Question, stillMatters = () => true): Promise<boolean> {
    return this.#inTurn(async () => {
      if (!stillMatters()) return false;
      const alert = await this.#alerts.create({
        header,
        message,
        backdropDismiss: false,
        buttons: [...(cancel ? [{ text: cancel, role: 'cancel' }] : []), { text: ok, role: 'ok' }],
      });
      await alert.present();
      // Gone before the next one appears.
      const { role } = await alert.onDidDismiss();
      return role === 'ok';
    });
  }

  /** As `ask`, with the keys of the texts. */
  tell(titleKey: string, messageKey: string): Promise<boolean> {
    return this.ask({ header: this.text(titleKey), message: this.text(messageKey) });
  }

  /** Tells something that the customer may leave unread. */
  notify(message: string): Promise<unknown> {
    return this.#inTurn(async () => {
      const buttons = [{ text: 'OK' }];
      this.#notice = await this.#alerts.create({ header: 'Atención', message, buttons });
      await this.#notice.present();
    });
  }

  text(key: string): string {
    return key && (this.#texts.instant(key) as string);
  }

  #inTurn<Answer>(run: () => Promise<Answer>): Promise<Answer> {
    const turn = this.#lastTurn.then(async () => {
      await this.#notice?.dismiss();
      this.#notice = undefined;
      await this.#alerts.answered();
      return run();
    });
    this.#lastTurn = turn.catch(() => undefined);
    return turn;
  }
}
