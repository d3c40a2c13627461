/*
 * Shows a button that has no click handler of its own: clicks bubble up to the host element, where
 * the parent can listen for them. The parent also passes `selected`, which sets both the colour
 * and `aria-pressed`. Picture and icon are tested separately, so both appear if both are given.
 */
import { Component, input } from '@angular/core';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** An item in an `sb-navbar`: an image or icon above a short label. */
@Component({
  selector: 'sb-navbar-item',
  imports: [TolvanIcon, TranslateAnyPipe],
  host: { '[class.chosen]': 'selected()' },
  template: `
    <button type="button" [attr.aria-pressed]="selected()">
      @if (img()) {
        <img [src]="img()" alt="" height="24" />
      }
      @if (icon()) {
        <tolvan-icon [handle]="icon()!.toLowerCase()" />
      }
      <span>{{ label() | translateAny }}</span>
    </button>
  `,
  styles: `
    :host {
      flex: none;
    }

    :host + :host {
      border-left: 1px solid var(--frame-line);
    }

    button {
      display: grid;
      justify-items: center;
      align-content: center;
      gap: 2px;
      min-width: 72px;
      /* Limits the width for users who have set wider letter spacing. */
      max-width: 15em;
      min-height: 56px;
      padding: var(--gap-1) var(--gap-2);
      border: 0;
      background: none;
      color: var(--on-frame-soft);
      font-size: var(--text-tiny);
      font-weight: 600;
      cursor: pointer;
    }

    :host(.chosen) button {
      color: var(--brand);
    }

    img {
      filter: var(--white-picture);
    }

    tolvan-icon {
      font-size: 17px;
    }

    span {
      max-width: 100%;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
})
export class SbNavbarItem {
  /** A text or a text key. */
  readonly label = input.required<string>();
  /**
   * Rendered with an empty `alt`, since the label already names the item.
   */
  readonly img = input<string>();
  /**
   * Converted to lower case for the icon's `handle`, so the case of the letters does not matter.
   */
  readonly icon = input<string>();
  /**
   * A click does not change it here.
   */
  readonly selected = input(false);
}
