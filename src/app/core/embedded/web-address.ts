import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import type { Page } from '../../platform/page';
import { attempt } from '../attempt';
import { decodeText } from '../decode-text';
import { bootConfiguration } from '../globals';
import { isServerPath } from '../server-path';

/**
 * Parses an address and returns undefined unless it is http or https: a "javascript:" address would run as part of the
 * application. Paths are relative to the servers' site, since native shells load the application from another one.
 */
export function webAddress(address: string | null | undefined): URL | undefined {
  const site = address?.startsWith('/') ? bootConfiguration().DOMAIN : location.href;
  const url = address ? attempt(() => new URL(address, site)) : undefined;
  return url && ['http:', 'https:'].includes(url.protocol) ? url : undefined;
}

/**
 * The address of a page in a link, which may be encoded. Links can be forged, so addresses of server operations are
 * refused: opening one from here would execute it in the customer's session.
 */
export function linkedAddress(link: string): URL | undefined {
  const url = webAddress([link, decodeText(link)].find((address) => /^(https?:\/)?\//i.test(address)));
  return url && !isServerPath(url.pathname, bootConfiguration()) ? url : undefined;
}

/** The address from the `url` parameter of a page. */
export function addressParamOf({ params: { url }, isLinked }: Page<{ url: string }>): string | undefined {
  const given = isLinked && url ? linkedAddress(url)?.href : url;
  return given && [given, decodeText(given)].find((address) => /^https?:\/\//i.test(address));
}

/**
 * Allows web pages of any site as the address of an iframe. For other kinds of addresses the iframe stays empty.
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
