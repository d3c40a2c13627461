import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { NativePlatform } from '../../platform/native-platform';
import { injectPage } from '../../platform/page';
import { CaptureScreen } from './capture-screen';
import { cashierCapture, ownPageCapture } from './capture-settings';

/** The camera over the cashier. */
@Component({
  selector: 'cashier-document-verification',
  imports: [CaptureScreen],
  template: `<capture-screen [settings]="settings" (finished)="page.close()" />`,
})
export class CashierDocumentVerificationPage {
  protected readonly page = injectPage();
  protected readonly settings = cashierCapture;
}

/** The camera that the documents' own page leads to. */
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

  /** Back to the documents. Whoever gives up in a native shell goes home, as does who came here by the address. */
  protected leave(reason: 'done' | 'closed'): void {
    const { gNav, rootScope } = this.#globalVars;
    if (gNav.canGoBack() && !(this.#isNative && reason === 'closed')) void this.#page.close();
    else rootScope.gotoPage('HomePage');
  }
}
