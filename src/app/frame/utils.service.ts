import { inject, Service } from '@angular/core';
import type { AlertButton } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { noop } from 'rxjs';
import { AlertOptions, Alerts } from '../platform/alerts';
import type { PageParams } from '../platform/page';
import type { Choice } from '../ui/radio-list/radio-list';
import { Events } from './events';
import { Questions } from './questions';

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
  readonly #questions = inject(Questions);
  readonly #texts = inject(TranslateService);

  /** For dialogs of a shape of their own. */
  readonly alertController = inject(Alerts);

  /** While an alert is open, further ones are not shown. */
  alertOpened = false;

  #paramStore: PageParams | undefined = {};

  /** The query of the last link that was followed to a page, as it stood in the address. */
  getParamStore(): PageParams | undefined {
    return this.#paramStore;
  }

  setParamStore(params: PageParams | undefined): void {
    this.#paramStore = params;
  }

  /** Left out while the customer reads another message. Answers whether he has read it. */
  async alert(header: string, message: string, ok: string, action?: Action): Promise<boolean> {
    const isRead = await this.#questions.mention({ header, message, ok });
    if (isRead) action?.();
    return isRead;
  }

  showError(message: string, action?: Action): Promise<boolean> {
    return this.alert('Error', message, 'OK', action);
  }

  showMsg(message: string, action?: Action, title = 'Info'): Promise<boolean> {
    return this.alert(title, message, 'OK', action);
  }

  /** For what the customer must not miss: it waits until he has read all else, and ends when he has read it. */
  async tell(header: string, message: string): Promise<void> {
    await this.alertController.answered();
    const dialog = await this.#openAlone({ header, message, buttons: [{ text: 'OK', role: 'read' }] });
    await dialog.onWillDismiss();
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

  /** Lets the customer take one of several; their names may be keys of the language table, as the title. */
  choose<Value extends string>(
    title: string,
    choices: readonly Choice<Value>[],
    chosen: string | undefined,
    take: (value: Value) => void,
  ): Opened {
    const text = (key: string) => this.#texts.instant(key) as string;
    return this.#open({
      header: text(title),
      backdropDismiss: true,
      inputs: choices.map(({ name, value }) => ({
        type: 'radio',
        label: text(name),
        value,
        checked: value === chosen,
      })),
      buttons: [
        { text: text('tCancel'), role: 'cancel' },
        { text: text('ifrFdbMinAmountAcceptBtn'), role: 'accept', handler: take },
      ],
    });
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
      htmlAttributes: message ? {} : { 'aria-label': this.#texts.instant('loading') as string },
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

  async #openAlone(options: AlertOptions): Promise<HTMLIonAlertElement> {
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

  async #open({ buttons, ...options }: AlertOptions, closing: Action = noop): Promise<HTMLIonAlertElement> {
    // An answer closes the dialog, though it takes a moment to go: what follows from the answer may be sooner.
    const close = once(closing);
    const dialog = await this.alertController.create({
      ...options,
      backdropDismiss: options.backdropDismiss ?? false,
      buttons: answeredOnce(buttons, close),
    });
    void dialog.onWillDismiss().then(close);
    await dialog.present();
    return dialog;
  }
}

function custom(message: string): string {
  return `<span class="alertMessageCustom">${message}</span>`;
}

function once(action: Action): Action {
  let done = false;
  return () => {
    if (!done) action();
    done = true;
  };
}

/** A dialog takes a moment to open and to close: a second press in that time must not act again. */
function answeredOnce(buttons: readonly AlertButton[], close: Action): AlertButton[] {
  let answered = false;
  return buttons.map((button) => ({
    ...button,
    handler: (value: unknown) => {
      if (answered) return;
      answered = true;
      button.handler?.(value);
      close();
    },
  }));
}
