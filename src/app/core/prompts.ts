import { effect, inject, Service, signal } from '@angular/core';
import { noop } from 'rxjs';
import { AlertOptions, Alerts } from '../platform/alerts';
import { GlobalVars } from './global-vars';
import type { TextKey } from './text-key';
import { Texts } from './texts';

export interface Message {
  readonly header?: TextKey;
  readonly message?: TextKey;
  /** In place of `header`: a text that is already translated, or a key that is only known at run time. */
  readonly headerText?: string;
  /** The same in place of `message`. May contain HTML. */
  readonly messageText?: string;
  /** The text of the main button. Several texts are joined. */
  readonly ok?: TextKey | readonly TextKey[];
  readonly cssClass?: string | string[];
  /** Whether a tap outside closes the dialog, too. */
  readonly backdropDismiss?: boolean;
  /** Set if the only button means more than "read", such as an agreement: "back" then doesn't click that button. */
  readonly needsConsent?: boolean;
  /**
   * Called as soon as the customer has clicked the main button, while the dialog is still closing. Safari allows
   * `window.open` only then.
   */
  readonly onConfirm?: () => void;
}

export interface PromptOptions extends Message {
  /** The text of the second button. Without this text there is only the main button. */
  readonly cancel?: TextKey;
}

type Answer = 'ok' | 'cancel';
/** The answers by the roles of the buttons. "Back" and Escape click the buttons "cancel" and "read", but not "decline". */
const answers: Partial<Record<string, Answer>> = {
  ok: 'ok',
  read: 'ok',
  cancel: 'cancel',
  decline: 'cancel',
};

/**
 * Shows prompts and messages to the customer, one after the other. All promises resolve when the dialog has disappeared,
 * so that no two dialogs are visible at once.
 */
@Service()
export class Prompts {
  readonly #alerts = inject(Alerts);
  readonly #globalVars = inject(GlobalVars);
  readonly #texts = inject(Texts);
  /** The prompt or message on the screen. */
  readonly #shown = signal<{ alert: HTMLIonAlertElement; isRelevant: () => boolean } | undefined>(undefined);
  #queue: Promise<unknown> = Promise.resolve();
  /** The messages that are open or waiting in the queue. */
  readonly #unreadMessages = new Set<symbol>();
  /** The message of `notify`. It is closed as soon as another one is to be shown. */
  #notice: HTMLIonAlertElement | undefined;

  constructor() {
    effect(() => {
      const shown = this.#shown();
      if (shown && !shown.isRelevant()) void shown.alert.dismiss();
    });
  }

  /**
   * Resolves to whether the customer has clicked the main button. "Back", a tap outside and the end of the session count
   * as no. The prompt is skipped or closed as soon as `isStillRelevant` returns false.
   */
  async confirm(prompt: PromptOptions, isStillRelevant?: () => boolean): Promise<boolean> {
    return (await this.#ask(prompt, 'cancel', isStillRelevant)) === 'ok';
  }

  /**
   * For prompts whose second button has an effect of its own, such as declining a prize. "Back" and Escape don't click it:
   * they do what a tap outside does. Resolves to undefined if the customer has clicked neither button.
   */
  ask(prompt: PromptOptions, isStillRelevant?: () => boolean): Promise<Answer | undefined> {
    return this.#ask(prompt, 'decline', isStillRelevant);
  }

  async #ask(
    prompt: PromptOptions,
    cancelRole: 'cancel' | 'decline',
    isStillRelevant?: () => boolean,
  ): Promise<Answer | undefined> {
    const { ok = 'OK', cancel, cssClass, backdropDismiss = false, needsConsent, onConfirm } = prompt;
    const { headerText = prompt.header ?? '', messageText = prompt.message ?? '' } = prompt;
    const isMessage = !cancel;
    const okButton = {
      text: [ok]
        .flat()
        .map((key) => this.text(key))
        .join(' '),
      role: isMessage && !needsConsent ? 'read' : 'ok',
    };
    const buttons = isMessage ? [okButton] : [{ text: this.text(cancel), role: cancelRole }, okButton];
    const id = Symbol();
    if (isMessage) this.#unreadMessages.add(id);
    try {
      const texts = { header: this.#translate(headerText), message: this.#translate(messageText) };
      const options = { ...texts, cssClass, backdropDismiss, buttons };
      const onAnswer = (role = '') => {
        this.#unreadMessages.delete(id);
        if (answers[role] === 'ok') onConfirm?.();
      };
      const { role } = await this.#show(options, this.#relevanceOf(isMessage, isStillRelevant), onAnswer);
      return answers[role ?? ''];
    } finally {
      this.#unreadMessages.delete(id);
    }
  }

  /** Shows an important message. */
  async inform(title: TextKey | '', message: TextKey): Promise<void> {
    await this.confirm({ header: title || undefined, message });
  }

  /**
   * For messages that may occur several times at once, such as failures: skipped while another message is open or waiting.
   * Resolves to whether the customer has read the message.
   */
  async informOnce(message: Message): Promise<boolean> {
    return !this.#unreadMessages.size && this.confirm(message);
  }

  /** Shows a message that closes by itself when another one is to be shown. */
  notify(message: string): Promise<unknown> {
    return this.#enqueue(async () => {
      const buttons = [{ text: 'OK', role: 'read' }];
      const options = { header: this.text('Atención'), message, backdropDismiss: false, buttons };
      this.#notice = await this.#alerts.create(options);
      await this.#notice.present();
    });
  }

  /** Lets the customer choose one of several values. Resolves to undefined if the dialog is cancelled. */
  async choose<Value extends string>(
    header: TextKey,
    choices: readonly { readonly name: string; readonly value: Value }[],
    current: string | undefined,
  ): Promise<Value | undefined> {
    const options = {
      header: this.text(header),
      backdropDismiss: true,
      inputs: choices.map(({ name, value }) => ({
        type: 'radio' as const,
        label: this.#translate(name),
        value,
        checked: value === current,
      })),
      buttons: [
        { text: this.text('tCancel'), role: 'cancel' },
        { text: this.text('ifrFdbMinAmountAcceptBtn'), role: 'ok' },
      ],
    };
    const { role, data } = await this.#show<{ values: Value }>(options, this.#relevanceOf(false));
    return role === 'ok' ? data?.values : undefined;
  }

  text(key: TextKey): string {
    return this.#texts.of(key);
  }

  #translate(text: string): string {
    return text && this.#texts.ofAny(text);
  }

  /** Returns a function that checks whether a dialog is still relevant. A logout makes prompts irrelevant. */
  #relevanceOf(isMessage: boolean, isStillRelevant = () => true): () => boolean {
    const { user } = this.#globalVars;
    return () => (isMessage || user === this.#globalVars.user) && isStillRelevant();
  }

  /** `onAnswer` is called as soon as the customer has clicked, before the dialog has disappeared. */
  #show<Data>(
    options: AlertOptions,
    isRelevant: () => boolean,
    onAnswer: (role?: string) => unknown = noop,
  ): Promise<{ role?: string; data?: Data }> {
    return this.#enqueue(async () => {
      if (!isRelevant()) return {};
      const alert = await this.#alerts.create(options);
      void alert.onWillDismiss().then(({ role }) => onAnswer(isRelevant() ? role : undefined));
      await alert.present();
      this.#shown.set({ alert, isRelevant });
      // Waits for the end of the animation, so that the next dialog does not open before.
      const answer = await alert.onDidDismiss<Data>();
      this.#shown.set(undefined);
      return isRelevant() ? answer : {};
    });
  }

  #enqueue<Result>(run: () => Promise<Result>): Promise<Result> {
    const result = this.#queue.then(async () => {
      await this.#notice?.dismiss();
      this.#notice = undefined;
      await this.#alerts.answered();
      return run();
    });
    this.#queue = result.catch(() => undefined);
    return result;
  }
}
