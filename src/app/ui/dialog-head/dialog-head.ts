import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** The header of a dialog: the title, which is the content of the element, and a close button. */
@Component({
  selector: 'dialog-head',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <ng-content />
    @if (closable()) {
      <button
        type="button"
        class="icon-button"
        [attr.aria-label]="'close' | translate"
        (click)="leave.emit()"
      >
        <tolvan-icon name="close" />
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--gap-3);
      align-items: center;
    }

    button {
      margin-left: auto;
    }
  `,
})
export class DialogHead {
  readonly closable = input(true);
  readonly leave = output();
}
