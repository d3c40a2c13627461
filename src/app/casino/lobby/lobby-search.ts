import { Component, DestroyRef, effect, inject, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';

/** How long after the last key the search begins, in milliseconds. */
const pause = 350;

/** The search among the games: an icon that opens to a field. Choosing a filter closes it. */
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
        (input)="type($event)"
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
  /** The place of the chosen filter; -1 while none is. */
  readonly active = input(-1);
  readonly searchTerm = output<string>();

  protected readonly term = linkedSignal<number, string>({
    source: this.active,
    computation: (active, before) => (active >= 0 ? '' : (before?.value ?? '')),
  });
  protected readonly isSearching = signal(false);
  #waiting: ReturnType<typeof setTimeout> | undefined;

  constructor() {
    effect(() => {
      if (this.active() < 0) return;
      clearTimeout(this.#waiting);
      this.isSearching.set(false);
    });
    inject(DestroyRef).onDestroy(() => clearTimeout(this.#waiting));
  }

  protected type(event: Event): void {
    const term = (event.target as HTMLInputElement).value;
    this.term.set(term);
    clearTimeout(this.#waiting);
    this.#waiting = setTimeout(() => this.searchTerm.emit(term), pause);
  }
}
