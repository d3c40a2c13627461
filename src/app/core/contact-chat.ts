import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { addScript } from '../platform/external-files';
import { bootConfiguration } from './globals';
import { GlobalVars } from './global-vars';
import { pageScripts } from './page-scripts';
import { stringFormat } from './string-format';

/** The chat with the customer service: an outside kit that draws its own button over the page. */
@Service()
export class ContactChat {
  readonly #globalVars = inject(GlobalVars);

  /** Without an address or a channel there is no chat. */
  get isOffered(): boolean {
    return this.#address() !== undefined;
  }

  /** Ends when the chat is there; where there is none, it can't be opened either. */
  async loadContactChat(): Promise<void> {
    const address = this.#address();
    if (address) await addScript(address).catch(noop);
  }

  /** Opens the window of the chat, which has to be loaded. A known address spares the customer the question. */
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
