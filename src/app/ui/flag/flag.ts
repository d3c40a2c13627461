import { Component, computed, input, linkedSignal } from '@angular/core';
import { TolvanIcon } from '../icon/icon';

/** The round flag of a country; a globe for competitions between countries and for codes without a flag. */
@Component({
  selector: 'tolvan-flag',
  imports: [TolvanIcon],
  template: `
    @if (known()) {
      <img [src]="address()" alt="" width="20" height="20" loading="lazy" (error)="known.set(false)" />
    } @else {
      <tolvan-icon name="world" />
    }
  `,
  styles: `
    :host {
      display: inline-grid;
      flex: none;
      place-items: center;
      width: 20px;
      height: 20px;
      font-size: 14px;
      color: var(--text-soft);
    }

    img {
      border-radius: 50%;
      box-shadow: 0 0 0 1px var(--line);
    }
  `,
})
export class TolvanFlag {
  /** As the server writes it: "ES", or "INT" and the like. */
  readonly country = input<string>();

  protected readonly address = computed(() => `assets/flags/${this.country()?.toLowerCase()}.svg`);
  protected readonly known = linkedSignal(() => !/^(int|$)/i.test(this.country() ?? ''));
}
