import { Directive, inject } from '@angular/core';
import { NativePlatform } from '../../platform/native-platform';

/** How a page from outside appears over the application. */
const browser = {
  hidden: false,
  fullscreen: true,
  transition: 'coververtical',
  toolbar: { position: 'bottom', translucent: true, closeButton: 'Cerrar', navigationButtons: true },
  footer: false,
  addressBar: false,
  spinner: true,
  zoom: true,
  viewportScale: true,
  wideViewport: true,
  inlineMediaPlayback: true,
  mediaPlaybackRequiresUserAction: false,
  keyboardRequiresUserAction: false,
  suppressIncrementalRendering: false,
  pauseInBackground: true,
  hardwareBack: true,
};

/** A link that leaves the application: in the shell with plugins it opens in a browser over the page. */
@Directive({ selector: 'a[external-link]', host: { '(click)': 'open($event)' } })
export class ExternalLinkDirective {
  readonly #shell = inject(NativePlatform);

  protected open(event: Event): void {
    if (!this.#shell.isPluginShell) return;
    event.preventDefault();
    this.#shell.openInAppBrowser((event.currentTarget as HTMLAnchorElement).href, browser);
  }
}
