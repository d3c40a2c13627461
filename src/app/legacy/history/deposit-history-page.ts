/*
 * Shows the movement history limited to deposits, and reports the access once, when the page is
 * created.
 */
import { Component } from '@angular/core';
import { reportEntries } from '../../core/tracking/report-entries';
import { MovementHistory } from './movement-history';

@Component({
  selector: 'deposit-history-page',
  imports: [MovementHistory],
  template: `<movement-history kind="deposit" />`,
})
export class DepositHistoryPage {
  constructor() {
    reportEntries('AccessToDeptHistory', { description: 'Acceder historial depositos' });
  }
}
