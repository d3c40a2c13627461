import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { Dialogs } from '../../platform/dialogs';
import { injectPage } from '../../platform/page';
import { TolvanIcon } from '../icon/icon';
import { TolvanNavbar } from '../navbar/tolvan-navbar';

/**
 * The frame of a page: the top bar (in a dialog only the way out), whatever the page puts into its header, and
 * its scrolling content.
 *
 *     <page-layout>
 *       <user-section-title header sectionTitle="uPLeng" />
 *       …
 *     </page-layout>
 */
@Component({
  selector: 'page-layout',
  imports: [IonContent, IonHeader, TolvanIcon, TolvanNavbar],
  template: `
    <ion-header class="ion-no-border">
      @if (inDialog) {
        <button type="button" class="icon-button close" aria-label="Cerrar" (click)="page.close()">
          <tolvan-icon name="close" />
        </button>
      } @else {
        <tolvan-navbar />
      }
      <div class="between-columns"><ng-content select="[header]" /></div>
    </ion-header>
    <div class="between-columns body">
      <ion-content>
        <div class="content"><ng-content /></div>
      </ion-content>
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }

    .close {
      display: flex;
      margin-left: auto;
      color: var(--on-frame);
    }

    /* Phones draw their clock and their home bar over the page. */
    ion-header {
      padding-top: var(--ion-safe-area-top);
      background: var(--frame);
    }

    .between-columns {
      margin: 0 var(--beside-right, 0) 0 var(--beside-left, 0);
    }

    .body {
      position: relative;
      flex: 1;
    }

    .content {
      max-width: var(--content-width);
      margin: 0 auto;
      padding: var(--gap-3);
      padding-bottom: calc(var(--gap-3) + var(--below-page, 0px) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class PageLayout {
  protected readonly page = injectPage();
  /** Over another page, which has the top bar already. */
  protected readonly inDialog = inject(Dialogs).pages().includes(this.page);
  private readonly content = viewChild.required(IonContent);

  scrollToTop(): void {
    void this.content().scrollToTop();
  }
}
