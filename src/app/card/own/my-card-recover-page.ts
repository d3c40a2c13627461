/*
 * Offers the ways forward after a card is lost, as a list of sections whose buttons each open
 * another page. Two sections come from the options array, and a third, for replacing the card
 * online, depends on the licence. All the buttons go through open, and nothing is sent to the card
 * operations from here.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import type { RouteName } from '../../platform/page-name';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** The options after a card was lost. */
@Component({
  selector: 'my-card-recover-page',
  imports: [PageLayout, TolvanIcon, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="GetCardlostcard" />
      <div class="page">
        <p [innerHTML]="'GetCardLosttxt' | translate"></p>
        @for (option of options; track option.page) {
          <section class="card form">
            <h2>{{ option.title | translate }}</h2>
            <p>{{ option.text | translate }}</p>
            <button type="button" class="button" (click)="open(option.page)">
              {{ option.button | translate }}
              <tolvan-icon name="arrow-right" />
            </button>
          </section>
        }
        @if (canReplaceOnline) {
          <section class="card form">
            <h2>{{ 'GetCardChangeMake' | translate }}</h2>
            <p>{{ 'v2_GetCardChangeMaketxt' | translate }}</p>
            <button type="button" class="button button--main" (click)="open('MyCardRecover2Page')">
              {{ 'GetCardChangeReplace' | translate }}
            </button>
          </section>
        }
      </div>
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
})
export class MyCardRecoverPage {
  readonly #globalVars = inject(GlobalVars);

  /**
   * Read once when the page is created, and #globalVars must be declared above it because fields
   * are initialized in order. With the Mexico licence this is false, so only the two entries of
   * options remain.
   */
  protected readonly canReplaceOnline = this.#globalVars.licenseType !== LicenseType.Mexico;
  /**
   * The template tracks the sections by page, so two entries must not share one. The const
   * assertion keeps each page as a literal type instead of a plain string, which lets the template
   * pass it to open as a RouteName.
   */
  protected readonly options = [
    {
      title: 'GetCardChangePin',
      text: 'GetCardChangePin01txt',
      button: 'GetCardChangePin',
      page: 'MyCardPinPage',
    },
    {
      title: 'GetCardChangeGet',
      text: 'v2_reempTarj',
      button: 'GetCardChangeGet02',
      page: 'NearestLocalPage',
    },
  ] as const;

  constructor() {
    reportEntries('accessToRecoverCard', { description: 'Acceder Recuperar Tarjeta' });
  }

  /**
   * The parameter type ties the names in the template and in options to known routes. The target
   * page gets no parameters.
   */
  protected open(page: RouteName): void {
    this.#globalVars.rootScope.gotoPage(page, {}, 'push');
  }
}
