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
import { methodNamed, type DepositMethod } from './deposit-methods';
import { documentNumberFault } from './deposit-rules';
import { frameEvent, type DepositStep } from './deposit-steps';
import { Deposits } from './deposits';

/** The customer chooses how to pay, enters an amount and pays. */
@Component({
  selector: 'page-cashier-deposit',
  host: { '[class]': 'cashier.moves()' },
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

  protected readonly methods = signal<readonly DepositMethod[] | undefined>(undefined);
  protected readonly method = signal<DepositMethod | undefined>(undefined);
  protected readonly entry = signal<AmountEntry | undefined>(undefined);
  protected readonly documentNumber = signal('');
  protected readonly next = signal<DepositStep | undefined>(undefined);
  protected readonly asksForDocument = computed(() => this.#deposits.wantsDocument(this.method()));
  readonly #knownDocument = signal('');
  /** What is wrong with it, as the key of a text. */
  protected readonly documentFault = computed(
    () =>
      this.asksForDocument() &&
      documentNumberFault(this.documentNumber(), this.#knownDocument(), this.globalVars.licenseType),
  );
  /** Withdrawals that still wait: they bar the customer from depositing online. */
  readonly #barring = signal<readonly TransactionRow[]>([]);

  constructor() {
    inject(SlotsBonusesService).storeIforiumPromoCookie();
    this.#loadBarring();
    this.#loadMethods();
    effect(() => {
      const wanted = this.cashier.wanted();
      const method = methodNamed(wanted?.name, this.methods() ?? []);
      if (method) untracked(() => this.#showWanted(method, wanted!.opens));
    });
    this.#deposits.knownDocumentNumber().subscribe((known) => {
      this.#knownDocument.set(known);
      this.documentNumber.update((typed) => typed || known);
    });
  }

  #showWanted(method: DepositMethod, opens: boolean): void {
    if (opens) return void this.select(method);
    this.cashier.wanted.set(undefined);
    this.cashier.method.set(method);
  }

  protected async select(method: DepositMethod): Promise<void> {
    // What a link has named may be offered later.
    this.cashier.wanted.set(undefined);
    if (this.busy()) return;
    const isOnline = method.start ?? method.instead === 'paypal';
    if (isOnline && this.#barring().length) return this.#openPending();
    const isFirstClick = !this.method();
    this.method.set(method);
    this.entry.set(this.#deposits.amountFor(method));
    this.next.set(undefined);
    this.cashier.method.set(method);
    this.cashier.go(2);
    this.#tracking.event('AccessPaymentMethod', { id: method.name, data: { isFirstClick } });
  }

  protected readonly throughPaypal: PaypalPayment = {
    confirm: () => this.#confirm(),
    refused: (refusal) => this.#showRefusal(refusal),
    paid: (result) => this.#showPaid(result),
  };

  /** The amount that the customer confirms with his press, if it is one. */
  #confirm(): number | undefined {
    const pressed = this.entry()!.confirm();
    if (!pressed) return undefined;
    if ('fault' in pressed) {
      this.cashier.tell(pressed.fault);
      return undefined;
    }
    const { amount } = pressed;
    this.#deposits.trackPress('DepositClickDeposit', this.method()!, amount);
    return amount;
  }

  protected pay(): void {
    const method = this.method()!;
    // PayPal's button asks by itself, and what an "Ok" on the keypad has taken waits for it.
    if (!method.start || this.documentFault()) return;
    const amount = this.#confirm();
    if (!amount) return;
    const documentNumber = this.documentNumber();
    void this.#deposits.start(
      method,
      { amount, documentNumber },
      {
        accepted: (step) => {
          this.#tracking.event('CashierDeposit', { id: method.track, second: String(amount) });
          return this.#goOn(step, amount);
        },
        refused: (refusal) => this.#showRefusal(refusal),
      },
    );
  }

  #showRefusal(refusal: Refusal): Promise<unknown> {
    return this.#refusals.show(refusal, {
      documents: () => this.cashier.open('documents'),
      profile: () => void this.cashier.leaveFor('PersonalInfoPage'),
    });
  }

  /** The customer has paid with PayPal's button. */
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

  async #goOn(step: DepositStep, amount: number): Promise<void> {
    // The customer may have gone back since.
    if (this.cashier.step() !== 2) return;
    if (step.kind === 'redirect') {
      const payment = { kind: 'deposit', amount, id: step.id } as const;
      if (await this.cashier.leaveForSite(step.url, payment)) this.#startOver();
      return;
    }
    // Browsers may refuse a window that no tap has opened; then the customer opens it himself.
    const { isMobile } = this.globalVars;
    if (step.kind === 'qr' && isMobile && step.url && this.cashier.payInWindow(step.url))
      return this.#startOver();
    if (step.kind === 'frame') {
      this.#tracking.event(frameEvent(step.type));
      const { url: address, id } = step;
      return this.cashier.payAt({ kind: 'deposit', amount, id, address, method: this.method()! });
    }
    this.next.set(step);
    this.cashier.go(3);
  }

  #startOver(): void {
    this.next.set(undefined);
    this.method.set(undefined);
    this.cashier.go(1);
  }

  #loadMethods(): void {
    const { amountDepositsValues } = this.globalVars.features;
    const offered = combineLatest([
      this.#deposits.methods(this.cashier.bankCodes, amountDepositsValues),
      this.cashier.preset,
    ]).pipe(
      map(([methods, amount]) => this.#withPreset(methods, amount)),
      takeUntilDestroyed(),
    );
    offered.subscribe({
      next: (methods) => this.methods.set(methods),
      error: () => this.methods.set([]),
    });
  }

  #withPreset(methods: readonly DepositMethod[], amount?: number): readonly DepositMethod[] {
    const named = methodNamed(this.cashier.named.name, methods);
    return amount ? methods.map((method) => (method === named ? { ...method, amount } : method)) : methods;
  }

  #loadBarring(): void {
    this.#pending.barring().subscribe({ next: (rows) => this.#barring.set(rows), error: noop });
  }

  async #openPending(): Promise<void> {
    const { closed } = await this.globalVars.rootScope.openDialog('CashierPendingPaymentsPage', {
      rows: this.#barring(),
    });
    const left = await closed;
    if (Array.isArray(left)) this.#barring.set(left as TransactionRow[]);
    else this.#loadBarring();
  }
}
