/*
 * Draws each mark as a picture from "assets/img"; a mark with a link is put inside an anchor, and
 * its target is handed to FooterLinkDirective. Alternative texts pass through translateAny, so
 * they can be text keys or plain words.
 */
import { Component, input } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import type { Mark } from './footer';
import { FooterLinkDirective } from './footer-link';

/** A row of pictures, some of which lead somewhere. */
@Component({
  selector: 'footer-marks',
  imports: [FooterLinkDirective, TranslateAnyPipe],
  template: `
    @for (mark of marks(); track mark.image) {
      @if (mark.link; as link) {
        <a [footerLink]="link">
          <img
            [src]="'assets/img/' + mark.image"
            [alt]="mark.alt | translateAny"
            height="32"
            loading="lazy"
          />
        </a>
      } @else {
        <img [src]="'assets/img/' + mark.image" [alt]="mark.alt | translateAny" height="32" loading="lazy" />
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
export class FooterMarks {
  /**
   * A new list reuses the elements of marks whose image name is unchanged, since the name is the
   * tracking key.
   */
  readonly marks = input.required<readonly Mark[]>();
}
