import { inject, Service } from '@angular/core';
import type { AlertButton } from '@ionic/angular';
import { AlertOptions, Alerts } from '../platform/alerts';
import { Events } from './events';

type Action = () => void;
/** The dialog that was opened, or nothing when it had to stay away. */
type Opened = Promise<HTMLIonAlertElement | undefined>;
type Question = [
  title: string,
  message: string,
  cancelText: string,
  cancelAction: Action | undefined,
  okText: string,
  okAction?: Action,
  backdropDismiss?: boolean,
];

/** Talks to the customer in dialogs. Messages may hold markup. */
@Service()
export class Utils {
  readonly #events = inject(Events);

  /** For dialogs of a shape of their own. */
  readonly alertController = inject(Alerts);

  /** While an alert is open, further ones are not shown. */
  alertOpened = false;

  async alert(title: string, message: string, buttonText: string, action?: Action): Opened {
    if (this.alertOpened) return undefined;
    return this.#openAlone({ header: title, message, buttons: [{ text: buttonText, handler: action }] });
  }

  showError(message: string, action?: Action): Opened {
    return this.alert('Error', message, 'OK', action);
  }

  showMsg(message: string, action?: Action, title = 'Info'): Opened {
    return this.alert(title, message, 'OK', action);
  }

  async alertHistory(title: string, message: string, buttonText: string, cssClass: string): Opened {
    if (this.alertOpened) return undefined;
    return this.#openAlone({ header: title, message, cssClass, buttons: [{ text: buttonText }] });
  }

  /** Shown even while another alert is open. */
  alertLoginError(title: string, message: string, buttons: AlertButton[], backdropDismiss = false): Opened {
    return this.#openAlone({ header: title, message: custom(message), buttons, backdropDismiss });
  }

  /** Two buttons, shown even while an alert is open. A tap outside, where allowed, counts as the first one. */
  confirm(...question: Question): Opened {
    return this.#ask('cancel', question);
  }

  /** Like `confirm`, but a tap outside closes it without an answer. */
  confirmPersistent(...question: Question): Opened {
    return this.#ask(undefined, question);
  }

  /** Blocks the screen with a spinner until `closeLoader`, or until no request is running any more. */
  async loader(message?: string): Promise<void> {
    let wanted = true;
    let close = () => {
      wanted = false;
    };
    const end = this.#events.subscribe('loader:dismiss', () => {
      end();
      close();
    });
    const spinner = await this.alertController.createSpinner({
      message,
      spinner: 'crescent',
      htmlAttributes: message ? {} : { 'aria-label': 'Cargando' },
    });
    if (!wanted) return spinner.remove();
    close = () => void spinner.dismiss();
    await spinner.present();
  }

  closeLoader(): void {
    this.#events.publish('loader:dismiss');
  }

  #ask(cancelRole: string | undefined, question: Question): Opened {
    const [header, message, cancelText, cancelAction, okText, okAction, backdropDismiss] = question;
    const buttons = [
      { text: cancelText, role: cancelRole, handler: cancelAction },
      { text: okText, handler: okAction },
    ];
    const options = { header, message: custom(message), buttons, backdropDismiss, cssClass: 'sb-alert' };
    return this.#open(options, this.#letAlertsIn);
  }

  async #openAlone(options: AlertOptions): Opened {
    // At once, since the dialog itself takes a moment to appear.
    this.alertOpened = true;
    try {
      return await this.#open(options, this.#letAlertsIn);
    } catch (error) {
      this.#letAlertsIn();
      throw error;
    }
  }

  readonly #letAlertsIn = () => {
    this.alertOpened = false;
  };

  async #open({ buttons, ...options }: AlertOptions, closing?: Action): Promise<HTMLIonAlertElement> {
    const dialog = await this.alertController.create({
      ...options,
      backdropDismiss: options.backdropDismiss ?? false,
      buttons: answeredOnce(buttons),
    });
    if (closing) void dialog.onWillDismiss().then(closing);
    await dialog.present();
    return dialog;
  }
}

function custom(message: string): string {
  return `<span class="alertMessageCustom">${message}</span>`;
}

/** A dialog takes a moment to open and to close: a second press in that time must not act again. */
function answeredOnce(buttons: readonly AlertButton[]): AlertButton[] {
  let answered = false;
  return buttons.map((button) => ({
    ...button,
    handler: (value: unknown) => {
      if (answered) return;
      answered = true;
      button.handler?.(value);
    },
  }));
}
