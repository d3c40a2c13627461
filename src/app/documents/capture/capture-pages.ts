import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { NativePlatform } from '../../platform/native-platform';
import { injectPage } from '../../platform/page';
import { CaptureScreen } from './capture-screen';
import { cashierCapture, ownPageCapture } from './capture-settings';

/** The camera as a dialog over the cashier. */
@Component({
  selector: 'cashier-document-verification',
  imports: [CaptureScreen],
  template: `<capture-screen [settings]="settings" (finished)="page.close()" />`,
})
export class CashierDocumentVerificationPage {
  protected readonly page = injectPage();
  protected readonly settings = cashierCapture;
}

/** The camera page that `DocumentVerificationPage` opens. */
@Component({
  selector: 'document-verification-step-2-page',
  imports: [CaptureScreen],
  template: `<capture-screen [settings]="settings" (finished)="leave($event)" />`,
})
export class DocumentVerificationStep2Page {
  readonly #globalVars = inject(GlobalVars);
  readonly #isNative = inject(NativePlatform).isPluginShell;
  readonly #page = injectPage();
  protected readonly settings = ownPageCapture;

  /**
   * Returns to the documents. If there is no previous page, or if the customer has closed the camera in a native shell,
   * the home page opens instead.
   */
  protected leave(reason: 'done' | 'closed'): void {
    const { gNav, rootScope } = this.#globalVars;
    if (gNav.canGoBack() && !(this.#isNative && reason === 'closed')) void this.#page.close();
    else rootScope.gotoPage('HomePage');
  }
}
