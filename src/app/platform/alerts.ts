import { inject, SecurityContext, Service } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonicSafeString } from '@ionic/core/components';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import type { AlertButton, AlertOptions as FrameworkOptions, LoadingOptions } from '@ionic/core/components';

/** Messages are markup, and may hold what a server or a customer wrote. */
interface Message {
  message?: string;
}
export type AlertOptions = Omit<FrameworkOptions, 'message'> & Message & { buttons: AlertButton[] };
type SpinnerOptions = Omit<LoadingOptions, 'message'> & Message;

/**
 * The second press on an answer, which comes when its alert has gone, must not fall on what lies below, or comes next.
 * Who goes on pressing is caught for as long.
 */
function catchPresses(): void {
  const cover = document.createElement('div');
  cover.className = 'press-cover';
  document.body.append(cover);
  const goSoon = () => setTimeout(() => cover.remove(), 450);
  let going = goSoon();
  cover.addEventListener('pointerdown', () => {
    clearTimeout(going);
    going = goSoon();
  });
}

/** The screen framework's alerts and spinners. */
@Service()
export class Alerts {
  // They come with the first script: without the network they could not come to tell that it is gone.
  readonly #alerts = inject(AlertController);
  readonly #spinners = inject(LoadingController);
  readonly #sanitizer = inject(DomSanitizer);
  readonly #unanswered = new Set<Promise<unknown>>();

  /** Not one that has been answered and is on its way out: a step back means what lies below it. */
  #top(): Element | undefined {
    return [...document.querySelectorAll('ion-alert:not(.overlay-hidden, .leaving)')].at(-1);
  }

  /** Whether an alert waits for the customer's answer. */
  isOpen(): boolean {
    return this.#top() !== undefined;
  }

  /** What a step back presses, where it may: no to a question, and the one button of a message. */
  wayBack(): HTMLElement | null | undefined {
    return this.#top()?.querySelector<HTMLElement>('.alert-button-role-cancel, .alert-button-role-read');
  }

  async create(options: AlertOptions): Promise<HTMLIonAlertElement> {
    const alert = await this.#alerts.create({ ...options, message: this.#safe(options) });
    // Whoever answers while it still opens is sooner than those who wait for it to open, and then ask.
    const [leaves, left] = [alert.onWillDismiss(), alert.onDidDismiss()];
    Object.assign(alert, { onWillDismiss: () => leaves, onDidDismiss: () => left });
    const answered: Promise<unknown> = leaves.then(() => {
      alert.classList.add('leaving');
      catchPresses();
      this.#unanswered.delete(answered);
    });
    this.#unanswered.add(answered);
    return alert;
  }

  /** Ends when the customer has answered all that he is asked. */
  async answered(): Promise<void> {
    while (this.#unanswered.size) await Promise.all(this.#unanswered);
  }

  createSpinner(options: SpinnerOptions): Promise<HTMLIonLoadingElement> {
    return this.#spinners.create({ ...options, message: this.#safe(options) });
  }

  /** The screen framework's own filter would also take away the targets of links. */
  #safe({ message }: Message): IonicSafeString | undefined {
    return message
      ? new IonicSafeString(this.#sanitizer.sanitize(SecurityContext.HTML, message)!)
      : undefined;
  }
}
