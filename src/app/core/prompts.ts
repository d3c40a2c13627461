import { effect, inject, Service, signal } from '@angular/core';
import { noop } from 'rxjs';
import { AlertOptions, Alerts } from '../platform/alerts';
import { GlobalVars } from './global-vars';
import type { TextKey } from './text-key';
import { Texts } from './texts';

export interface Message {
  readonly header?: string;
  /** May hold markup. Texts may stand for themselves, or by their keys. */
  readonly message: string;
  /** What the customer presses to go on. Several texts stand after one another. */
  readonly ok?: TextKey | readonly TextKey[];
  readonly cssClass?: string | string[];
  /** A tap beside it closes it, too. */
  readonly backdropDismiss?: boolean;
  /** Its one button says more than that the customer has read it: a step back does not stand for it. */
  readonly isBinding?: boolean;
}

export interface Question extends Message {
  /** Without it there is only one way on. */
  readonly cancel?: TextKey;
}

type Answer = 'ok' | 'cancel';
/** What the buttons mean; a step back presses "cancel" and "read". */
const answers: Partial<Record<string, Answer>> = { ok: 'ok', read: 'ok', cancel: 'cancel' };

/**
 * Asks and tells the customer, one thing after the other: what comes while he reads waits for him. Everything here ends
 * when the dialog has gone, so that whatever follows has the screen for itself.
 */
@Service()
export class Prompts {
  readonly #alerts = inject(Alerts);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  /** What the customer reads now. */
  readonly #shown = signal<{ alert: HTMLIonAlertElement; matters: () => boolean } | undefined>(undefined);
  #lastTurn: Promise<unknown> = Promise.resolve();
  /** The messages that the customer reads, or has yet to read. */
  readonly #untold = new Set<symbol>();
  /** Nothing depends on its answer: it gives way to whatever comes next. */
  #notice: HTMLIonAlertElement | undefined;

  constructor() {
    effect(() => {
      const shown = this.#shown();
      if (shown && !shown.matters()) void shown.alert.dismiss();
    });
  }

  /**
   * Whether the customer goes on. A step back, a tap beside the question and the end of his session mean no. What no
   * longer matters is not asked, or taken away.
   */
  async confirm(question: Question, stillMatters?: () => boolean): Promise<boolean> {
    return (await this.ask(question, stillMatters)) === 'ok';
  }

  /** As `ask`, for where it matters whether he has said no or nothing. */
  async ask(question: Question, stillMatters?: () => boolean): Promise<Answer | undefined> {
    const { header, message, ok = 'OK', cancel, cssClass, backdropDismiss = false, isBinding } = question;
    const isMessage = !cancel;
    const goOn = {
      text: [ok]
        .flat()
        .map((key) => this.text(key))
        .join(' '),
      role: isMessage && !isBinding ? 'read' : 'ok',
    };
    const buttons = isMessage ? [goOn] : [{ text: this.text(cancel), role: 'cancel' }, goOn];
    const told = Symbol();
    if (isMessage) this.#untold.add(told);
    try {
      const said = { header: header && this.text(header), message: this.text(message) };
      const options = { ...said, cssClass, backdropDismiss, buttons };
      const isRead = () => this.#untold.delete(told);
      const { role } = await this.#show(options, this.#mattersTo(isMessage, stillMatters), isRead);
      return answers[role ?? ''];
    } finally {
      this.#untold.delete(told);
    }
  }

  /** For what the customer must not miss. */
  async inform(title: TextKey | '', message: TextKey): Promise<void> {
    await this.confirm({ header: title, message });
  }

  /**
   * For what may happen several times at once, such as failures: while another message is there it is left out. Answers
   * whether the customer has read it.
   */
  async informOnce(message: Message): Promise<boolean> {
    return !this.#untold.size && this.confirm(message);
  }

  /** Tells something that the customer may leave unread. */
  notify(message: string): Promise<unknown> {
    return this.#inTurn(async () => {
      const buttons = [{ text: 'OK', role: 'read' }];
      const options = { header: this.text('Atención'), message, backdropDismiss: false, buttons };
      this.#notice = await this.#alerts.create(options);
      await this.#notice.present();
    });
  }

  /** Which of several the customer takes, if any. */
  async choose<Value extends string>(
    header: TextKey,
    choices: readonly { readonly name: string; readonly value: Value }[],
    chosen: string | undefined,
  ): Promise<Value | undefined> {
    const options = {
      header: this.text(header),
      backdropDismiss: true,
      inputs: choices.map(({ name, value }) => ({
        type: 'radio' as const,
        label: this.text(name),
        value,
        checked: value === chosen,
      })),
      buttons: [
        { text: this.text('tCancel'), role: 'cancel' },
        { text: this.text('ifrFdbMinAmountAcceptBtn'), role: 'ok' },
      ],
    };
    const { role, data } = await this.#show<{ values: Value }>(options, this.#mattersTo(false));
    return role === 'ok' ? data?.values : undefined;
  }

  text(key: string): string {
    return key && this.#texts.ofAny(key);
  }

  /** Nobody answers for the customer before him. */
  #mattersTo(everybody: boolean, stillMatters = () => true): () => boolean {
    const { user } = this.#globalVars;
    return () => (everybody || user === this.#globalVars.user) && stillMatters();
  }

  /** `answered` is told as soon as the customer has pressed, which is a moment before the dialog has gone. */
  #show<Data>(
    options: AlertOptions,
    matters: () => boolean,
    answered: () => unknown = noop,
  ): Promise<{ role?: string; data?: Data }> {
    return this.#inTurn(async () => {
      if (!matters()) return {};
      const alert = await this.#alerts.create(options);
      void alert.onWillDismiss().then(answered);
      await alert.present();
      this.#shown.set({ alert, matters });
      // Gone before the next one appears.
      const answer = await alert.onDidDismiss<Data>();
      this.#shown.set(undefined);
      return matters() ? answer : {};
    });
  }

  #inTurn<Result>(run: () => Promise<Result>): Promise<Result> {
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
