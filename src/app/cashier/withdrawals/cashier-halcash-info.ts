import { Component } from '@angular/core';
import { injectPage } from '../../platform/page';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { HalcashConditions } from './halcash-conditions';

/** A dialog with the instructions for HalCash: cash from a machine without a card. */
@Component({
  selector: 'cashier-halcash-info',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [DialogHead, HalcashConditions],
  template: `
    <dialog-head (leave)="page.close()">
      <h1>HalCash</h1>
    </dialog-head>
    <halcash-conditions />
  `,
  styles: `
    h1 {
      font-size: var(--text-large);
    }
  `,
})
export class CashierHalcashInfoPage {
  protected readonly page = injectPage();
}
