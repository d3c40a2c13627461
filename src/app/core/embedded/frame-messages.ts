import { booleanAttribute, Directive, ElementRef, inject, input, output } from '@angular/core';
import { Page } from '../../platform/page';
import { PageStack } from '../../platform/page-stack';
import { webAddress } from './web-address';

/**
 * Hears what the page in a frame tells the application. Other windows are not listened to, nor is the frame when
 * it shows another site or, unless it speaks of what has happened already, when another page covers its own.
 *
 *     <iframe [src]="url | frameAddress" [messagesFrom]="url" (frameMessage)="answer($event)"></iframe>
 */
@Directive({ selector: 'iframe[messagesFrom]', host: { '(window:message)': 'hear($event)' } })
export class FrameMessages {
  readonly #frame = inject<ElementRef<HTMLIFrameElement>>(ElementRef).nativeElement;
  /** None when the frame lies over all pages. */
  readonly #page = inject(Page, { optional: true });
  readonly #stack = inject(PageStack);

  /** Any address of each site that may talk, as the operator set it: never one that a link had a part in. */
  readonly messagesFrom = input.required<string | readonly string[] | undefined>();
  /** Frames within the frame may talk as well, whatever site they show. Listen to harmless words alone. */
  readonly nested = input(false, { transform: booleanAttribute });
  /** It is heard while another page covers its own. */
  readonly evenCovered = input(false, { transform: booleanAttribute });
  readonly frameMessage = output<MessageEvent>();

  protected hear(message: MessageEvent): void {
    const covered =
      !this.evenCovered() && this.#page && this.#stack.pages().slice(0, -1).includes(this.#page);
    const trusted = [this.messagesFrom()].flat().map((address) => webAddress(address)?.origin);
    const mayTalk = this.nested()
      ? this.#isWithin(message.source as Window | null)
      : this.#isFrame(message.source) && trusted.includes(message.origin);
    if (mayTalk && !covered) this.frameMessage.emit(message);
  }

  #isFrame(source: MessageEventSource | null): boolean {
    return source !== null && source === this.#frame.contentWindow;
  }

  #isWithin(source: Window | null): boolean {
    if (!source || this.#isFrame(source)) return source !== null;
    return source !== source.parent && this.#isWithin(source.parent);
  }
}
