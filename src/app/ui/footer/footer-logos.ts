/*
 * Shows the given logos in their order and wraps those that have a link in an anchor, whose
 * address and click handling come from FooterLinkDirective. The field "only" is not read here, so
 * a caller has to drop logos meant for another audience before passing the list.
 */
import { Component, input } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import type { Logo } from './footer';
import { FooterLinkDirective } from './footer-link';

/** A row of logos, some of which are links. */
@Component({
  selector: 'footer-logos',
  imports: [FooterLinkDirective, TranslateAnyPipe],
  template: `
    @for (logo of logos(); track logo.image) {
      @if (logo.link; as link) {
        <a [footerLink]="link">
          <img
            [src]="'assets/img/' + logo.image"
            [alt]="logo.alt | translateAny"
            height="32"
            loading="lazy"
          />
        </a>
      } @else {
        <img [src]="'assets/img/' + logo.image" [alt]="logo.alt | translateAny" height="32" loading="lazy" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--gap-2) var(--gap-4);
      align-items: center;
    }

    img {
      filter: var(--white-picture);
    }

    a {
      display: grid;
      place-items: center;
      min-width: var(--tap);
      min-height: var(--tap);
    }
  `,
})
export class FooterLogos {
  /**
   * Rows are tracked by file name, so each image should occur once in a list.
   */
  readonly logos = input.required<readonly Logo[]>();
}
