import { Component, computed, input } from '@angular/core';
import type { Loadable } from '../../core/loadable';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { EmptyState } from '../empty-state/empty-state';

/**
 * Wraps a list that is loaded from the server. Shows placeholder bars while the list loads, a message when the list is
 * empty, and a retry button when the request has failed.
 *
 *     <list-state [of]="bonuses" emptyMessage="SlotBonusRecomNo"> … </list-state>
 */
@Component({
  selector: 'list-state',
  imports: [EmptyState, TranslatePipe],
  template: `
    @if (of().value() !== undefined) {
      @if (isEmpty()) {
        <empty-state [message]="emptyMessage()" [imageSource]="emptyImage()" [theme]="theme()" />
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
  /** The message for an empty list, and an image below it. */
  readonly emptyMessage = input<TextKey>();
  readonly emptyImage = input<string>();
  /** Replaces the check for an array without elements. */
  readonly empty = input<boolean>();
  /** "lobby" is for the dark background of the casino. */
  readonly theme = input<string>();

  protected readonly bars = [1, 2, 3];
  protected readonly isEmpty = computed(() => {
    const value = this.of().value();
    return this.empty() ?? (Array.isArray(value) && !value.length);
  });
}
