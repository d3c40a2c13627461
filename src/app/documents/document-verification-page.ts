/*
 * Shows the document list under a title in a page layout, gives it the options for a page of its
 * own and turns its two events into navigation. The class keeps no state of the documents itself.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import type { PageParams } from '../platform/page';
import type { RouteName } from '../platform/page-name';
import { PageLayout } from '../ui/page-layout/page-layout';
import { UserSectionTitle } from '../ui/section-title/user-section-title';
import { DocumentList } from './document-list';
import { onOwnPage } from './document-options';

/** The documents as a separate page, outside the cashier. */
@Component({
  selector: 'document-verification-page',
  imports: [DocumentList, PageLayout, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="veridoc" />
      <document-list
        [options]="options"
        (profile)="push('PersonalInfoPage')"
        (camera)="push('DocumentVerificationStep2Page', { isAllowed: true })"
      />
    </page-layout>
  `,
})
export class DocumentVerificationPage {
  readonly #globalVars = inject(GlobalVars);
  protected readonly options = onOwnPage;

  /**
   * The profile event passes no parameters and so opens its page with an empty object; the camera
   * event passes isAllowed as true.
   */
  protected push(page: RouteName, params: PageParams = {}): void {
    this.#globalVars.rootScope.gotoPage(page, params, 'push');
  }
}
