import { Component, computed, input, linkedSignal } from '@angular/core';
import { TolvanIcon } from '../icon/icon';

/** The round flag of a country, or a globe for international competitions and codes without a flag. */
@Component({
  selector: 'tolvan-flag',
  imports: [TolvanIcon],
  template: `
    @if (hasFlag()) {
      <img [src]="address()" alt="" width="20" height="20" loading="lazy" (error)="hasFlag.set(false)" />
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
  /** The server's country code, such as "ES". Codes that begin with "INT" are international. */
  readonly country = input<string>();

  protected readonly address = computed(() => `assets/flags/${this.country()?.toLowerCase()}.svg`);
  protected readonly hasFlag = linkedSignal(() => !/^(int|$)/i.test(this.country() ?? ''));
}
