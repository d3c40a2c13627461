/*
 * Shows the customer's card and reloads it whenever the page is shown. Without a successful reply,
 * a second request tells a customer without a card from a failed load. The first case shows an
 * empty state with ways to get a card, the second an error above the last known card. The picture
 * takes its balance from the shared user, which `OwnCard` updates, and its other data from the
 * reply kept here.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EMPTY, map, of, switchMap } from 'rxjs';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { ParseMoney } from '../../core/format/parse-money';
import { generateBarcode } from '../../core/barcode';
import { GlobalVars } from '../../core/global-vars';
import { Prompts } from '../../core/prompts';
import { LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import { Texts } from '../../core/texts';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import type { RouteName } from '../../platform/page-name';
import { injectShown } from '../../platform/shown';
import { EmptyState } from '../../ui/empty-state/empty-state';
import { TolvanIcon } from '../../ui/icon/icon';
import type { IconName } from '../../ui/icon/icon-pictures';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { CardOffers } from '../card-offers';
import type { CardBalance } from '../card-operations';
import { CardPicture } from '../card-picture';
import { OwnCard } from '../own-card';

interface CardAction {
  readonly key: TextKey;
  readonly icon: IconName;
  readonly page: RouteName;
  /**
   * Typed as `true` or absent, so an action appears in Mexico unless it is marked.
   */
  readonly notInMexico?: true;
}
const cardActions: readonly CardAction[] = [
  { key: 'GetCardChangePin', icon: 'pin-code', page: 'MyCardPinPage' },
  { key: 'GetCardUnlock', icon: 'unlock', page: 'MyCardUnlockPage' },
  { key: 'GetCardlostcard', icon: 'help', page: 'MyCardRecoverPage', notInMexico: true },
];

/** The customer's card with its balance, its barcode for shops, and links to the actions for it. */
@Component({
  selector: 'my-card-page',
  imports: [
    ExtractDatePipe,
    CardPicture,
    EmptyState,
    PageLayout,
    ParseMoney,
    TolvanIcon,
    TranslatePipe,
    UserSectionTitle,
  ],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="TolvanLinkedCard" />
      @if (isMissing()) {
        <empty-state message="noCard" />
        @if (globalVars.features.CardAssociationAllowed) {
          <div class="buttons">
            <button type="button" class="button" (click)="offers.accessToCheckTolvanCard()">
              {{ 'TolvanCardToCheck' | translate }}
            </button>
            @if (!inMexico) {
              <button type="button" class="button button--main" (click)="open('CardRequestPage')">
                {{ 'GetCardorder' | translate }}
              </button>
            }
          </div>
        }
      } @else {
        <div class="page">
          <card-picture
            [number]="card()?.cardnumber ?? ''"
            [balance]="globalVars.user.tolvanCard.balance | parseMoney: 'any'"
            [date]="card()?.date | extractDate: 'day'"
            [state]="card()?.state"
          />
          @if (failed()) {
            <p class="notice notice--bad" role="alert">{{ 'GetCardAccessActiveKO' | translate }}</p>
          }
          <button
            type="button"
            class="button button--main"
            [disabled]="!card()?.cardnumber"
            (click)="showTolvanCardBarCode(card()!.cardnumber)"
          >
            <tolvan-icon name="scan" />
            {{ 'GetCardCode' | translate }}
          </button>
          <h2>{{ 'GetCardManage' | translate }}</h2>
          <div class="card rows">
            @for (action of actions; track action.page) {
              <button type="button" class="row-button" (click)="open(action.page)">
                <tolvan-icon [name]="action.icon" />
                <span>{{ action.key | translate }}</span>
                <tolvan-icon name="arrow-right" />
              </button>
            }
          </div>
        </div>
      }
    </page-layout>
  `,
  styleUrl: '../card-pages.css',
})
export class MyCardPage {
  readonly #ownCard = inject(OwnCard);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  protected readonly globalVars = inject(GlobalVars);

  protected readonly offers = inject(CardOffers);
  /**
   * Must stay below `globalVars` and above `actions`, because field initializers run in the order
   * of the class and each of these reads the one before.
   */
  protected readonly inMexico = this.globalVars.licenseType === LicenseType.Mexico;
  protected readonly actions = cardActions.filter(({ notInMexico }) => !notInMexico || !this.inMexico);
  /** The last successful reply of the server. */
  protected readonly card = signal<CardBalance | undefined>(undefined);
  /**
   * Set whenever a load gives no card, also when the customer has none. The template then shows
   * the empty state and not the error.
   */
  protected readonly failed = signal(false);
  protected readonly isMissing = signal(false);

  constructor() {
    reportEntries('accessToCheckTolvanCard', { description: 'Acceder Tarjeta Tolvan' });
    // Hiding the page cancels a running load, and showing it starts a new one.
    // `takeUntilDestroyed` comes last, so that it also ends the inner requests.
    injectShown()
      .pipe(
        switchMap((shown) => (shown ? this.#ownCard.load() : EMPTY)),
        switchMap((card) =>
          card ? of({ card }) : this.#ownCard.isMissing().pipe(map((isMissing) => ({ isMissing }))),
        ),
        takeUntilDestroyed(),
      )
      .subscribe(({ card, isMissing = false }: { card?: CardBalance; isMissing?: boolean }) => {
        // A loaded card comes without `isMissing`, which then defaults to false. This removes the
        // empty state after the customer has got a card and returns.
        this.isMissing.set(isMissing);
        this.failed.set(!card);
        // A failed reload keeps the earlier card, so its barcode stays available beside the error.
        // Before the first success there is no card, and the barcode button is disabled, which is
        // why the template may use `card()!`.
        if (card) this.card.set(card);
      });
  }

  /** Shows the barcode that shops scan. */
  protected showTolvanCardBarCode(cardNumber: string): void {
    // The barcode is inserted into the message as markup, so the prompt has to render HTML.
    // Nothing depends on the customer's answer, so the promise is dropped.
    void this.#prompts.confirm({
      messageText: `<div class="barcodePopUp">${generateBarcode(cardNumber, this.#texts.of('barcode'))}</div>`,
      ok: 'Cerrar',
      cssClass: ['alertImg', 'barcode-alert'],
    });
  }

  protected open(page: RouteName): void {
    // Pushes the page. When the customer comes back and this page is shown again, the card is
    // reloaded, which picks up a change such as an unlocked card.
    this.globalVars.rootScope.gotoPage(page, {}, 'push');
  }
}
