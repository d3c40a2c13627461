import { Component, ElementRef, input, viewChild } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';
import type { Search } from './search';

/** Where a customer types what he looks for, within an `<sb-navbar>`. In a dialog he begins here. */
@Component({
  selector: 'search-bar',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <search>
      <input
        #field
        data-focus
        type="text"
        inputmode="search"
        enterkeyhint="search"
        autocomplete="off"
        spellcheck="false"
        [attr.aria-label]="label() | translate"
        [placeholder]="label() | translate"
        [value]="search().query()"
        (input)="search().look(field.value)"
        (keydown.enter)="search().look(field.value, 0)"
      />
      @if (search().query()) {
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'emptyField' | translate"
          (click)="take('')"
        >
          <tolvan-icon name="close" />
        </button>
      }
    </search>
  `,
  styles: `
    :host {
      flex: 1;
      min-width: 0;
    }

    search {
      display: flex;
      align-items: center;
      /* In a dialog as high as the cross beside it. */
      min-height: var(--end-of-bar, var(--bar-height));
    }

    input {
      flex: 1;
      align-self: stretch;
      min-width: 0;
      padding: 0 var(--gap-3) 0 0;
      border: 0;
      outline: 0;
      background: none;
      color: inherit;
      /* Phones zoom into smaller text. */
      font: 400 16px var(--font);
    }

    input::placeholder {
      color: var(--on-frame-soft);
    }

    search:focus-within {
      box-shadow: inset 0 -2px var(--brand);
    }
  `,
})
export class SearchBar {
  readonly search = input.required<Search<unknown>>();
  readonly label = input.required<TextKey>();
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  /** A page that still slides in would be scrolled. */
  focus(): void {
    this.field().nativeElement.focus({ preventScroll: true });
  }

  /** A term that was tapped, or none: there is no typing to wait for. */
  take(term: string): void {
    this.search().look(term, 0);
    this.focus();
  }
}
