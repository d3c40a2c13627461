/*
 * Measures a scrolling row and derives from it which edges fade, which arrows appear and what
 * position the parent is told. Scroll events and size changes both lead to the same measurement,
 * which writes the two edge signals and emits the position. The arrows only scroll the row; the
 * resulting scroll events then update the edges.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';

/**
 * A row of tiles that scrolls horizontally, on desktops also with arrow buttons. Its edges fade where there are more
 * tiles.
 */
@Component({
  selector: 'lb-slider',
  imports: [TolvanIcon, TranslatePipe],
  host: { '[class.more-before]': '!atBeginning()', '[class.more-after]': '!atEnd()' },
  template: `
    <div #row class="row" (scroll)="updateEdges()"><ng-content /></div>
    @if (isDesktop && !atBeginning()) {
      <button type="button" class="icon-button" [attr.aria-label]="'previous' | translate" (click)="step(-1)">
        <tolvan-icon name="arrow-left" />
      </button>
    }
    @if (isDesktop && !atEnd()) {
      <button type="button" class="icon-button next" [attr.aria-label]="'next' | translate" (click)="step(1)">
        <tolvan-icon name="arrow-right" />
      </button>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    .row {
      display: flex;
      gap: 9px;
      overflow-x: auto;
      overscroll-behavior-x: contain;
      scrollbar-width: none;
    }

    @media (min-width: 992px) {
      .row {
        gap: 18px;
      }
    }

    :host(.more-after) .row {
      mask: linear-gradient(to left, transparent, #000 18px);
    }

    :host(.more-before) .row {
      mask: linear-gradient(to right, transparent, #000 18px);
    }

    :host(.more-before.more-after) .row {
      mask: linear-gradient(to right, transparent, #000 18px calc(100% - 18px), transparent);
    }

    @media (prefers-reduced-motion: no-preference) {
      .row {
        scroll-behavior: smooth;
      }
    }

    button {
      position: absolute;
      top: calc(50% - var(--tap) / 2);
      left: calc(-1 * var(--gap-3));
      border-radius: 50%;
      background: var(--surface);
      box-shadow: var(--shadow-high);
      color: var(--text);
    }

    .next {
      right: calc(-1 * var(--gap-3));
      left: auto;
    }
  `,
})
export class LobbySliderComponent {
  protected readonly isDesktop = inject(GlobalVars).isDesktop;
  /**
   * Both edges count as reached until the first measurement, so that neither fades nor arrows
   * appear before the size is known.
   */
  protected readonly atBeginning = signal(true);
  protected readonly atEnd = signal(true);
  private readonly row = viewChild.required<ElementRef<HTMLElement>>('row');

  /** How far the row has been scrolled, in row widths. */
  readonly scrolled = output<number>();

  constructor() {
    // Injected here because the callback below runs later, outside the injection context.
    const destroyed = inject(DestroyRef);
    // The row element exists only after rendering. The observer also reports once when it starts,
    // which gives the first measurement without any scrolling. Where ResizeObserver is missing,
    // the edges are first updated by a scroll.
    afterNextRender(() => {
      if (!('ResizeObserver' in globalThis)) return;
      const observer = new ResizeObserver(() => this.updateEdges());
      observer.observe(this.row().nativeElement);
      // Also keeps a late report from emitting through the output of a destroyed component.
      destroyed.onDestroy(() => observer.disconnect());
    });
  }

  /**
   * Leaves the last state untouched while the width is 0; otherwise both edges would count as
   * reached and the position would be 0 / 0.
   */
  protected updateEdges(): void {
    const { scrollLeft, scrollWidth, clientWidth } = this.row().nativeElement;
    // A hidden page has no width.
    if (!clientWidth) return;
    // The tolerance of 2 pixels absorbs fractional scroll positions, which may stop just short of
    // an edge.
    this.atBeginning.set(scrollLeft < 2);
    // With a width of 360 and content of 1000, the row can scroll to 640; 638.5 already counts as
    // the end, since 998.5 > 998. A row whose tiles all fit is at both edges.
    this.atEnd.set(scrollLeft + clientWidth > scrollWidth - 2);
    // A position of 540 in a row 360 wide is emitted as 1.5. Size changes emit too, not just
    // scrolling.
    this.scrolled.emit(scrollLeft / clientWidth);
  }

  protected step(direction: 1 | -1): void {
    const row = this.row().nativeElement;
    // Moves by 90% of the visible width, 900 of 1000 pixels, so that part of the previous view
    // stays visible. The browser stops at the ends of the row.
    row.scrollBy({ left: direction * row.clientWidth * 0.9 });
  }
}
