/*
 * Turns typing into delayed search terms and keeps the field in step with the filter that the
 * parent has selected. Each keystroke updates the shown text at once, but the parent hears of it
 * only after a pause. In the other direction, a filter index of 0 or more empties the text,
 * collapses the field and cancels a search that is still waiting.
 */
import { Component, DestroyRef, effect, inject, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';

/** The delay between the last input and the search. */
const debounceMs = 350;

/** A search field for games, collapsed to an icon while it is not used. Selecting a filter clears it. */
@Component({
  selector: 'lb-search',
  imports: [TolvanIcon, TranslatePipe],
  host: { '[class.active]': 'isSearching()' },
  template: `
    <label>
      <tolvan-icon name="search" />
      <input
        type="search"
        enterkeyhint="search"
        autocomplete="off"
        [attr.aria-label]="'searchGame' | translate"
        [placeholder]="isSearching() ? ('searchGame' | translate) : ''"
        [value]="term()"
        (input)="onInput($event)"
        (focus)="isSearching.set(true)"
        (blur)="isSearching.set(term() !== '')"
      />
    </label>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: var(--tap);
      transition: width var(--quick);
    }

    :host(.active) {
      width: min(230px, 62vw);
      margin: 0 var(--gap-2) 0 var(--gap-3);
    }

    label {
      position: relative;
      display: flex;
      align-items: center;
      height: var(--tap);
      border-radius: calc(var(--tap) / 2);
      color: var(--on-frame);
      cursor: pointer;
    }

    :host(.active) label {
      background: var(--frame-line);
    }

    tolvan-icon {
      position: absolute;
      left: 12px;
      font-size: 15px;
      pointer-events: none;
    }

    input {
      width: 100%;
      height: 100%;
      padding: 0 var(--gap-3) 0 40px;
      border: 0;
      border-radius: inherit;
      background: none;
      color: inherit;
      font: 400 16px var(--font);
      cursor: inherit;
    }

    input::placeholder {
      color: var(--on-frame-soft);
    }
  `,
})
export class LobbySearchComponent {
  /** The index of the selected filter; -1 for none. */
  readonly active = input(-1);
  /**
   * Emits the text as typed, without trimming, and also the empty string when the user clears the
   * field.
   */
  readonly searchTerm = output<string>();

  /**
   * Writable by typing, and recomputed when the filter index changes. If "bingo" is typed while
   * filter 2 is selected and the parent then passes -1, the previous value keeps "bingo" in the
   * field; a later change to filter 3 empties it.
   */
  protected readonly term = linkedSignal<number, string>({
    source: this.active,
    computation: (active, previous) => (active >= 0 ? '' : (previous?.value ?? '')),
  });
  protected readonly isSearching = signal(false);
  #timer: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    // Depends on the filter index alone, so typing doesn't run it again. Without clearing the
    // timer, a search typed just before the click would still be emitted and could replace the
    // chosen filter.
    effect(() => {
      if (this.active() < 0) return;
      clearTimeout(this.#timer);
      this.isSearching.set(false);
    });
    // An output must not emit after its component has been destroyed; Angular throws an error
    // then.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#timer));
  }

  protected onInput(event: Event): void {
    const term = (event.target as HTMLInputElement).value;
    this.term.set(term);
    // Restarts the wait: inputs at 0, 200 and 400 ms lead to one search at 750 ms, with the last
    // text.
    clearTimeout(this.#timer);
    this.#timer = setTimeout(() => this.searchTerm.emit(term), debounceMs);
  }
}
