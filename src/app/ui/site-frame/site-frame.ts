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
import { showAccessoryBar } from '../../platform/accessory-bar';

/**
 * Embeds a web page as the content of a page of the application.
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
      [whileCovered]="whileCovered()"
      (frameMessage)="onMessage($event.data)"
      (load)="onLoad(frame.src !== '')"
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

    /* A thin bar, since the embedded page can be used before all of its files are loaded. */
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
  /** The accessible name of the frame: a text or a text key. */
  readonly title = input('');
  /** Addresses of the sites whose messages are accepted, as the operator has configured them. */
  readonly trusted = input<string | readonly string[]>();
  /** Accepts messages even while another page covers this one. */
  readonly whileCovered = input(false, { transform: booleanAttribute });
  /** Sent to the site each time it has loaded. The frame stays hidden until the site has answered. */
  readonly initialMessage = input<unknown>();
  readonly siteMessage = output<unknown>();

  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');
  readonly #answered = signal(false);
  protected readonly loaded = signal(false);
  protected readonly hidden = computed(() => Boolean(this.initialMessage()) && !this.#answered());

  constructor() {
    showAccessoryBar();
  }

  /** Sends a message to the embedded page, unless the frame has navigated to another site. */
  postMessage(message: unknown): void {
    const site = webAddress(this.address());
    if (site) this.frame().nativeElement.contentWindow?.postMessage(message, site.origin);
  }

  /** Some web views don't redraw the frame after the embedded page has changed its size. */
  forceLayout(): void {
    const { style } = this.frame().nativeElement;
    style.display = 'none';
    requestAnimationFrame(() => (style.display = ''));
  }

  protected onLoad(isPageLoaded: boolean): void {
    this.loaded.set(isPageLoaded);
    if (isPageLoaded && this.initialMessage()) this.postMessage(this.initialMessage());
  }

  protected onMessage(message: unknown): void {
    this.#answered.set(true);
    this.siteMessage.emit(message);
  }
}
