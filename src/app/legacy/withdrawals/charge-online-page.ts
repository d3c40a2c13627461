/*
 * Lets the customer pick a withdrawal method, fill in its form and see the outcome. The tiles
 * appear after two server replies, on bank access and on PayPal, and the chosen tile comes from a
 * click or else from the page parameters or a cookie. A filled form goes to Withdrawals, whose
 * callbacks lead to a result, a refusal or the history. Since a reply can arrive after the
 * customer has left, the handlers ask the navigation whether the page is still shown before they
 * open another one.
 */
import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import type { Refusal } from '../../cashier/refusal';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import { PaymentReports } from '../../cashier/results/payment-reports';
import { withdrawalDone } from '../../cashier/results/request-info';
import type { StartedPayment } from '../../cashier/returned-payments';
import { CashierNavigation } from '../../cashier/cashier-navigation';
import { CsTpagaInfo } from '../../cashier/withdrawals/cs-tpaga-info';
import { Withdrawals, type FilledOrder } from '../../cashier/withdrawals/withdrawals';
import { CookieNames, CookiesService } from '../../core/cookies.service';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import type { ProviderCharge } from '../../core/operations/withdrawals';
import { Texts } from '../../core/texts';
import { reportEntries } from '../../core/tracking/report-entries';
import { Prompts } from '../../core/prompts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { PaymentChoice } from '../payment-choice';
import { ChargeForm } from './charge-form';
import { chargeTiles, ChargeType, type ChargeTile } from './charge-tiles';

/** All withdrawal methods on one page, each with a tile and a form. */
@Component({
  selector: 'charge-online-page',
  imports: [ChargeForm, CsTpagaInfo, PageLayout, PaymentChoice, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobOnl" />
      @if (isPayPalMissing()) {
        <p class="notice notice--bad">{{ 'noPaymentPaypal' | translate }}</p>
      }
      <payment-choice
        title="Changechargemethod"
        [payments]="tiles()"
        [chosen]="tile()"
        (choose)="btChargeType($event)"
      >
        <!-- The loop creates a new form for each selected tile. -->
        @for (chosen of [tile()]; track chosen) {
          @if (chosen) {
            <charge-form [kind]="chosen" (confirmed)="send(chosen, $event)">
              @switch (chosen.number) {
                @case (types.HalCash) {
                  <button type="button" class="text-button" (click)="openMoreInfoHalcash()">
                    <span [innerHTML]="'v2_infoHalCash' | translate"></span>
                  </button>
                }
                @case (types.BankTransferMX) {
                  <p [innerHTML]="'infoCobTransMx' | translate"></p>
                }
                @case (types.Tpaga) {
                  <cs-tpaga-info />
                }
              }
            </charge-form>
          }
        }
      </payment-choice>
    </page-layout>
  `,
  styles: `
    p {
      margin: 0;
    }

    .notice {
      margin-bottom: var(--gap-3);
    }
  `,
})
export class ChargeOnlinePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #money = inject(ParseMoney);
  readonly #refusals = inject(RefusalDialogs);
  readonly #reports = inject(PaymentReports);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #navigation = new CashierNavigation();
  readonly #withdrawals = inject(Withdrawals);
  readonly #requestedTile = requestedTile();

  protected readonly types = ChargeType;
  /** Why the customer can't withdraw to banks. Undefined until loaded, empty if it is possible. */
  readonly #refusedByBanks = toSignal(this.#withdrawals.bankRefusal().pipe(map((reason) => reason ?? '')));
  /**
   * Undefined until the server has replied, like the bank refusal above.
   */
  readonly #hasPayPal = toSignal(this.#withdrawals.isPayPalAllowed());
  /**
   * Set by a click on a tile, and from then on it takes precedence over the tile that the page was
   * opened for.
   */
  readonly #selectedTile = signal<ChargeTile | undefined>(undefined);

  /**
   * Stays undefined until both replies are there. Otherwise PayPal could be reported as missing,
   * or a requested bank tile as closed, just because a reply was late.
   */
  protected readonly tiles = computed(() => {
    const hasPayPal = this.#hasPayPal();
    if (this.#refusedByBanks() === undefined || hasPayPal === undefined) return undefined;
    return chargeTiles(this.#globalVars, hasPayPal);
  });
  /** The tile that the customer has selected, or the one that the page was opened for. */
  protected readonly tile = computed(
    () =>
      this.#selectedTile() ??
      this.tiles()?.find((tile) => tile.number === this.#requestedTile && this.#canOpen(tile)),
  );
  /** The page was opened for PayPal, but the customer can't withdraw to PayPal. */
  protected readonly isPayPalMissing = computed(
    () => this.#requestedTile === ChargeType.Paypal && !!this.tiles() && !this.tile(),
  );
  private readonly layout = viewChild.required(PageLayout);
  /**
   * Undefined while no tile is chosen, since the form exists only for a chosen tile.
   */
  private readonly form = viewChild(ChargeForm);

  constructor() {
    // Set before the tiles are loaded, so it holds the requested number even if that method turns
    // out not to be available. It is 0 if none was requested.
    this.#reports.chosenTile.set(this.#requestedTile);
    reportEntries('AccessToOnlinePayments', { second: 'Icon', description: 'Acceder cobros online' });
    effect(() => {
      // Both undefined (still loading) and an empty string (no refusal) are skipped. The dialog
      // opens untracked, so that signals read while opening it can't run this effect again.
      if (this.#refusedByBanks()) untracked(() => void this.#showBankRefusal());
    });
  }

  /** Selects a tile. */
  protected btChargeType(tile: ChargeTile): void {
    // A bank tile that can't be opened leaves the earlier selection and its form in place.
    if (!this.#canOpen(tile)) return void this.#showBankRefusal();
    this.#selectedTile.set(tile);
    this.#reports.chosenTile.set(tile.number);
    this.layout().scrollToTop();
  }

  protected send(tile: ChargeTile, filled: FilledOrder): void {
    void this.#withdrawals.send(tile, filled, {
      sent: () => {
        // Some methods, such as Skrill and Neteller, have no event for a sent request.
        const event = tile.trackSent?.(filled.amount);
        if (event) this.#tracking.event(event.name, event);
      },
      accepted: (result) => this.#showResult(tile, filled.amount, result),
      // A refusal at the 'check' stage comes before the withdrawal request and gets its own
      // messages. Later refusals are tracked and may ask the customer for an action.
      refused: (refusal, stage) =>
        stage === 'check' ? this.#showCheck(tile, refusal) : this.#showRefusal(tile, refusal),
      // The history shows whether the withdrawal exists. With the form still filled in, the customer might send it
      // twice.
      unanswered: (stage) => stage === 'request' && this.#navigation.isShown() && this.#showHistory(),
    });
  }

  protected openMoreInfoHalcash(): void {
    void this.#globalVars.rootScope.openDialog('ChargeOnlineMoreInfoPage');
  }

  #canOpen({ requiresBankAccess }: ChargeTile): boolean {
    // While the bank reply is still missing the value is undefined and not empty, so tiles that
    // need bank access stay closed until it arrives.
    return !requiresBankAccess || this.#refusedByBanks() === '';
  }

  /** Shows the result, in a dialog if the customer has opened another page. Resolves when the result is shown. */
  async #showResult(tile: ChargeTile, requestedAmount: number, result: ProviderCharge): Promise<void> {
    const { url, transactionId: idTransiction } = result;
    const { isShown } = this.#navigation;
    // The provider's own page has to finish this withdrawal. If the customer has left, nothing is
    // opened, and no success is shown because the withdrawal is not complete yet.
    if (tile.byProvider === 'page') {
      const payment: StartedPayment = { kind: 'withdrawal', amount: requestedAmount, id: idTransiction };
      return isShown() ? this.#navigation.openPage('DepositOnlineIframe', { url, payment }) : undefined;
    }
    // The first amount that is neither missing nor zero wins. For 'clabe' with a net amount of 950
    // and an amount of 1000 the page shows 950; for other forms it shows 1000. The requested
    // amount comes last, since for 'clabe' it is only the hidden default of the form.
    const amount = (tile.form === 'clabe' && result.netAmount) || result.amount || requestedAmount;
    // A function, so that the question whether the page is shown is asked when the result is due.
    // For Tpaga that is after a dialog, during which the customer may have left.
    const showDone = async () => {
      if (isShown()) return this.#navigation.finishAndOpen('ChargePaymentOkPage', { amount, idTransiction });
      const info = { ...withdrawalDone, idTransaction: idTransiction, amount };
      await this.#globalVars.rootScope.openDialog('CashierRequestInfoPageOk', { info });
    };
    switch (tile.number) {
      case ChargeType.Paypal:
        // An explicit empty string clears the amount, while a call without an argument would
        // restore the default. The form may be gone if the customer has left the page.
        this.form()?.reset('');
        await this.#prompts.confirm({
          header: 'TRANSACCIÓN SOLICITADA',
          message:
            'Tras la revisión, tu solicitud de cobros mediante PayPal será procesada en un plazo máximo de 12h.',
        });
        // PayPal ends with the dialog and opens no result page, because the request still awaits
        // processing.
        return;
      case ChargeType.Tpaga: {
        const texts = (['withdrawalrequest', 'enterapp', 'writeus'] as const).map(
          (key) => `<p>${this.#texts.of(key)}</p>`,
        );
        await this.#prompts.confirm({
          headerText: 'Tpaga',
          messageText: texts.join(''),
          ok: 'tAccept',
        });
        // Waits for the dialog to close, so the instructions are not covered by the result page.
        return showDone();
      }
      default:
        return showDone();
    }
  }

  /** Shows why the server's check has failed. No withdrawal has been sent. */
  #showCheck(tile: ChargeTile, { code, text, netAmount }: Refusal): Promise<void> {
    // Code 177 gets a composed message for Mexican bank transfers; all other failed checks show
    // the text of the refusal.
    if (tile.number !== ChargeType.BankTransferMX || code !== 177) return this.#showFailed(text);
    const min = this.#globalVars.features.MinBankAccountCharge;
    // Both amounts go through the same formatting. With a net amount of 80 and a minimum of 100,
    // the message is the first text, 80, the second text and 100, joined without added spaces.
    const [available, needed] = [netAmount, min].map((amount) => this.#money.transform(amount, 'any'));
    return this.#showFailed(
      this.#texts.of('notransferMx01') + available + this.#texts.of('notransferMx02') + needed,
    );
  }

  #showRefusal(tile: ChargeTile, refusal: Refusal): Promise<unknown> {
    const { code = '', text, action } = refusal;
    // Refusals of methods that a provider handles are not reported with this event.
    if (!tile.byProvider)
      this.#tracking.event('TransactionActionResultError', { id: text, second: String(code) });
    const needsTerms = [ChargeType.BankTransfer, ChargeType.Tpaga].includes(tile.number);
    // Without an action there is nothing to offer but the error. Terms count as an action for bank
    // transfers and Tpaga only: the same refusal for Skrill opens the failure page, while for
    // Tpaga it goes on to the refusal dialog.
    if (!action || (action === 'terms' && !needsTerms)) return this.#showFailed(text);
    if (action === 'documents' && (tile.byProvider || tile.isPayPal))
      this.#tracking.event('NotDocumentationVerifiedOnCharge', { id: text });
    return this.#refusals.show(refusal, {
      documents: () => void this.#navigation.openPage('DocumentVerificationPage'),
    });
  }

  /**
   * If the customer is already on another page, a dialog shows the error there instead of
   * navigating away from it.
   */
  async #showFailed(error: string): Promise<void> {
    if (this.#navigation.isShown()) await this.#navigation.openPage('ChargePaymentKoPage', { error });
    else await this.#refusals.show({ text: error });
  }

  #showHistory(): Promise<void> {
    return this.#navigation.finishAndOpen('CashierPage', { section: 'history' });
  }

  #showBankRefusal(): Promise<unknown> {
    // The dialog has one fixed text and does not show the reason that the server gave.
    return this.#prompts.inform('Attention', 'errorTransBank');
  }
}

/**
 * The number of the tile to open at first: from the parameters of the page or from a cookie. Call it while the page is
 * being created.
 */
function requestedTile(): number {
  const { optionselected } = injectPage<{ optionselected: ChargeTile | string | number }>().params;
  // Other pages may pass a whole tile, while links carry a number or its text form.
  const tileNumber = typeof optionselected === 'object' ? optionselected.number : optionselected;
  const stored = inject(CookiesService).getCookie(CookieNames.DefaultChargeOption);
  // The parameter wins over the cookie: '9' with a stored '2' gives 9, and no parameter gives 2.
  // If neither can be read as a number the result is 0, which matches no method, so no tile opens
  // by itself.
  return parseInt(String(tileNumber || stored), 10) || 0;
}
