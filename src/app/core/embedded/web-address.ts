import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import type { Page } from '../../platform/page';
import { attempt } from '../attempt';
import { decodeText } from '../decode-text';
import { bootConfiguration } from '../globals';
import { isServerPath } from '../server-path';

/**
 * The address, if it is one of a web page: a "javascript:" address would run as part of the application. The servers
 * give paths on their own site, which native shells don't load the application from.
 */
export function webAddress(address: string | null | undefined): URL | undefined {
  const site = address?.startsWith('/') ? bootConfiguration().DOMAIN : location.href;
  const url = address ? attempt(() => new URL(address, site)) : undefined;
  return url && ['http:', 'https:'].includes(url.protocol) ? url : undefined;
}

/**
 * The page that a link names, perhaps encoded. Anybody can write a link, so it is nothing that a server answers: asked
 * for from here, that would be done as if the customer had pressed a button.
 */
export function linkedAddress(link: string): URL | undefined {
  const url = webAddress([link, decodeText(link)].find((address) => /^(https?:\/)?\//i.test(address)));
  return url && !isServerPath(url.pathname, bootConfiguration()) ? url : undefined;
}

/** The address that a page was opened to show. */
export function givenAddress({ params: { url }, isLinked }: Page<{ url: string }>): string | undefined {
  const given = isLinked && url ? linkedAddress(url)?.href : url;
  return given && [given, decodeText(given)].find((address) => /^https?:\/\//i.test(address));
}

/**
 * Lets a frame show a web page of any site. With another address the frame stays empty.
 *
 *     <iframe [src]="url | frameAddress"></iframe>
 */
@Pipe({ name: 'frameAddress' })
export class FrameAddress implements PipeTransform {
  readonly #sanitizer = inject(DomSanitizer);

  transform(address: string | null | undefined): SafeResourceUrl | null {
    const url = webAddress(address);
    return url ? this.#sanitizer.bypassSecurityTrustResourceUrl(url.href) : null;
  }
}
