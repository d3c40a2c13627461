import { booleanAttribute, Directive, ElementRef, inject, input, output } from '@angular/core';
import { Page } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { webAddress } from './web-address';

/**
 * Emits the messages that an iframe sends to the application. Messages are ignored if they come from another window or
 * another site, or while another page covers the one with the iframe.
 *
 *     <iframe [src]="url | frameAddress" [messagesFrom]="url" (frameMessage)="onMessage($event)"></iframe>
 */
@Directive({ selector: 'iframe[messagesFrom]', host: { '(window:message)': 'onMessage($event)' } })
export class FrameMessages {
  readonly #frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  /** Null when the iframe is not part of a page. */
  readonly #page = inject(Page, { optional: true });
  readonly #stack = inject(PageStack);

  /** One address of each allowed site, from the operator's configuration. Never pass an address from a link. */
  readonly messagesFrom = input.required<string | readonly string[] | undefined>();
  /** Accepts messages from nested iframes of any site, too. Use it for harmless messages only. */
  readonly nested = input(false, { transform: booleanAttribute });
  /** Accepts messages even while another page covers the iframe. Use it for events that have already happened. */
  readonly whileCovered = input(false, { transform: booleanAttribute });
  readonly frameMessage = output<MessageEvent>();

  protected onMessage(message: MessageEvent): void {
    const isCovered =
      !this.whileCovered() && this.#page && this.#stack.pages().slice(0, -1).includes(this.#page);
    const trustedOrigins = [this.messagesFrom()].flat().map((address) => webAddress(address)?.origin);
    const isAllowed = this.nested()
      ? this.#isWithin(message.source as Window | null)
      : this.#isFrame(message.source) && trustedOrigins.includes(message.origin);
    if (isAllowed && !isCovered) this.frameMessage.emit(message);
  }

  #isFrame(source: MessageEventSource | null): boolean {
    return source !== null && source === this.#frame.contentWindow;
  }

  #isWithin(source: Window | null): boolean {
    if (!source || this.#isFrame(source)) return source !== null;
    return source !== source.parent && this.#isWithin(source.parent);
  }
}
