import {
  booleanAttribute,
  Component,
  computed,
  ElementRef,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { FrameMessages } from '../../core/embedded/frame-messages';
import { FrameAddress, webAddress } from '../../core/embedded/web-address';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { keepAccessoryBar } from '../../platform/accessory-bar';

/**
 * A web page of its own as the content of a page of the application.
 *
 *     <page-layout>
 *       <site-frame [address]="url" title="Ayuda" [trusted]="url" (siteMessage)="answer($event)" />
 *     </page-layout>
 */
@Component({
  selector: 'site-frame',
  host: { '[attr.title]': 'null' },
  imports: [FrameAddress, FrameMessages, TranslateAnyPipe],
  template: `
    @let source = address() | frameAddress;
    @if (source && hidden()) {
      <span class="spinner"></span>
    } @else if (source && !loaded()) {
      <span class="skeleton"></span>
    }
    <iframe
      #frame
      tabindex="0"
      [class.hidden]="hidden()"
      [title]="title() | translateAny"
      [src]="source"
      [messagesFrom]="trusted()"
      [evenCovered]="evenCovered()"
      (frameMessage)="hear($event.data)"
      (load)="greet(frame.src !== '')"
    ></iframe>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      background: var(--surface);
    }

    iframe {
      display: block;
      width: 100%;
      height: 100%;
      border: 0;
      transition: opacity var(--quick);
    }

    .hidden {
      opacity: 0;
    }

    /* The page in the frame can be used before its last file has come. */
    .skeleton {
      position: absolute;
      inset: 0 0 auto;
      height: 4px;
      background: var(--brand);
    }

    .spinner {
      position: absolute;
      top: 30%;
      left: calc(50% - 20px);
      border-color: var(--line);
      border-top-color: var(--brand);
    }
  `,
})
export class SiteFrame {
  readonly address = input.required<string | undefined>();
  /** What screen readers call it: a text, or the key of one. */
  readonly title = input('');
  /** An address of each site that may talk to the application, as the operator set it. */
  readonly trusted = input<string | readonly string[]>();
  /** The site is heard while another page covers this one. */
  readonly evenCovered = input(false, { transform: booleanAttribute });
  /** Told to the site each time it has loaded. Such a site is shown once it has answered. */
  readonly greeting = input<unknown>();
  readonly siteMessage = output<unknown>();

  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  readonly #answered = signal(false);
  protected readonly loaded = signal(false);
  protected readonly hidden = computed(() => Boolean(this.greeting()) && !this.#answered());

  constructor() {
    keepAccessoryBar();
  }

  /** Says something to the page in the frame, and to no other that it may have gone on to. */
  tell(message: unknown): void {
    const site = webAddress(this.address());
    if (site) this.frame().nativeElement.contentWindow?.postMessage(message, site.origin);
  }

  /** Some web views need it after the page in the frame has changed its size. */
  layOutAnew(): void {
    const { style } = this.frame().nativeElement;
    style.display = 'none';
    requestAnimationFrame(() => (style.display = ''));
  }

  protected greet(loaded: boolean): void {
    this.loaded.set(loaded);
    if (loaded && this.greeting()) this.tell(this.greeting());
  }

  protected hear(message: unknown): void {
    this.#answered.set(true);
    this.siteMessage.emit(message);
  }
}
