import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { attempt } from '../attempt';

/** The address, if it is one of a web page: a "javascript:" address would run as part of the application. */
export function webAddress(address: string | null | undefined): URL | undefined {
  const url = address ? attempt(() => new URL(address, location.href)) : undefined;
  return url && ['http:', 'https:'].includes(url.protocol) ? url : undefined;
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
