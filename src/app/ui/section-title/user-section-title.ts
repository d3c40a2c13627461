import { Component, input } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';

/** The title of an account, cashier or information page. */
@Component({
  selector: 'user-section-title',
  imports: [TranslatePipe],
  template: `
    @if (sectionTitle(); as title) {
      <h1>
        @if (onClick(); as onClick) {
          <button type="button" (click)="onClick()">{{ title | translate }}</button>
        } @else {
          {{ title | translate }}
        }
      </h1>
    }
  `,
  styleUrl: './section-title.css',
})
export class UserSectionTitle {
  readonly sectionTitle = input<TextKey>();
  /** Makes the title a button. */
  readonly onClick = input<() => void>();
}
