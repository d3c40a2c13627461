import { Component, inject, output } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { DocumentList } from './document-list';
import { inCashier } from './document-options';

/** The documents section of the cashier. The camera opens in a dialog. */
@Component({
  selector: 'page-cashier-documents',
  imports: [DocumentList],
  template: `
    <document-list #list [options]="options" (profile)="profile.emit()" (camera)="openCamera(list)" />
  `,
})
export class CashierDocuments {
  readonly #globalVars = inject(GlobalVars);
  readonly profile = output();
  protected readonly options = inCashier;

  protected async openCamera(list: DocumentList): Promise<void> {
    const { closed } = await this.#globalVars.rootScope.openDialog(
      'CashierDocumentVerificationPage',
      {},
      { cssClass: 'modalCashier', backdropDismiss: false },
    );
    await closed;
    list.load();
  }
}
