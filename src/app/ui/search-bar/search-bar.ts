import { Component, ElementRef, input, viewChild } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';
import type { Search } from './search';

/** The input field of a search, within an `<sb-navbar>`. Gets the initial focus in dialogs. */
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
        (input)="search().search(field.value)"
        (keydown.enter)="search().search(field.value, 0)"
      />
      @if (search().query()) {
        <button
          type="button"
          class="icon-button"
          [attr.aria-label]="'emptyField' | translate"
          (click)="searchNow('')"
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
      /* In a dialog as high as the close button beside it. */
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
      /* Phones zoom in on inputs with smaller text. */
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

  /** Without `preventScroll` the browser would scroll a page that is still sliding in. */
  focus(): void {
    this.field().nativeElement.focus({ preventScroll: true });
  }

  /** Searches without the delay for typing, such as for a clicked suggestion. An empty text clears the search. */
  searchNow(term: string): void {
    this.search().search(term, 0);
    this.focus();
  }
}
