import { Component, computed, input } from '@angular/core';
import type { Loadable } from '../../core/loadable';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { EmptyState } from '../empty-state/empty-state';

/**
 * Stands around what a list shows: bars while it is on its way, a word where there is nothing in it, and the way to try
 * again where it could not be had.
 *
 *     <list-state [of]="bonuses" nothing="SlotBonusRecomNo"> … </list-state>
 */
@Component({
  selector: 'list-state',
  imports: [EmptyState, TranslatePipe],
  template: `
    @if (of().value() !== undefined) {
      @if (isEmpty()) {
        <empty-state [message]="nothing()" [imageSource]="picture()" [theme]="theme()" />
      } @else {
        <ng-content />
      }
    } @else if (of().state() === 'failed') {
      <div class="failure" role="alert">
        <empty-state message="m_menu_serverFail" [theme]="theme()" />
        <button type="button" class="button" (click)="of().load()">{{ 'tryAgain' | translate }}</button>
      </div>
    } @else {
      @for (bar of bars; track bar) {
        <div class="skeleton"></div>
      }
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .failure {
      display: grid;
      justify-items: center;
    }

    .skeleton {
      height: var(--bar-height, 120px);
      margin-bottom: var(--gap-3);
    }
  `,
})
export class ListState {
  readonly of = input.required<Loadable<unknown>>();
  /** The key of what is said where there is nothing, and a picture beside it. */
  readonly nothing = input<TextKey>();
  readonly picture = input<string>();
  /** Where that is not just a list without rows. */
  readonly empty = input<boolean>();
  /** "lobby" stands on the dark ground of the casino. */
  readonly theme = input<string>();

  protected readonly bars = [1, 2, 3];
  protected readonly isEmpty = computed(() => {
    const value = this.of().value();
    return this.empty() ?? (Array.isArray(value) && !value.length);
  });
}
