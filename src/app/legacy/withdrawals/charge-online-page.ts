import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import type { Refusal } from '../../cashier/refusal';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import { PaymentReports } from '../../cashier/results/payment-reports';
import { withdrawalDone } from '../../cashier/results/request-info';
import type { StartedPayment } from '../../cashier/returned-payments';
import { WaysOut } from '../../cashier/ways-out';
import { CsTpagaInfo } from '../../cashier/withdrawals/cs-tpaga-info';
import { Withdrawals, type Filled } from '../../cashier/withdrawals/withdrawals';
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

/** All ways to withdraw on one page: a tile for each, with its form. */
@Component({
  selector: 'charge-online-page',
  imports: [ChargeForm, CsTpagaInfo, PageLayout, PaymentChoice, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobOnl" />
      @if (lacksPayPal()) {
        <p class="notice notice--bad">{{ 'noPaymentPaypal' | translate }}</p>
      }
      <payment-choice
        title="Changechargemethod"
        [payments]="tiles()"
        [chosen]="tile()"
        (choose)="btChargeType($event)"
      >
        <!-- Each tile begins with an empty form. -->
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
  readonly #waysOut = new WaysOut();
  readonly #withdrawals = inject(Withdrawals);
  readonly #wanted = wantedTile();

  protected readonly types = ChargeType;
  /** Nothing until it is known, as with PayPal; empty when banks are open to him. */
  readonly #refusedByBanks = toSignal(this.#withdrawals.refusedByBanks().pipe(map((reason) => reason ?? '')));
  readonly #paysPayPal = toSignal(this.#withdrawals.paysPayPal());
  readonly #chosen = signal<ChargeTile | undefined>(undefined);

  protected readonly tiles = computed(() => {
    const paysPayPal = this.#paysPayPal();
    if (this.#refusedByBanks() === undefined || paysPayPal === undefined) return undefined;
    return chargeTiles(this.#globalVars, paysPayPal);
  });
  /** The customer's choice, or what he has come for. */
  protected readonly tile = computed(
    () => this.#chosen() ?? this.tiles()?.find((tile) => tile.number === this.#wanted && this.#canOpen(tile)),
  );
  /** He has come for PayPal, which does not pay out to him. */
  protected readonly lacksPayPal = computed(
    () => this.#wanted === ChargeType.Paypal && !!this.tiles() && !this.tile(),
  );
  private readonly layout = viewChild.required(PageLayout);
  private readonly form = viewChild(ChargeForm);

  constructor() {
    this.#reports.chosenTile.set(this.#wanted);
    reportEntries('AccessToOnlinePayments', { second: 'Icon', description: 'Acceder cobros online' });
    effect(() => {
      if (this.#refusedByBanks()) untracked(() => void this.#tellBanksRefused());
    });
  }

  /** Opens a tile. */
  protected btChargeType(tile: ChargeTile): void {
    if (!this.#canOpen(tile)) return void this.#tellBanksRefused();
    this.#chosen.set(tile);
    this.#reports.chosenTile.set(tile.number);
    this.layout().scrollToTop();
  }

  protected send(tile: ChargeTile, filled: Filled): void {
    void this.#withdrawals.send(tile, filled, {
      sent: () => {
        const event = tile.trackSent?.(filled.amount);
        if (event) this.#tracking.event(event.name, event);
      },
      accepted: (result) => this.#showResult(tile, filled.amount, result),
      refused: (refusal, stage) =>
        stage === 'check' ? this.#showCheck(tile, refusal) : this.#showRefusal(tile, refusal),
      // The history tells what has become of it; the filled form would only send it again.
      unanswered: (stage) => stage === 'request' && this.#waysOut.isShown() && this.#showHistory(),
    });
  }

  protected openMoreInfoHalcash(): void {
    void this.#globalVars.rootScope.openDialog('ChargeOnlineMoreInfoPage');
  }

  #canOpen({ asBank }: ChargeTile): boolean {
    return !asBank || this.#refusedByBanks() === '';
  }

  /** What follows is there when this ends. Whoever has gone elsewhere reads it there. */
  async #showResult(tile: ChargeTile, entered: number, result: ProviderCharge): Promise<void> {
    const { url, transactionId: idTransiction } = result;
    const { isShown } = this.#waysOut;
    if (tile.byProvider === 'page') {
      const payment: StartedPayment = { kind: 'withdrawal', amount: entered, id: idTransiction };
      return isShown() ? this.#waysOut.leaveFor('DepositOnlineIframe', { url, payment }) : undefined;
    }
    const amount = (tile.form === 'clabe' && result.netAmount) || result.amount || entered;
    const showDone = async () => {
      if (isShown()) return this.#waysOut.leaveForGood('ChargePaymentOkPage', { amount, idTransiction });
      const info = { ...withdrawalDone, idTransaction: idTransiction, amount };
      await this.#globalVars.rootScope.openDialog('CashierRequestInfoPageOk', { info });
    };
    switch (tile.number) {
      case ChargeType.Paypal:
        this.form()?.restart('');
        await this.#prompts.confirm({
          header: 'TRANSACCIÓN SOLICITADA',
          message:
            'Tras la revisión, tu solicitud de cobros mediante PayPal será procesada en un plazo máximo de 12h.',
        });
        return;
      case ChargeType.Tpaga: {
        const texts = (['withdrawalrequest', 'enterapp', 'writeus'] as const).map(
          (key) => `<p>${this.#texts.of(key)}</p>`,
        );
        await this.#prompts.confirm({
          header: 'Tpaga',
          message: texts.join(''),
          ok: 'tAccept',
        });
        return showDone();
      }
      default:
        return showDone();
    }
  }

  /** The server has refused before anything was sent. */
  #showCheck(tile: ChargeTile, { code, text, netAmount }: Refusal): Promise<void> {
    if (tile.number !== ChargeType.BankTransferMX || code !== 177) return this.#showFailed(text);
    const least = this.#globalVars.features.MinBankAccountCharge;
    const [available, needed] = [netAmount, least].map((amount) => this.#money.transform(amount, 'any'));
    return this.#showFailed(
      this.#texts.of('notransferMx01') + available + this.#texts.of('notransferMx02') + needed,
    );
  }

  #showRefusal(tile: ChargeTile, refusal: Refusal): Promise<unknown> {
    const { code = '', text, road } = refusal;
    if (!tile.byProvider)
      this.#tracking.event('TransactionActionResultError', { id: text, second: String(code) });
    const wantsTerms = [ChargeType.BankTransfer, ChargeType.Tpaga].includes(tile.number);
    if (!road || (road === 'terms' && !wantsTerms)) return this.#showFailed(text);
    if (road === 'documents' && (tile.byProvider || tile.isPayPal))
      this.#tracking.event('NotDocumentationVerifiedOnCharge', { id: text });
    return this.#refusals.show(refusal, {
      documents: () => void this.#waysOut.leaveFor('DocumentVerificationPage'),
    });
  }

  async #showFailed(error: string): Promise<void> {
    if (this.#waysOut.isShown()) await this.#waysOut.leaveFor('ChargePaymentKoPage', { error });
    else await this.#refusals.show({ text: error });
  }

  #showHistory(): Promise<void> {
    return this.#waysOut.leaveForGood('CashierPage', { section: 'history' });
  }

  #tellBanksRefused(): Promise<unknown> {
    return this.#prompts.inform('Attention', 'errorTransBank');
  }
}

/** The number of the tile that the page being built begins with: that of a link, of a failure page or of a cookie. */
function wantedTile(): number {
  const { optionselected } = injectPage<{ optionselected: ChargeTile | string | number }>().params;
  const told = typeof optionselected === 'object' ? optionselected.number : optionselected;
  const kept = inject(CookiesService).getCookie(CookieNames.DefaultChargeOption);
  return parseInt(String(told || kept), 10) || 0;
}
