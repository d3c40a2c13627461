import { inject, SecurityContext, Service } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonicSafeString } from '@ionic/core/components';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import type { AlertButton, AlertOptions as FrameworkOptions, LoadingOptions } from '@ionic/core/components';
import { noop } from 'rxjs';
import { focusTitle, isFocusLost } from './focus';
import { ignoreClicks, ignoreDoubleClick, isIgnoringClicks } from './ignore-clicks';
import { nextTask } from './next-task';

/** `message` is HTML and may contain text of a server or a customer, so it is sanitized before it is shown. */
interface Message {
  message?: string;
}
export type AlertOptions = Omit<FrameworkOptions, 'message'> & Message & { buttons: AlertButton[] };
type SpinnerOptions = Omit<LoadingOptions, 'message'> & Message;

/** An Ionic alert or the cookie notice. */
type TopAlert = HTMLElement & { readonly backdropDismiss?: boolean };

/** The button that closes an alert without any effect: "no" of a prompt, or the only button of a message. */
const dismissSelector = '.alert-button-role-cancel, .alert-button-role-read';

/** Shows Ionic's alerts and spinners. An open alert keeps the focus, and then returns it to where it was. */
@Service()
export class Alerts {
  // The controller is not loaded lazily, because alerts must also work when the network is down.
  readonly #alerts = inject(AlertController);
  readonly #spinners = inject(LoadingController);
  readonly #sanitizer = inject(DomSanitizer);
  readonly #unanswered = new Set<Promise<unknown>>();
  /** The last element with the focus outside of alerts, spinners and dialogs. */
  #lastFocused: HTMLElement | undefined;

  constructor() {
    document.addEventListener('focusin', () => this.#onFocusIn(document.activeElement as HTMLElement));
    document.addEventListener(
      'focusout',
      () => void nextTask().then(() => isFocusLost() && this.#focusTop()),
    );
    document.addEventListener('keydown', ({ key }) => {
      // Ionic itself closes alerts with `backdropDismiss`.
      if (key === 'Escape' && !this.#top()?.backdropDismiss) this.dismissButton()?.click();
    });
  }

  /** The topmost alert. An alert that is already closing doesn't count, so that "back" closes what is below. */
  #top(): TopAlert | undefined {
    return [
      ...document.querySelectorAll<TopAlert>('ion-alert:not(.overlay-hidden, .leaving), dialog[open]'),
    ].at(-1);
  }

  #onFocusIn(focused: HTMLElement): void {
    if (!focused.closest('ion-alert, ion-loading, dialog')) this.#lastFocused = focused;
    if (!focused.closest('.alert-wrapper > *, dialog')) this.#focusTop();
  }

  /** Focuses a button of the topmost alert, so that the Enter key answers that alert and nothing below it. */
  #focusTop(): void {
    const alert = this.#top();
    const answer = alert?.querySelector<HTMLElement>(`[role=radio][tabindex='0'], ${dismissSelector}`);
    (answer ?? alert?.querySelector<HTMLElement>('.alert-button, [autofocus]'))?.focus();
  }

  /** Returns the focus to where it was, unless another alert or a new page has it by then. */
  async restoreFocus(): Promise<void> {
    await nextTask();
    if (this.#top() || !isFocusLost()) return;
    if (this.#lastFocused?.checkVisibility()) this.#lastFocused.focus({ preventScroll: true });
    if (isFocusLost()) focusTitle();
  }

  /** Whether an alert is waiting for an answer. */
  isOpen(): boolean {
    return this.#top() !== undefined;
  }

  /** Whether "back" must not change the page below the topmost alert. The cookie notice allows that. */
  blocksBack(): boolean {
    return this.#top()?.matches('ion-alert') === true;
  }

  /**
   * What "back" and the Escape key click to close the topmost alert: a button without any effect, or else the area beside
   * the alert, if a tap there closes it. Otherwise the alert needs an answer.
   */
  dismissButton(): HTMLElement | null | undefined {
    const top = this.#top();
    const outside = top?.backdropDismiss ? top.querySelector<HTMLElement>('ion-backdrop') : undefined;
    return top?.querySelector<HTMLElement>(dismissSelector) ?? outside;
  }

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    // An alert counts as unanswered while it is being created. Otherwise a dialog could open meanwhile, cover the alert
    // and take its focus.
    const alert = this.#alerts.create({ ...options, message: this.#sanitize(options) });
    const created = alert.then(noop, noop);
    this.#unanswered.add(created);
    try {
      return this.#track(await alert);
    } finally {
      this.#unanswered.delete(created);
    }
  }

  /** Lets a `<dialog>` element count as an alert: other dialogs wait until it is closed. */
  trackDialog(dialog: HTMLDialogElement): void {
    const closed = new Promise((resolve) => dialog.addEventListener('close', resolve, { once: true }));
    this.#waitFor(closed);
    void closed.then(() => {
      ignoreClicks({ isClosing: true });
      return this.#onClosed();
    });
  }

  #track(alert: HTMLIonAlertElement): HTMLIonAlertElement {
    const ignoreEarlyClicks = () =>
      ignoreClicks({ isHarmless: !alert.querySelector('.alert-button:not(.alert-button-role-read)') });
    alert.addEventListener('willPresent', ignoreEarlyClicks, { once: true });
    // The promises are created now, because callers only ask for them after `present()`, and the customer may have
    // answered by then.
    const [willDismiss, didDismiss] = [alert.onWillDismiss(), alert.onDidDismiss()];
    Object.assign(alert, { onWillDismiss: () => willDismiss, onDidDismiss: () => didDismiss });
    const answered = willDismiss.then(() => {
      alert.classList.add('leaving');
      // The caller gets the answer only when the alert has disappeared.
      ignoreClicks({ isClosing: true });
    });
    this.#waitFor(answered);
    void didDismiss.then(() => this.#onClosed());
    return alert;
  }

  /** Allows clicks below the alert again, except for a double click, and restores the focus. */
  #onClosed(): Promise<void> {
    // A customer who is typing by now has already ended the time in which clicks and the Enter key are ignored.
    if (isIgnoringClicks() && !this.isOpen()) ignoreDoubleClick();
    return this.restoreFocus();
  }

  #waitFor(answer: Promise<unknown>): void {
    const answered: Promise<unknown> = answer.then(() => {
      this.#unanswered.delete(answered);
    });
    this.#unanswered.add(answered);
  }

  /** Resolves when no alert is open or about to open. */
  async answered(): Promise<void> {
    while (this.#unanswered.size) await Promise.all(this.#unanswered);
  }

  createSpinner(options: SpinnerOptions): Promise<HTMLIonLoadingElement> {
    // `keyboardClose` would take the focus away from the current field.
    return this.#spinners.create({ ...options, keyboardClose: false, message: this.#sanitize(options) });
  }

  /** Replaces Ionic's sanitizer, which would also remove the `target` of links. */
  #sanitize({ message }: Message): IonicSafeString | undefined {
    return message
      ? new IonicSafeString(this.#sanitizer.sanitize(SecurityContext.HTML, message)!)
      : undefined;
  }
}
