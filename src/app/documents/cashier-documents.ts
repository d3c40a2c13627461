import { Component, output } from '@angular/core';
import { DocumentList } from './document-list';
import { inCashier } from './document-options';

/** The documents, as a section of the cashier. */
@Component({
  selector: 'page-cashier-documents',
  imports: [DocumentList],
  template: `<document-list [options]="options" (profile)="profile.emit()" />`,
})
export class CashierDocuments {
  readonly profile = output();
  protected readonly options = inCashier;
}
