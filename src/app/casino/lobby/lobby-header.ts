import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';

/** The title of a list of games, with a button that shows or hides the whole list. */
@Component({
  selector: 'lb-header',
  imports: [TranslatePipe],
  template: `
    <h2>{{ title() }}</h2>
    <button type="button" class="text-button" (click)="toggled.emit()">{{ cta() | translate }}</button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--gap-3);
      align-items: center;
      justify-content: space-between;
    }

    button {
      color: var(--brand);
    }
  `,
})
export class LobbyHeaderComponent {
  readonly title = input.required<string>();
  readonly cta = input.required<'seeall' | 'hide'>();
  readonly toggled = output();
}
