import { inject, Service } from '@angular/core';
import { Alerts } from '../platform/alerts';
import { Events } from './events';
import { Prompts } from './prompts';
import type { TextKey } from './text-key';
import { Texts } from './texts';

/** Shows messages and the loading spinner. Messages may contain HTML. */
@Service()
export class Utils {
  readonly #alerts = inject(Alerts);
  readonly #events = inject(Events);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);

  /** Skipped while another message is open. Resolves to whether the customer has read the message. */
  alert(header: string, message: string, ok: TextKey): Promise<boolean> {
    return this.#prompts.informOnce({ headerText: header, messageText: message, ok });
  }

  showError(message: string): Promise<boolean> {
    return this.alert('Error', message, 'OK');
  }

  showMsg(message: string, title = 'Info'): Promise<boolean> {
    return this.alert(title, message, 'OK');
  }

  /** Blocks the screen with a spinner until `closeLoader` is called or no request is pending any more. */
  async loader(message?: string): Promise<void> {
    let isNeeded = true;
    let close = () => {
      isNeeded = false;
    };
    const unsubscribe = this.#events.subscribe('loader:dismiss', () => {
      unsubscribe();
      close();
    });
    const spinner = await this.#alerts.createSpinner({
      message: message && this.#texts.ofAny(message),
      spinner: 'crescent',
      htmlAttributes: message ? {} : { 'aria-label': this.#texts.of('loading') },
    });
    if (!isNeeded) return spinner.remove();
    close = () => void spinner.dismiss();
    await spinner.present();
  }

  closeLoader(): void {
    this.#events.publish('loader:dismiss');
  }
}
