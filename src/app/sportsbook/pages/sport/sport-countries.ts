/*
 * Spreads the countries over columns and emits the chosen league to the parent, which does the
 * navigation. The box of the first country starts open, judged by its place in the input and not
 * in a column.
 */
import { Component, input, output } from '@angular/core';
import { SbDropdown } from '../../../ui/bars/sb-dropdown';
import { SbPrematchItem } from '../../../ui/bars/sb-prematch-item';
import { injectColumns } from '../../../ui/columns/columns';
import type { C_Country, C_League } from '../../data/catalogue';

/** The leagues of a sport, in a collapsible box for each country. */
@Component({
  selector: 'sport-countries',
  imports: [SbDropdown, SbPrematchItem],
  template: `
    <div class="columns">
      @for (column of columns(); track $index) {
        <div>
          @for (country of column; track country.NodeId) {
            <sb-dropdown
              [title]="country.Name"
              [country]="country.CountryCode"
              [open]="country === countries()[0]"
            >
              @for (league of country.Leagues; track league.NodeId) {
                <sb-prematch-item [title]="league.Name" (navigate)="opened.emit(league)" />
              }
            </sb-dropdown>
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    :host([hidden]) {
      display: none;
    }
  `,
})
export class SportCountries {
  readonly countries = input.required<readonly C_Country[]>();
  readonly opened = output<C_League>();

  /**
   * Passed as a function, because a required input has no value yet while the fields are
   * initialised, and so that the columns can follow later changes of the input.
   */
  protected readonly columns = injectColumns(() => this.countries());
}
