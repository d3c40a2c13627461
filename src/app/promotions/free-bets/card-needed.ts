import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardOffers } from '../../card/card-offers';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { TolvanIcon } from '../../ui/icon/icon';

/** The free bets of the shops are for customers with a loyalty card: here is how to get one. */
@Component({
  selector: 'free-bets-card-needed',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <p class="notice"><tolvan-icon name="warning" /> {{ 'fbneedCard' | translate }}</p>
    <h2>{{ 'fbCardNo' | translate }}</h2>
    <p [innerHTML]="'GetCardordertx00' | translate"></p>
    <div class="card rows">
      <button type="button" class="row-button" (click)="gotoNearLocal()">
        <span class="badge">1</span>
        <span class="way">
          <b>{{ 'GetCardordertx01' | translate }}</b>
          <small>{{ 'GetCardordertx011' | translate }}</small>
        </span>
        <tolvan-icon name="arrow-right" />
      </button>
      @if (isPosted) {
        <button type="button" class="row-button" (click)="offers.checkCanSendTolvanCard()">
          <span class="badge">2</span>
          <span class="way">
            <b>{{ 'GetCardordertx02' | translate }}</b>
            <small>{{ 'GetCardordertx022' | translate }}</small>
          </span>
          <tolvan-icon name="arrow-right" />
        </button>
      }
    </div>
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

    .row-button {
      gap: var(--gap-3);
      padding: var(--gap-3);
    }

    .way {
      display: grid;
      flex: 1;
    }

    small {
      color: var(--text-soft);
      font-size: var(--text-small);
    }
  `,
})
export class CardNeeded {
  readonly #globalVars = inject(GlobalVars);
  protected readonly offers = inject(CardOffers);

  protected readonly isPosted = [LicenseType.Nacional, LicenseType.Madrid].includes(
    this.#globalVars.licenseType,
  );

  protected gotoNearLocal(): void {
    this.#globalVars.rootScope.gotoPage('NearestLocalPage', {}, 'push');
  }
}
