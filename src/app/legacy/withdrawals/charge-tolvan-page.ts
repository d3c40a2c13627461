import { Component, inject, signal, viewChild } from '@angular/core';
import { Attempts, type Ends } from '../../cashier/attempts';
import type { Refusal } from '../../cashier/refusal';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import { WaysOut } from '../../cashier/ways-out';
import { CsLocalTolvan } from '../../cashier/widgets/cs-local-tolvan';
import { shopCodeOf, type ShopCode } from '../../cashier/withdrawals/shop-code';
import { withdrawalKinds } from '../../cashier/withdrawals/withdrawal-kinds';
import { Withdrawals, type Filled } from '../../cashier/withdrawals/withdrawals';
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

/** A code with which a shop pays out in cash. */
@Component({
  selector: 'charge-tolvan-page',
  imports: [ChargeForm, CsLocalTolvan, PageLayout, TranslatePipe, UserSectionTitle],
  template: `
    <page-layout narrow>
      <user-section-title header sectionTitle="tCobLoc" />
      @if (code(); as waiting) {
        <cs-local-tolvan
          [code]="waiting.code"
          [withdrawal]="waiting"
          [fixed]="false"
          (openTolvanLocals)="openTolvanLocals()"
          (cancelLocalCode)="btCancelCharge_Click(waiting)"
        />
      } @else if (code() === null) {
        <charge-form class="card" [kind]="kind" (submit)="trackPress()" (confirmed)="charge($event)" />
      }
      @if (wholeCode(); as waiting) {
        <cs-local-tolvan
          [code]="waiting.code"
          [withdrawal]="waiting"
          [fixed]="true"
          (openTolvanLocals)="openTolvanLocals()"
        />
      } @else if (offersWhole()) {
        <section class="card form">
          <p [innerHTML]="'codeForAll' | translate"></p>
          <button
            type="button"
            class="button button--main"
            [attr.aria-busy]="busy()"
            (click)="makeWholeCode()"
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
  readonly #waysOut = new WaysOut();
  readonly #withdrawals = inject(Withdrawals);

  protected readonly kind: ChargeKind = {
    ...withdrawalKinds.LocalWithDrawal,
    trackAmount: 'InsertAmountAutTolvanloCAL',
  };
  /** The code that waits: null when there is none, nothing until that is known. */
  protected readonly code = signal<ShopCode | null | undefined>(undefined);
  /** In Mexico there is one code, for all that the customer can withdraw. */
  protected readonly wholeCode = signal<ShopCode | undefined>(undefined);
  protected readonly offersWhole = signal(false);
  protected readonly busy = inject(Attempts).busy;
  private readonly form = viewChild(ChargeForm);

  constructor() {
    reportEntries('AccessToLocalPayments', { description: 'Acceder a cobros en local' });
    whileShown(() => this.form()?.restart());
    void this.#open();
  }

  protected charge(filled: Filled): void {
    void this.#withdrawals.send(this.kind, filled, {
      sent: () =>
        this.#tracking.event('InsertAmountAutLocal', {
          second: String(filled.amount),
          description: 'Insertar cantidad automatica cobros local',
        }),
      accepted: (result) => this.code.set(shopCodeOf(result)),
      refused: (refusal) => this.#tell(refusal),
      unanswered: () => this.#lookAgain(),
    });
  }

  protected btCancelCharge_Click(waiting: ShopCode): void {
    void this.#withdrawals.cancelShopCode(waiting, {
      sent: () =>
        this.#tracking.event('DeleteLocalPayment', {
          id: waiting.code,
          description: 'Borrar cobro en local cantidad',
        }),
      accepted: () => {
        this.code.set(null);
        return this.#prompts.inform('tInf', 'chargeTolvan02');
      },
      // The shop may have paid it out, or another tab have cancelled it.
      refused: (refusal) => Promise.all([this.#tell(refusal), this.#lookAgain()]),
      unanswered: () => this.#lookAgain(),
    });
  }

  protected openTolvanLocals(): void {
    void this.#waysOut.leaveFor('NearestLocalPage');
  }

  protected trackPress(): void {
    this.#tracking.event('CreateLocalPayment', { description: 'Crear cobro en local tolvan' });
  }

  protected async makeWholeCode(): Promise<void> {
    const ends: Ends<ShopCode> = {
      accepted: (waiting) => this.wholeCode.set(waiting),
      refused: async (refusal) => {
        const hasLeft = await this.#tell(refusal);
        // Without a code there may be nothing else to do here.
        if (!hasLeft && !this.#globalVars.features.CobLocalEnabled) await this.#waysOut.leaveFor('HomePage');
      },
    };
    await this.#withdrawals.makeShopCode(ends, true);
  }

  /** Nobody knows what has become of the wish: there may be a code now, or none any more. */
  async #lookAgain(): Promise<void> {
    const waiting = await this.#withdrawals.lookForShopCode();
    if (waiting !== undefined) this.code.set(waiting);
  }

  async #open(): Promise<void> {
    const { CobLocalEnabled, MexCobLocalEnabled } = this.#globalVars.features;
    if (CobLocalEnabled) {
      await this.#withdrawals.findShopCode({
        accepted: (waiting) => this.code.set(waiting),
        refused: (refusal) => this.#tell(refusal),
      });
      this.code.update((waiting = null) => waiting);
    }
    if (!MexCobLocalEnabled) return;
    // A link must not take all of somebody's money. Without any, there is only an earlier code to see.
    if (await this.#withdrawals.hasMoney()) this.offersWhole.set(true);
    else await this.makeWholeCode();
  }

  #tell(refusal: Refusal): Promise<boolean> {
    const documents = () => void this.#waysOut.leaveFor('DocumentVerificationPage');
    return this.#refusals.show(refusal, { documents });
  }
}
