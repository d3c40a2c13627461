import { inject, SecurityContext, Service } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonicSafeString } from '@ionic/core/components';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import type { AlertButton, AlertOptions as FrameworkOptions, LoadingOptions } from '@ionic/core/components';
import { noop } from 'rxjs';
import { focusTitle, isFocusLost } from './focus';
import { ignoreClicks, ignoreDoubleClick } from './ignore-clicks';
import { nextTask } from './next-task';

/** Messages are markup, and may hold what a server or a customer wrote. */
interface Message {
  message?: string;
}
export type AlertOptions = Omit<FrameworkOptions, 'message'> & Message & { buttons: AlertButton[] };
type SpinnerOptions = Omit<LoadingOptions, 'message'> & Message;

/** The answer that does the least. */
const wayBack = '.alert-button-role-cancel, .alert-button-role-read';

/** The screen framework's alerts and spinners. An open alert holds the keyboard, and gives it back to where it was. */
@Service()
export class Alerts {
  // They come with the first script: without the network they could not come to tell that it is gone.
  readonly #alerts = inject(AlertController);
  readonly #spinners = inject(LoadingController);
  readonly #sanitizer = inject(DomSanitizer);
  readonly #unanswered = new Set<Promise<unknown>>();
  /** What had the keyboard last, apart from alerts and spinners. */
  #place: HTMLElement | undefined;

  constructor() {
    document.addEventListener('focusin', () => this.#follow(document.activeElement as HTMLElement));
    document.addEventListener('focusout', () => void nextTask().then(() => isFocusLost() && this.#hold()));
    document.addEventListener('keydown', ({ key }) => {
      // The framework closes the others itself.
      const top: Partial<HTMLIonAlertElement> | undefined = this.#top();
      if (key === 'Escape' && !top?.backdropDismiss) this.dismissButton()?.click();
    });
  }

  /** Not one that has been answered and is on its way out: a step back means what lies below it. */
  #top(): HTMLElement | undefined {
    return [
      ...document.querySelectorAll<HTMLElement>('ion-alert:not(.overlay-hidden, .leaving), dialog[open]'),
    ].at(-1);
  }

  #follow(focused: HTMLElement): void {
    if (!focused.closest('ion-alert, ion-loading, dialog')) this.#place = focused;
    if (!focused.closest('.alert-wrapper > *, dialog')) this.#hold();
  }

  /** Whoever presses Enter answers what he reads. */
  #hold(): void {
    const alert = this.#top();
    const answer = alert?.querySelector<HTMLElement>(`[role=radio][tabindex='0'], ${wayBack}`);
    (answer ?? alert?.querySelector<HTMLElement>('.alert-button, [autofocus]'))?.focus();
  }

  /** Gives the keyboard back, unless another alert or a new page has taken it by then. */
  async #giveBack(): Promise<void> {
    await nextTask();
    if (this.#top() || !isFocusLost()) return;
    if (this.#place?.checkVisibility()) this.#place.focus({ preventScroll: true });
    if (isFocusLost()) focusTitle();
  }

  /** Whether an alert waits for the customer's answer. */
  isOpen(): boolean {
    return this.#top() !== undefined;
  }

  /** What a step back presses, where it may: no to a question, and the one button of a message. */
  dismissButton(): HTMLElement | null | undefined {
    return this.#top()?.querySelector<HTMLElement>(wayBack);
  }

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    // A dialog that opened while it is made would lie over it, and both would fight for the keyboard.
    const made = this.#alerts.create({ ...options, message: this.#safe(options) });
    const isMade = made.then(noop, noop);
    this.#unanswered.add(isMade);
    try {
      return this.#hear(await made);
    } finally {
      this.#unanswered.delete(isMade);
    }
  }

  /** A dialog of the page itself holds everything else up as an alert does. */
  trackDialog(dialog: HTMLDialogElement): void {
    const closed = new Promise((resolve) => dialog.addEventListener('close', resolve, { once: true }));
    this.#waitFor(closed);
    void closed.then(() => this.#goOn());
  }

  #hear(alert: HTMLIonAlertElement): HTMLIonAlertElement {
    const ignoreFirst = () =>
      ignoreClicks({ isHarmless: !alert.querySelector('.alert-button:not(.alert-button-role-read)') });
    alert.addEventListener('willPresent', ignoreFirst, { once: true });
    // Whoever answers while it still opens is sooner than those who wait for it to open, and then ask.
    const [leaves, left] = [alert.onWillDismiss(), alert.onDidDismiss()];
    Object.assign(alert, { onWillDismiss: () => leaves, onDidDismiss: () => left });
    const allAnswered = leaves.then(() => {
      alert.classList.add('leaving');
      // Who has asked hears the answer when the alert has gone.
      ignoreClicks();
    });
    this.#waitFor(allAnswered);
    void left.then(() => this.#goOn());
    return alert;
  }

  /** The customer goes on with what lies below, unless another alert is there by then. */
  #goOn(): Promise<void> {
    if (!this.isOpen()) ignoreDoubleClick();
    return this.#giveBack();
  }

  #waitFor(answer: Promise<unknown>): void {
    const answered: Promise<unknown> = answer.then(() => {
      this.#unanswered.delete(answered);
    });
    this.#unanswered.add(answered);
  }

  /** Ends when the customer has answered all that he is asked. */
  async answered(): Promise<void> {
    while (this.#unanswered.size) await Promise.all(this.#unanswered);
  }

  createSpinner(options: SpinnerOptions): Promise<HTMLIonLoadingElement> {
    // It leaves the keyboard where it is.
    return this.#spinners.create({ ...options, keyboardClose: false, message: this.#safe(options) });
  }

  /** The screen framework's own filter would also take away the targets of links. */
  #safe({ message }: Message): IonicSafeString | undefined {
    return message
      ? new IonicSafeString(this.#sanitizer.sanitize(SecurityContext.HTML, message)!)
      : undefined;
  }
}
