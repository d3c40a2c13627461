import { Component, inject, input } from '@angular/core';
import { IconSet } from './icon-set';

/**
 * One picture of the icon set, in the colour and size of the text around it. The set's names stand in
 * scripts/icons.ts; a name without a picture shows nothing.
 */
@Component({
  selector: 'tolvan-icon',
  host: { '[class]': `'tolvan-icon icon-' + name()`, 'aria-hidden': 'true' },
  template: `<svg><use [attr.href]="'#icon-' + name()" /></svg>`,
  styles: `
    :host {
      display: inline-flex;
      flex: none;
      width: 1.4em;
      height: 1.4em;
    }

    svg {
      width: 100%;
      height: 100%;
      fill: currentcolor;
    }
  `,
})
export class TolvanIcon {
  readonly name = input.required<string>();

  constructor() {
    inject(IconSet);
  }
}
