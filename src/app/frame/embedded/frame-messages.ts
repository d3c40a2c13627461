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

  /** Any address of the site that may talk, as the operator set it: never one that a link had a part in. */
  readonly messagesFrom = input.required<string | undefined>();
  readonly frameMessage = output<MessageEvent>();

  protected hear(message: MessageEvent): void {
    const isFrame = message.source !== null && message.source === this.#frame.contentWindow;
    const covered = this.#stack.pages().slice(0, -1).includes(this.#page);
    if (isFrame && !covered && message.origin === webAddress(this.messagesFrom())?.origin) {
      this.frameMessage.emit(message);
    }
  }
}
