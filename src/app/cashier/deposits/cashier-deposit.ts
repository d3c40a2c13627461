/*
 * Guides a customer from a list of methods to a payment in three steps: choose, enter an amount,
 * complete. `select` stores the method with its amount entry and opens step 2. From there `pay`
 * sends the order for methods with `start`, while the PayPal button drives its payment through
 * `paypalPayment`; both take the amount from `#confirm` and report refusals through
 * `#showRefusal`. An accepted order goes to `#showNextStep`, which redirects, opens a window or
 * payment page, or shows step 3. The signals `method`, `entry` and `nextStep` hold the progress,
 * so `method` and `entry` must be set before an amount is confirmed.
 */
import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { combineLatest, map, noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TransactionRow } from '../../core/operations/movements';
import type { TransactionResult } from '../../core/operations/transactions';
import { mexico } from '../../core/site-addresses';
import { payPal, TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import type { AmountEntry } from '../amount-entry';
import { Attempts } from '../attempts';
import { Cashier } from '../page/cashier';
import { PendingWithdrawals } from '../history/pending-withdrawals';
import { RefusalDialogs } from '../refusal-dialogs';
import type { Refusal } from '../refusal';
import { depositDone } from '../results/request-info';
import { CsCalculator } from '../widgets/cs-calculator';
import { CsMethodList } from '../widgets/cs-method-list';
import { CsPaypalButton, type PaypalPayment } from './cs-paypal-button';
import { CsQrCode } from './cs-qr-code';
import { CsShopDeposit } from './cs-shop-deposit';
import { CsTransferDeposit } from './cs-transfer-deposit';
import { CsVoucher } from './cs-voucher';
import { findMethod, type DepositMethod } from './deposit-methods';
import { documentNumberFault } from './deposit-rules';
import { frameEvent, type DepositStep } from './deposit-steps';
import { Deposits } from './deposits';

/** The deposit section: list of methods, amount, and the next step of the chosen method. */
@Component({
  selector: 'page-cashier-deposit',
  host: { '[class]': 'cashier.direction()' },
  imports: [
    CsCalculator,
    CsMethodList,
    CsPaypalButton,
    CsQrCode,
    CsShopDeposit,
    CsTransferDeposit,
    CsVoucher,
    ClickGuardDirective,
    TranslatePipe,
  ],
  templateUrl: './cashier-deposit.html',
  styleUrl: '../page/section.css',
})
export class CashierDeposit {
  readonly #deposits = inject(Deposits);
  readonly #pending = inject(PendingWithdrawals);
  readonly #refusals = inject(RefusalDialogs);
  readonly #tracking = inject(TrackingService);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly cashier = inject(Cashier);
  protected readonly busy = inject(Attempts).busy;
  protected readonly inPanama = this.globalVars.licenseType === LicenseType.Panama;
  protected readonly inMexico = this.globalVars.licenseType === LicenseType.Mexico;
  protected readonly site = mexico.website;

  /**
   * Undefined while the list is loading and empty after it failed to load.
   */
  protected readonly methods = signal<readonly DepositMethod[] | undefined>(undefined);
  protected readonly method = signal<DepositMethod | undefined>(undefined);
  protected readonly entry = signal<AmountEntry | undefined>(undefined);
  protected readonly documentNumber = signal('');
  protected readonly nextStep = signal<DepositStep | undefined>(undefined);
  protected readonly requiresDocument = computed(() => this.#deposits.requiresDocument(this.method()));
  /**
   * The document number already on record. It prefills the field and is also passed to
   * `documentNumberFault` along with the typed number.
   */
  readonly #knownDocument = signal('');
  /** The text key of the error in the document number. */
  protected readonly documentFault = computed(
    () =>
      this.requiresDocument() &&
      documentNumberFault(this.documentNumber(), this.#knownDocument(), this.globalVars.licenseType),
  );
  /** Pending withdrawals, which have to be cancelled before an online deposit. */
  readonly #blockingWithdrawals = signal<readonly TransactionRow[]>([]);

  constructor() {
    inject(SlotsBonusesService).storeIforiumPromoCookie();
    this.#loadBlockingWithdrawals();
    this.#loadMethods();
    // Runs again when the list of methods arrives, so a method requested earlier waits in
    // `requestedMethod` until it can be found. The call is untracked because `select` reads
    // `busy`, `method` and the blocking withdrawals, and changes in those must not open the method
    // again.
    effect(() => {
      const requested = this.cashier.requestedMethod();
      const method = findMethod(requested?.name, this.methods() ?? []);
      if (method) untracked(() => this.#showRequestedMethod(method, requested!.opensAmountStep));
    });
    // The reply can arrive after the customer has begun to type, so a typed number is kept and
    // only an empty field is filled.
    this.#deposits.knownDocumentNumber().subscribe((known) => {
      this.#knownDocument.set(known);
      this.documentNumber.update((typed) => typed || known);
    });
  }

  /**
   * Without the amount step, the method is only marked in the cashier and the list stays open.
   * Both paths clear the request, otherwise a later change of the list would apply it again.
   */
  #showRequestedMethod(method: DepositMethod, opensAmountStep: boolean): void {
    if (opensAmountStep) return void this.select(method);
    this.cashier.requestedMethod.set(undefined);
    this.cashier.method.set(method);
  }

  protected async select(method: DepositMethod): Promise<void> {
    // The list of methods may still be loading: without this, the method from a link would be opened later.
    this.cashier.requestedMethod.set(undefined);
    // The request from a link is already cleared here, so one that arrives while another attempt
    // is running is dropped, not postponed.
    if (this.busy()) return;
    // A method with `start` counts as online, and so does PayPal, which has no `start`. Bank
    // transfers and shop codes don't, so pending withdrawals never hold them up.
    const isOnline = method.start ?? method.customFlow === 'paypal';
    if (isOnline && this.#blockingWithdrawals().length) return this.#openPending();
    // Has to be read before `method` is set. It is true again after `#startOver`, which clears the
    // method.
    const isFirstClick = !this.method();
    this.method.set(method);
    this.entry.set(this.#deposits.amountFor(method));
    // Discards the voucher or code of a method chosen before, which would otherwise remain beside
    // the new one.
    this.nextStep.set(undefined);
    this.cashier.method.set(method);
    this.cashier.showStep(2);
    this.#tracking.event('AccessPaymentMethod', { id: method.name, data: { isFirstClick } });
  }

  /**
   * Arrow functions keep `this` bound to the page when the button calls them from PayPal's script.
   */
  protected readonly paypalPayment: PaypalPayment = {
    confirm: () => this.#confirm(),
    refused: (refusal) => this.#showRefusal(refusal),
    paid: (result) => this.#showPaid(result),
  };

  /** Returns the amount if it is valid, and shows the error otherwise. */
  #confirm(): number | undefined {
    // There are three outcomes: nothing to confirm, which ends silently; a fault, which is shown;
    // or an amount. Clicks are tracked only for the last, so a rejected amount leaves no deposit
    // click in the statistics.
    const confirmed = this.entry()!.confirm();
    if (!confirmed) return undefined;
    if ('fault' in confirmed) {
      this.cashier.showFault(confirmed.fault);
      return undefined;
    }
    const { amount } = confirmed;
    this.#deposits.trackClick('DepositClickDeposit', this.method()!, amount);
    return amount;
  }

  protected pay(): void {
    const method = this.method()!;
    // PayPal payments begin with PayPal's own button. For them, "Ok" on the keypad only stores the amount.
    if (!method.start || this.documentFault()) return;
    const amount = this.#confirm();
    // Also stops on an amount of zero, since both undefined and 0 are falsy.
    if (!amount) return;
    const documentNumber = this.documentNumber();
    void this.#deposits.start(
      method,
      { amount, documentNumber },
      {
        accepted: (step) => {
          // Tracked once the server has accepted the order, before the customer has paid.
          // `#showPaid` tracks the completed PayPal payment.
          this.#tracking.event('CashierDeposit', { id: method.track, second: String(amount) });
          return this.#showNextStep(step, amount);
        },
        refused: (refusal) => this.#showRefusal(refusal),
      },
    );
  }

  #showRefusal(refusal: Refusal): Promise<unknown> {
    return this.#refusals.show(refusal, {
      documents: () => this.cashier.open('documents'),
      profile: () => void this.cashier.openPage('PersonalInfoPage'),
    });
  }

  /**
   * A missing transaction id becomes an empty string, so tracking and the result page both get
   * text.
   */
  #showPaid({ transactionId: idTransaction = '', amount, isFirstDeposit }: TransactionResult): Promise<void> {
    this.#tracking.event('DepositPaymentOK', {
      id: idTransaction,
      second: String(payPal),
      description: String(amount),
    });
    return this.cashier.showDone({
      ...depositDone,
      ...{ idTransaction, amount, isFirstDeposit, paymentMethod: payPal },
    });
  }

  /**
   * A redirect or a payment page leaves this section, while vouchers and QR codes are kept in
   * `nextStep` for step 3. The provider's window is tried first for a QR code on a mobile device.
   */
  async #showNextStep(step: DepositStep, amount: number): Promise<void> {
    // The customer may have gone back while the request was in progress.
    if (this.cashier.step() !== 2) return;
    if (step.kind === 'redirect') {
      const payment = { kind: 'deposit', amount, id: step.id } as const;
      // Returns to the list only if the redirect reports success. Otherwise the method and amount
      // stay on screen for another try.
      if (await this.cashier.redirectToProvider(step.url, payment)) this.#startOver();
      return;
    }
    // Browsers may block a window that was not opened by a tap. The next step has a button to open it then.
    const { isMobile } = this.globalVars;
    // The order of the conditions matters: a window is opened only for a QR step on mobile that
    // has an address. Without an address, as with Coinspaid, or when the window doesn't open, the
    // code is shown in step 3.
    if (step.kind === 'qr' && isMobile && step.url && (await this.cashier.openProviderWindow(step.url)))
      return this.#startOver();
    if (step.kind === 'frame') {
      this.#tracking.event(frameEvent(step.type));
      const { url: address, id } = step;
      return this.cashier.showPaymentPage({ kind: 'deposit', amount, id, address, method: this.method()! });
    }
    this.nextStep.set(step);
    this.cashier.showStep(3);
  }

  #startOver(): void {
    this.nextStep.set(undefined);
    this.method.set(undefined);
    this.cashier.showStep(1);
  }

  /**
   * Must run during construction, because `takeUntilDestroyed` without an argument needs the
   * injection context.
   */
  #loadMethods(): void {
    const { amountDepositsValues } = this.globalVars.features;
    // Emits once both the methods and the preset amount are there, and again whenever either
    // changes.
    const offered = combineLatest([
      this.#deposits.methods(this.cashier.bankCodes, amountDepositsValues),
      this.cashier.presetAmount,
    ]).pipe(
      map(([methods, amount]) => this.#withPresetAmount(methods, amount)),
      takeUntilDestroyed(),
    );
    offered.subscribe({
      next: (methods) => this.methods.set(methods),
      error: () => this.methods.set([]),
    });
  }

  /**
   * With a preset amount of 50, the initial method is replaced by a copy whose `amount` is 50, and
   * the others remain the same objects. An amount of 0 or undefined returns the list unchanged.
   */
  #withPresetAmount(methods: readonly DepositMethod[], amount?: number): readonly DepositMethod[] {
    const initialMethod = findMethod(this.cashier.initialMethod.name, methods);
    return amount
      ? methods.map((method) => (method === initialMethod ? { ...method, amount } : method))
      : methods;
  }

  /**
   * If loading fails, the previous rows stay. On the first load that is the empty list, so
   * deposits are not held up.
   */
  #loadBlockingWithdrawals(): void {
    this.#pending
      .blockingDeposits()
      .subscribe({ next: (rows) => this.#blockingWithdrawals.set(rows), error: noop });
  }

  /**
   * The deposit doesn't resume by itself: the customer chooses the method again after closing the
   * dialog. If the dialog returns an array, it replaces the rows, and an empty one lets the next
   * `select` through. With any other result the rows are loaded again.
   */
  async #openPending(): Promise<void> {
    const { closed } = await this.globalVars.rootScope.openDialog('CashierPendingPaymentsPage', {
      rows: this.#blockingWithdrawals(),
    });
    const remaining = await closed;
    if (Array.isArray(remaining)) this.#blockingWithdrawals.set(remaining as TransactionRow[]);
    else this.#loadBlockingWithdrawals();
  }
}
