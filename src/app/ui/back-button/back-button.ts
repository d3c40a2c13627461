import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** Goes back to the previous page. Hidden when there is none. */
@Component({
  selector: 'back-button',
  imports: [TolvanIcon, TranslatePipe],
  host: { '[hidden]': '!stack.canGoBack()' },
  template: `
    <button
      type="button"
      class="backButton-container icon-button"
      [attr.aria-label]="'v2_volver' | translate"
      (click)="stack.pop()"
    >
      <tolvan-icon name="arrow-double" />
    </button>
  `,
})
export class BackButton {
  protected readonly stack = inject(GlobalVars).gNav;
}
