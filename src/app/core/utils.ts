import { inject, Service } from '@angular/core';
import { Alerts } from '../platform/alerts';
import { Events } from './events';
import { Prompts } from './prompts';
import type { TextKey } from './text-key';
import { Texts } from './texts';

/** Talks to the customer in dialogs. Messages may hold markup. */
@Service()
export class Utils {
  readonly #alerts = inject(Alerts);
  readonly #events = inject(Events);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);

  /** Left out while the customer reads another message. Answers whether he has read it. */
  alert(header: string, message: string, ok: TextKey): Promise<boolean> {
    return this.#prompts.informOnce({ header, message, ok });
  }

  showError(message: string): Promise<boolean> {
    return this.alert('Error', message, 'OK');
  }

  showMsg(message: string, title = 'Info'): Promise<boolean> {
    return this.alert(title, message, 'OK');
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
    const spinner = await this.#alerts.createSpinner({
      message: message && this.#texts.ofAny(message),
      spinner: 'crescent',
      htmlAttributes: message ? {} : { 'aria-label': this.#texts.of('loading') },
    });
    if (!wanted) return spinner.remove();
    close = () => void spinner.dismiss();
    await spinner.present();
  }

  closeLoader(): void {
    this.#events.publish('loader:dismiss');
  }
}
