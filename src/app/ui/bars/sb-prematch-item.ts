/*
 * Makes the whole row one button that emits `navigate`; the listening parent decides which page
 * opens. Flag, subtitle and icons are each left out unless their input is set.
 */
import { Component, input, output } from '@angular/core';
import { TolvanFlag } from '../flag/flag';
import { TolvanIcon } from '../icon/icon';

/** A row that opens another page, such as a league or a race. */
@Component({
  selector: 'sb-prematch-item',
  imports: [TolvanFlag, TolvanIcon],
  template: `
    <button type="button" class="row-button" (click)="navigate.emit()">
      @if (country()) {
        <tolvan-flag [country]="country()" />
      }
      <span>
        {{ title() }}
        @if (subtitle()) {
          <small>({{ subtitle() }})</small>
        }
      </span>
      @if (hasStreaming()) {
        <tolvan-icon name="video" />
      }
      @if (arrow()) {
        <tolvan-icon name="arrow-right" />
      }
    </button>
  `,
  styles: `
    :host {
      display: block;
      border-top: 1px solid var(--line);
      background: var(--surface);
    }

    button {
      gap: var(--gap-3);
    }

    span {
      flex: 1;
      text-wrap: pretty;
    }

    small,
    tolvan-icon {
      color: var(--text-soft);
    }
  `,
})
export class SbPrematchItem {
  readonly title = input.required<string | undefined>();
  /**
   * Shown in parentheses, which disappear together with an empty subtitle.
   */
  readonly subtitle = input<string>();
  readonly country = input<string>();
  readonly hasStreaming = input(false);
  /**
   * Affects the look only: a row without the arrow can still be clicked.
   */
  readonly arrow = input(true);
  /**
   * Carries no value, so the parent's handler must know which row it belongs to.
   */
  readonly navigate = output();
}
