import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TolvanIcon } from '../../ui/icon/icon';

/** What the slip says while nothing has been picked. */
@Component({
  selector: 'empty-slip',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <h2>{{ 'betSlip' | translate }}</h2>
    <p>
      <tolvan-icon name="apuestas-83" />
      {{ 'betSlipEmpty' | translate }}
    </p>
  `,
  styles: `
    h2 {
      padding: var(--gap-3) var(--gap-4);
      background: var(--frame-raised);
      color: var(--on-frame);
      font-size: var(--text-normal);
    }

    p {
      display: grid;
      justify-items: center;
      gap: var(--gap-3);
      margin: var(--gap-8) var(--gap-6);
      color: var(--text-soft);
      text-align: center;
    }

    tolvan-icon {
      font-size: 28px;
    }
  `,
})
export class EmptySlip {}
