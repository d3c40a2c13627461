/*
 * Shows the movement history for withdrawals and registers the tracking event for visits to the
 * page.
 */
import { Component } from '@angular/core';
import { reportEntries } from '../../core/tracking/report-entries';
import { MovementHistory } from '../history/movement-history';

@Component({
  selector: 'charge-history-page',
  imports: [MovementHistory],
  template: `<movement-history kind="withdrawals" />`,
})
export class ChargeHistoryPage {
  constructor() {
    reportEntries('AccessToCobHistroy', { description: 'Acceder historial cobros' });
  }
}
