/*
 * Draws one select element for each filter and reports changes to the parent. The chosen values
 * live in signals that the parent passes in, so `changed` carries no value and the parent reads
 * the signals instead.
 */
import { Component, input, output, WritableSignal } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';

export type Choices = readonly (readonly [value: string, name: TextKey])[];

export interface ListFilter {
  /**
   * Also the tracking key of the template, so it should differ between the filters of one list.
   */
  readonly name: TextKey;
  readonly choices: Choices;
  /**
   * Written here on each choice. When the parent sets it, the selection follows; a value that is
   * not among the choices marks no option as selected.
   */
  readonly chosen: WritableSignal<string>;
}

/** The periods of a history, in days. */
export const periods: Choices = [
  ['90', 'histapu90d'],
  ['15', 'histapu15d'],
  ['7', 'histapu7d'],
  ['2', 'histapu2d'],
];

/** Select elements side by side above a list, which filter its content. */
@Component({
  selector: 'list-filters',
  host: { class: 'buttons' },
  imports: [TranslatePipe],
  template: `
    @for (filter of filters(); track filter.name) {
      <label class="field">
        {{ filter.name | translate }}
        <span class="field__box">
          <select #box (change)="choose(filter, box.value)">
            @for (choice of filter.choices; track choice[0]) {
              <option [value]="choice[0]" [selected]="choice[0] === filter.chosen()">
                {{ choice[1] | translate }}
              </option>
            }
          </select>
        </span>
      </label>
    }
  `,
  styles: `
    :host {
      gap: var(--gap-2);
    }

    /* Narrow enough for three filters side by side on a phone. */
    @media (max-width: 767px) {
      :host {
        grid-auto-columns: auto;
      }

      .field select {
        width: 100%;
        margin: 0;
        padding: 0 2px 0 var(--gap-2);
        font-size: var(--text-small);
      }
    }
  `,
})
export class ListFilters {
  readonly filters = input.required<readonly ListFilter[]>();
  readonly changed = output();

  /**
   * The signal is set before the event, so a listener that reloads the list already reads the new
   * value, such as "7" after "90".
   */
  protected choose({ chosen }: ListFilter, value: string): void {
    chosen.set(value);
    this.changed.emit();
  }
}
