/*
 * Confirms an order for a card and explains how to use the card. The number comes from the shared
 * user, where the order form stores it before it opens this page, so this page sends no request.
 * Several texts are bound as HTML, so that markup in the translations is rendered. A button leads
 * on to the customer's card.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** Shows the number of the ordered card, which can be used before the card arrives. */
@Component({
  selector: 'card-request-ok-page',
  imports: [PageLayout, TolvanIcon, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="GetCardorder" />
      <div class="page">
        <p class="notice notice--good with-icon">
          <tolvan-icon name="done" /> {{ 'GetCardCreatedOK' | translate }}
        </p>
        <ol class="card">
          <li>
            <span [innerHTML]="'GetCardCreated01' | translate"></span>&ngsp;
            <b class="figures">{{ card.cardNumber }}</b>
            {{ 'GetCardCreated011' | translate }}
          </li>
          <li [innerHTML]="'GetCardCreated02' | translate"></li>
          <li [innerHTML]="'GetCardCreated03' | translate"></li>
        </ol>
        <button type="button" class="button button--main" (click)="openMiTarjeta()">
          {{ 'TolvanLinkedCard' | translate }}
        </button>
        <h2>{{ 'GetCarduse' | translate }}</h2>
        <ol class="card">
          @for (key of uses; track key) {
            <li [innerHTML]="key | translate"></li>
          }
        </ol>
        <p class="notice with-icon">
          <tolvan-icon name="warning" /> <span [innerHTML]="'GetCarduse05' | translate"></span>
        </p>
      </div>
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
  styles: `
    ol {
      display: grid;
      gap: var(--gap-2);
      margin: 0;
      padding: var(--gap-4) var(--gap-4) var(--gap-4) var(--gap-8);
    }

    .with-icon {
      display: flex;
      gap: var(--gap-2);
      align-items: center;
    }
  `,
})
export class CardRequestOkPage {
  readonly #globalVars = inject(GlobalVars);

  /**
   * Keeps a reference to the card object, not a copy of the number. A number that is later
   * assigned to the same object therefore appears when the template is checked again.
   */
  protected readonly card = this.#globalVars.user.tolvanCard;
  protected readonly openMiTarjeta = () => this.#globalVars.rootScope.gotoPage('MyCardPage');
  /**
   * The keys appear in this order as a numbered list. They must be unique, because the loop tracks
   * its items by key. The warning below the list has its own key in the template.
   */
  protected readonly uses: readonly TextKey[] = [
    'GetCarduse01',
    'GetCarduse02',
    'v2_introPin1',
    'GetCarduse04',
  ];
}
