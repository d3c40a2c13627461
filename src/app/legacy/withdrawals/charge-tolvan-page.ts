/*
 * Creates, shows and cancels codes for cash withdrawals in shops. Two parts work side by side: a
 * code for an amount that the customer chooses, and in Mexico a code for the whole amount, each
 * behind its own feature flag. The state of the first decides between nothing, the form and the
 * code view. Requests run through Withdrawals, and when a request gets no answer the page asks the
 * server for the current code instead of assuming an outcome.
 */
import { Component, inject, signal, viewChild } from '@angular/core';
import { Attempts, type AttemptHandlers } from '../../cashier/attempts';
import type { Refusal } from '../../cashier/refusal';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import { CashierNavigation } from '../../cashier/cashier-navigation';
import { CsLocalTolvan } from '../../cashier/widgets/cs-local-tolvan';
import { shopCodeOf, type ShopCode } from '../../cashier/withdrawals/shop-code';
import { withdrawalKinds } from '../../cashier/withdrawals/withdrawal-kinds';
import { Withdrawals, type FilledOrder } from '../../cashier/withdrawals/withdrawals';
import { GlobalVars } from '../../core/global-vars';
import { Prompts } from '../../core/prompts';
import { reportEntries } from '../../core/tracking/report-entries';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { whileShown } from '../../platform/shown';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { ChargeForm } from './charge-form';
import type { ChargeKind } from './charge-tiles';

/** Withdrawals in shops: creates a code for which a shop pays out cash. */
@Component({
  selector: 'charge-tolvan-page',
  imports: [ChargeForm, CsLocalTolvan, PageLayout, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobLoc" />
      @if (code(); as shopCode) {
        <cs-local-tolvan
          [code]="shopCode.code"
          [withdrawal]="shopCode"
          [fixed]="false"
          (openTolvanLocals)="openTolvanLocals()"
          (cancelLocalCode)="btCancelCharge_Click(shopCode)"
        />
      } @else if (code() === null) {
        <charge-form class="card" [kind]="kind" (submit)="trackSubmit()" (confirmed)="charge($event)" />
      }
      @if (fullCode(); as shopCode) {
        <cs-local-tolvan
          [code]="shopCode.code"
          [withdrawal]="shopCode"
          [fixed]="true"
          (openTolvanLocals)="openTolvanLocals()"
        />
      } @else if (offersFullCode()) {
        <section class="card form">
          <p [innerHTML]="'codeForAll' | translate"></p>
          <button
            type="button"
            class="button button--main"
            [attr.aria-busy]="busy()"
            (click)="createFullCode()"
          >
            {{ 'tCont' | translate }}
          </button>
        </section>
      }
    </page-layout>
  `,
  styles: `
    charge-form {
      display: block;
    }

    p {
      margin: 0;
    }

    .card,
    cs-local-tolvan {
      margin-bottom: var(--gap-3);
    }
  `,
})
export class ChargeTolvanPage {
  readonly #globalVars = inject(GlobalVars);
  readonly #refusals = inject(RefusalDialogs);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #navigation = new CashierNavigation();
  readonly #withdrawals = inject(Withdrawals);

  protected readonly kind: ChargeKind = {
    ...withdrawalKinds.LocalWithDrawal,
    trackAmount: 'InsertAmountAutTolvanloCAL',
  };
  /** The code that has not been paid out yet; null if there is none, undefined until loaded. */
  protected readonly code = signal<ShopCode | null | undefined>(undefined);
  /** In Mexico there is one code for the whole amount that the customer can withdraw. */
  protected readonly fullCode = signal<ShopCode | undefined>(undefined);
  /**
   * Offers the button for the full code. The template checks the code itself first, so this need
   * not be reset once a code exists.
   */
  protected readonly offersFullCode = signal(false);
  /**
   * Shared with the form, which reads the same state, so a running attempt marks both buttons as
   * busy.
   */
  protected readonly busy = inject(Attempts).busy;
  /**
   * Exists only while there is known to be no open code, so it is missing during loading and while
   * a code is shown.
   */
  private readonly form = viewChild(ChargeForm);

  constructor() {
    reportEntries('AccessToLocalPayments', { description: 'Acceder a cobros en local' });
    whileShown(() => this.form()?.reset());
    // Not awaited, since a constructor can't wait. The template copes with the undefined code
    // until the lookup ends.
    void this.#open();
  }

  protected charge(filled: FilledOrder): void {
    void this.#withdrawals.send(this.kind, filled, {
      sent: () =>
        this.#tracking.event('InsertAmountAutLocal', {
          second: String(filled.amount),
          description: 'Insertar cantidad automatica cobros local',
        }),
      // Setting the code replaces the form with the code view, so the customer can't send the same
      // form again.
      accepted: (result) => this.code.set(shopCodeOf(result)),
      refused: (refusal) => this.#showRefusal(refusal),
      // The code may have been created although the reply was lost, so the server is asked before
      // the form can be used again.
      unanswered: () => this.#reloadCode(),
    });
  }

  protected btCancelCharge_Click(shopCode: ShopCode): void {
    void this.#withdrawals.cancelShopCode(shopCode, {
      sent: () =>
        this.#tracking.event('DeleteLocalPayment', {
          id: shopCode.code,
          description: 'Borrar cobro en local cantidad',
        }),
      accepted: () => {
        // Null brings the form back at once, behind the message that confirms the cancellation.
        this.code.set(null);
        return this.#prompts.inform('tInf', 'chargeTolvan02');
      },
      // The shop may have paid the code out, or another tab may have cancelled it.
      refused: (refusal) => Promise.all([this.#showRefusal(refusal), this.#reloadCode()]),
      // It is unknown whether the code still exists, and the reload decides between the code view
      // and the form.
      unanswered: () => this.#reloadCode(),
    });
  }

  protected openTolvanLocals(): void {
    void this.#navigation.openPage('NearestLocalPage');
  }

  /**
   * Bound to the native submit event that bubbles up from the inner form. It therefore also counts
   * submits that fail validation, unlike the event sent with the request.
   */
  protected trackSubmit(): void {
    this.#tracking.event('CreateLocalPayment', { description: 'Crear cobro en local tolvan' });
  }

  /**
   * Called by the button, or directly on opening if the customer has no money to withdraw.
   */
  protected async createFullCode(): Promise<void> {
    const handlers: AttemptHandlers<ShopCode> = {
      accepted: (shopCode) => this.fullCode.set(shopCode),
      refused: async (refusal) => {
        // Waits until the refusal has been dealt with. The result tells whether the customer has
        // already gone to another page, in which case going to the home page as well would
        // override that choice.
        const hasLeft = await this.#showRefusal(refusal);
        // If withdrawals of a chosen amount are disabled, the page is empty without a code.
        if (!hasLeft && !this.#globalVars.features.CobLocalEnabled)
          await this.#navigation.openPage('HomePage');
      },
    };
    await this.#withdrawals.createShopCode(handlers, true);
  }

  /** Reloads the code after a request without a reply, which may have created or cancelled it. */
  async #reloadCode(): Promise<void> {
    const shopCode = await this.#withdrawals.loadShopCode();
    // Undefined means that the lookup gave no answer, and the page stays as it is. Null is an
    // answer: there is no code, so the form appears.
    if (shopCode !== undefined) this.code.set(shopCode);
  }

  /**
   * The two parts load one after the other: the code for a chosen amount is settled before the
   * full code is looked at.
   */
  async #open(): Promise<void> {
    const { CobLocalEnabled, MexCobLocalEnabled } = this.#globalVars.features;
    if (CobLocalEnabled) {
      await this.#withdrawals.findShopCode({
        accepted: (shopCode) => this.code.set(shopCode),
        refused: (refusal) => this.#showRefusal(refusal),
      });
      // If the lookup was refused or set nothing, the code is still undefined and becomes null, so
      // that the form appears instead of an empty page. The default applies to undefined alone, so
      // a code that was found stays. With the feature disabled this step is skipped and the form
      // remains hidden.
      this.code.update((shopCode = null) => shopCode);
    }
    if (!MexCobLocalEnabled) return;
    // Opening a link must not withdraw the whole balance, so that the customer has to click first. Without money the
    // request only returns an earlier code.
    if (await this.#withdrawals.hasMoney()) this.offersFullCode.set(true);
    else await this.createFullCode();
  }

  /**
   * Passes on whether the customer has left the page through the dialog, which the creation of the
   * full code relies on.
   */
  #showRefusal(refusal: Refusal): Promise<boolean> {
    const documents = () => void this.#navigation.openPage('DocumentVerificationPage');
    return this.#refusals.show(refusal, { documents });
  }
}
