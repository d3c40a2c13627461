/*
 * Joins the breadcrumbs into one line of text, which is cut with an ellipsis when space is short.
 * That line takes the free width and so pushes the projected actions to the right. The back button
 * only emits `back`; where it leads is up to the parent.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { titleCase } from '../../core/format/names';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** The header of the live pages: breadcrumbs, and the page's actions on the right. */
@Component({
  selector: 'sb-live-navbar',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    @if (hasBackButton()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'v2_volver' | translate"
        (click)="back.emit()"
      >
        <tolvan-icon name="arrow-left" />
      </button>
    }
    <span class="path">{{ path() }}</span>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: var(--tap);
      padding-right: var(--gap-2);
      background: var(--frame-raised);
      color: var(--on-frame);
    }

    .path {
      flex: 1;
      overflow: hidden;
      font-weight: 600;
      text-overflow: ellipsis;
      white-space: nowrap;
    }

    .path:first-child {
      padding-left: var(--gap-3);
    }
  `,
})
export class SbLiveNavbar {
  readonly #texts = inject(Texts);

  readonly breadcrumbs = input<readonly string[]>([]);
  readonly hasBackButton = input(false);
  readonly back = output();

  protected readonly path = computed(() => {
    const crumbs = this.breadcrumbs().map((crumb) => this.#texts.ofAny(crumb));
    // Texts a, b and c become titleCase(a) / titleCase(b) / c: the last one keeps its own
    // spelling. An empty list gives an empty string.
    return [...crumbs.slice(0, -1).map((crumb) => titleCase(crumb)), ...crumbs.slice(-1)].join(' / ');
  });
}
