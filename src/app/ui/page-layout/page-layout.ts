import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TolvanNavbar } from '../navbar/tolvan-navbar';

/**
 * The frame of a page: the top bar, whatever the page puts into its header, and its scrolling content.
 *
 *     <page-layout>
 *       <user-section-title header sectionTitle="uPLeng" />
 *       …
 *     </page-layout>
 */
@Component({
  selector: 'page-layout',
  imports: [IonContent, IonHeader, TolvanNavbar],
  template: `
    <ion-header class="ion-no-border">
      <tolvan-navbar />
      <ng-content select="[header]" />
    </ion-header>
    <ion-content>
      <main><ng-content /></main>
    </ion-content>
  `,
  styles: `
    :host {
      display: contents;
    }

    main {
      max-width: var(--content-width);
      margin: 0 auto;
      padding: var(--gap-3);
    }
  `,
})
export class PageLayout {}
