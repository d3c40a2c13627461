import { Directive, inject } from '@angular/core';
import { NativePlatform } from '../../platform/native-platform';

/** The options of the shell's in-app browser. */
const browserOptions = {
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

/** Opens a clicked link in the in-app browser of the native shell; elsewhere the browser follows the link itself. */
export function openExternalLink(event: Event, shell: NativePlatform): void {
  if (!shell.isPluginShell) return;
  event.preventDefault();
  shell.openInAppBrowser((event.currentTarget as HTMLAnchorElement).href, browserOptions);
}

@Directive({ selector: 'a[external-link]', host: { '(click)': 'open($event)' } })
export class ExternalLinkDirective {
  readonly #shell = inject(NativePlatform);

  protected open(event: Event): void {
    openExternalLink(event, this.#shell);
  }
}
