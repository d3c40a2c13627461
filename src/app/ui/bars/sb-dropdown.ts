/*
 * The title button flips `open`, and the template derives the arrow, `aria-expanded` and the
 * visibility of the box from that one signal. The projected content is hidden, not removed, so it
 * stays in the DOM while the box is closed.
 */
import { Component, input, model } from '@angular/core';
import { TolvanFlag } from '../flag/flag';
import { TolvanIcon } from '../icon/icon';

/** A collapsible box. A click on its title opens and closes it. */
@Component({
  selector: 'sb-dropdown',
  imports: [TolvanFlag, TolvanIcon],
  template: `
    <button type="button" class="row-button" [attr.aria-expanded]="open()" (click)="open.set(!open())">
      <tolvan-icon [name]="open() ? 'arrow-bottom' : 'arrow-right'" />
      <b>{{ title() }}</b>
      @if (hasStreaming()) {
        <tolvan-icon class="video" name="video" />
      }
      @if (country()) {
        <tolvan-flag [country]="country()" />
      }
    </button>
    <div [hidden]="!open()"><ng-content /></div>
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      border: 1px solid var(--line);
      border-radius: var(--radius);
      background: var(--surface);
    }

    button {
      padding-left: var(--gap-2);
    }

    b {
      flex: 1;
      font-weight: 600;
    }

    .video {
      color: var(--text-soft);
    }
  `,
})
export class SbDropdown {
  /**
   * Must be bound, but may be `undefined`; the title is then blank.
   */
  readonly title = input.required<string | undefined>();
  /** The country whose flag is shown beside the title. */
  readonly country = input<string>();
  readonly hasStreaming = input(false);
  /**
   * A parent can bind it both ways to open the box itself and to follow the user's clicks.
   */
  readonly open = model(false);
}
