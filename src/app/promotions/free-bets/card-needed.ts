/*
 * Shows a notice, a translated explanation that may contain markup, and two ways forward, and
 * keeps no state of its own. The post output of the card options and the click on the main button
 * both go straight to the injected CardOffers, which does the rest.
 */
import { Component, inject } from '@angular/core';
import { CardOffers } from '../../card/card-offers';
import { NewCardOptions } from '../../card/new-card-options';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';

/** Explains that free bets in shops need a loyalty card, and how to get one. */
@Component({
  selector: 'free-bets-card-needed',
  imports: [NewCardOptions, TolvanIcon, TranslatePipe],
  template: `
    <p class="notice"><tolvan-icon name="warning" /> {{ 'fbneedCard' | translate }}</p>
    <h2>{{ 'fbCardNo' | translate }}</h2>
    <p [innerHTML]="'GetCardordertx00' | translate"></p>
    <new-card-options (post)="offers.checkCanSendTolvanCard()" />
    <p>{{ 'fbCardpromotions' | translate }}</p>
    <button type="button" class="button button--main" (click)="offers.accessToCheckTolvanCard()">
      {{ 'TolvanCardToCheck' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--gap-4);
    }

    p {
      margin: 0;
    }

    .notice {
      display: flex;
      gap: var(--gap-2);
      align-items: center;
    }
  `,
})
export class CardNeeded {
  /**
   * Protected and not #private, because the template calls its methods and cannot reach a #private
   * field.
   */
  protected readonly offers = inject(CardOffers);
}
