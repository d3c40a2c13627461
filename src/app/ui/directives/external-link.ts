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

/** Follows a link that leaves the application: in the shell with plugins it opens in a browser over the page. */
export function leaveByLink(event: Event, shell: NativePlatform): void {
  if (!shell.isPluginShell) return;
  event.preventDefault();
  shell.openInAppBrowser((event.currentTarget as HTMLAnchorElement).href, browser);
}

@Directive({ selector: 'a[external-link]', host: { '(click)': 'open($event)' } })
export class ExternalLinkDirective {
  readonly #shell = inject(NativePlatform);

  protected open(event: Event): void {
    leaveByLink(event, this.#shell);
  }
}
