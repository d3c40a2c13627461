import { Component, computed, inject, input } from '@angular/core';
import type { IconName } from './icon-pictures';
import { IconSet } from './icon-set';

/**
 * An icon in the colour and size of the surrounding text. `handle` is the server's name for a sport or a group of games;
 * a handle without an icon shows nothing.
 */
@Component({
  selector: 'tolvan-icon[name], tolvan-icon[handle]',
  host: { '[class]': `'tolvan-icon icon-' + shown()`, 'aria-hidden': 'true' },
  template: `<svg><use [attr.href]="'#icon-' + shown()" /></svg>`,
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
  readonly name = input<IconName>();
  readonly handle = input<string>();
  protected readonly shown = computed(() => this.name() ?? this.handle());

  constructor() {
    inject(IconSet);
  }
}
