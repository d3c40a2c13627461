/*
 * The `open` signal controls the panel, the shadow over the page and the turn of the arrow. The
 * options are projected content, so this component knows neither them nor which one is chosen, and
 * the parent supplies the title to match.
 */
import { Component, input, model } from '@angular/core';
import { TolvanFlag } from '../flag/flag';
import { TolvanIcon } from '../icon/icon';

/** Shows the selected option. A click opens the list of the other options below. */
@Component({
  selector: 'sb-grid-filter',
  imports: [TolvanFlag, TolvanIcon],
  host: { '[class.is-open]': 'open()' },
  template: `
    <button
      type="button"
      class="row-button"
      [disabled]="blocked()"
      [attr.aria-expanded]="open()"
      (click)="open.set(!open())"
    >
      @if (country()) {
        <tolvan-flag [country]="country()" />
      }
      <b>{{ title() }}</b>
      @if (!blocked()) {
        <tolvan-icon name="arrow-bottom" />
      }
    </button>
    <div class="panel" [hidden]="!open()"><ng-content /></div>
  `,
  styles: `
    :host {
      position: relative;
      z-index: 2;
      display: block;
      background: var(--surface);
    }

    /* Darkens the rest of the page while the list is open. */
    :host(.is-open) {
      box-shadow: 0 0 0 100vmax rgb(20 24 28 / 45%);
    }

    button:disabled {
      cursor: default;
    }

    b {
      flex: 1;
      font-weight: 600;
    }

    button tolvan-icon {
      transition: rotate var(--quick);
    }

    :host(.is-open) button tolvan-icon {
      rotate: 180deg;
    }

    .panel {
      max-height: 50vh;
      overflow-y: auto;
    }
  `,
})
export class SbGridFilter {
  /**
   * May be `undefined`, which leaves the label blank.
   */
  readonly title = input.required<string | undefined>();
  readonly country = input<string>();
  /**
   * The button is the only thing here that changes it. To close the panel after a choice, the
   * parent sets it through a two-way binding.
   */
  readonly open = model(false);
  /** For a list without other options: the button can not be clicked. */
  readonly blocked = input(false);
}
