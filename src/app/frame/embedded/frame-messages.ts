import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { injectPage } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { webAddress } from './web-address';

/**
 * Hears what the page in a frame tells the application. Other windows are not listened to, nor is the frame when
 * it shows another site or when another page covers its own.
 *
 *     <iframe [src]="url | frameAddress" [messagesFrom]="url" (frameMessage)="answer($event)"></iframe>
 */
@Directive({ selector: 'iframe[messagesFrom]', host: { '(window:message)': 'hear($event)' } })
export class FrameMessages {
  readonly #frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  readonly #page = injectPage();
  readonly #stack = inject(PageStack);

  /** Any address of each site that may talk, as the operator set it: never one that a link had a part in. */
  readonly messagesFrom = input.required<string | readonly string[] | undefined>();
  readonly frameMessage = output<MessageEvent>();

  protected hear(message: MessageEvent): void {
    const isFrame = message.source !== null && message.source === this.#frame.contentWindow;
    const covered = this.#stack.pages().slice(0, -1).includes(this.#page);
    const trusted = [this.messagesFrom()].flat().map((address) => webAddress(address)?.origin);
    if (isFrame && !covered && trusted.includes(message.origin)) this.frameMessage.emit(message);
  }
}
