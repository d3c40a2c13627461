/*
 * Draws one button for each entry of `filters` and marks the one that matches `selected`. A click
 * only emits the chip; the mark moves when the parent passes a new `selected`. The index of the
 * match drives both the marking and the scrolling. Once there is a list, the host hides itself if
 * it is empty or, with `switch`, has fewer than two chips.
 */
import { afterRenderEffect, Component, computed, ElementRef, input, output, viewChild } from '@angular/core';
import { TitleCasePipe } from '../../core/format/name-pipes';
import { TranslateAnyPipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** One option of a filter bar. Name and icon together identify the option. */
export interface Chip {
  readonly name: string;
  readonly icon?: string;
  readonly disabled?: boolean;
}

/** A bar of chips, one of which is selected. While `filters` is undefined, the bar is empty but keeps its height. */
@Component({
  selector: 'sb-filter',
  imports: [TitleCasePipe, TolvanIcon, TranslateAnyPipe],
  host: { '[hidden]': 'filters() && filters()!.length < (switch() ? 2 : 1)' },
  template: `
    <div class="strip" [class.switch]="switch()" #strip>
      @for (chip of filters(); track $index) {
        <button
          type="button"
          [class.chosen]="$index === chosen()"
          [attr.aria-pressed]="$index === chosen()"
          [disabled]="chip.disabled"
          (click)="filter.emit(chip)"
        >
          @if (chip.icon) {
            <tolvan-icon [handle]="chip.icon" />
          }
          {{ chip.name | translateAny | titleCase }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      min-height: calc(var(--tap) + 1px);
      border-bottom: 1px solid var(--line);
      background: var(--surface);
    }

    :host([hidden]) {
      display: none;
    }

    button {
      display: flex;
      flex: none;
      gap: var(--gap-1);
      align-items: center;
      justify-content: center;
      min-height: var(--tap);
      padding: 0 var(--gap-3);
      border: 0;
      background: none;
      color: var(--text-soft);
      font-weight: 600;
      white-space: nowrap;
      cursor: pointer;
    }

    /* Small enough for four buttons on a small phone. */
    .switch button {
      flex: 1;
      padding: 0 clamp(var(--gap-2), 2.6vw, var(--gap-3));
    }

    .chosen {
      color: var(--text);
    }

    button:disabled {
      text-decoration: line-through;
      cursor: default;
    }
  `,
})
export class SbFilter<Choice extends Chip> {
  readonly filters = input.required<readonly Choice[] | undefined>();
  /**
   * Compared by value, so it need not be an element of `filters`.
   */
  readonly selected = input<Chip>();
  /** The chips share the width instead of scrolling. */
  readonly switch = input(false);
  readonly filter = output<Choice>();

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  protected readonly chosen = computed(() => {
    const { name, icon } = this.selected() ?? {};
    // The first match wins. The result is -1 without a list, a selection or a match, and then no
    // chip is marked.
    return this.filters()?.findIndex((chip) => chip.name === name && chip.icon === icon) ?? -1;
  });

  constructor() {
    // Scrolls the selected chip to the middle, so that its neighbours are visible, too.
    afterRenderEffect(() => {
      const strip = this.strip().nativeElement;
      // The strip's child elements are just the chip buttons, so both indexes agree. For -1,
      // `item` returns null and nothing scrolls.
      const chip = strip.children.item(this.chosen());
      if (!(chip instanceof HTMLElement)) return;
      // A chip 80 px wide that begins 300 px into a strip 320 px wide gives 300 - (320 - 80) / 2 =
      // 180. A negative result for the first chips scrolls to the start.
      const left = chip.offsetLeft - (strip.clientWidth - chip.offsetWidth) / 2;
      strip.scrollTo({ left, behavior: 'smooth' });
    });
  }
}
