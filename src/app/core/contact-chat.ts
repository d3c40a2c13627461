import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { addScript } from '../platform/external-files';
import { bootConfiguration } from './globals';
import { GlobalVars } from './global-vars';
import { pageScripts } from './page-scripts';
import { stringFormat } from './string-format';

/** The chat with the customer service. Its external script shows its own button over the page. */
@Service()
export class ContactChat {
  readonly #globalVars = inject(GlobalVars);

  /** Whether the chat is configured. */
  get isOffered(): boolean {
    return this.#address() !== undefined;
  }

  /** Resolves when the script has been loaded, or can't be. */
  async loadContactChat(): Promise<void> {
    const address = this.#address();
    if (address) await addScript(address).catch(noop);
  }

  /** Opens the chat, which has to be loaded before. With `email`, the chat doesn't ask for the customer's address. */
  openContactChat(email?: string): void {
    if (email) pageScripts.contactChat?.setUserEmail(email, true);
    pageScripts.contactChat?.startLink();
  }

  unloadContactChat(): void {
    document.querySelectorAll('[id^="designstudio"]').forEach((element) => element.remove());
  }

  #address(): string | undefined {
    const { CONTACT_CHAT_URL, CONTACT_CHAT_CHANNEL } = bootConfiguration();
    const channel = this.#globalVars.features.snapengageChannel || CONTACT_CHAT_CHANNEL;
    if (!CONTACT_CHAT_URL || !channel) return undefined;
    return stringFormat(CONTACT_CHAT_URL, [encodeURIComponent(channel)]);
  }
}
