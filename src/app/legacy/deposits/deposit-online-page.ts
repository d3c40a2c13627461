/*
 * Lets the customer choose a deposit method, enter an amount and carry on with the step that the
 * server answers. Loading the methods may already select the one named in the page's parameters; a
 * selection fills the form, whose validators read the selected method. Submitting starts the
 * deposit, after which a voucher or QR code replaces the form here, while other steps lead to the
 * provider. PayPal takes a separate path through callbacks on the same form. Late answers for a
 * voucher or a deposit are compared with the current selection before they change the page.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { form, FormRoot, validate } from '@angular/forms/signals';
import { catchError, filter, of, switchMap } from 'rxjs';
import { Attempts } from '../../cashier/attempts';
import { CsPaypalButton, type PaypalPayment } from '../../cashier/deposits/cs-paypal-button';
import { CsQrCode } from '../../cashier/deposits/cs-qr-code';
import { CsShopDeposit } from '../../cashier/deposits/cs-shop-deposit';
import { CsTransferDeposit } from '../../cashier/deposits/cs-transfer-deposit';
import { CsVoucher } from '../../cashier/deposits/cs-voucher';
import { findMethod, type DepositMethod } from '../../cashier/deposits/deposit-methods';
import { depositAmountFault, documentNumberFault } from '../../cashier/deposits/deposit-rules';
import type { DepositStep, QrStep, Voucher } from '../../cashier/deposits/deposit-steps';
import { Deposits } from '../../cashier/deposits/deposits';
import { CsPendingList } from '../../cashier/history/cs-pending-list';
import { PendingWithdrawals } from '../../cashier/history/pending-withdrawals';
import { messageText } from '../../cashier/message';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import type { Refusal } from '../../cashier/refusal';
import { PaymentReports } from '../../cashier/results/payment-reports';
import { ReturnedPayments } from '../../cashier/returned-payments';
import { CashierNavigation } from '../../cashier/cashier-navigation';
import { plainAmount } from '../../core/format/money';
import { decodeText } from '../../core/decode-text';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TransactionRow } from '../../core/operations/movements';
import { Texts } from '../../core/texts';
import { Prompts } from '../../core/prompts';
import { reportEntries } from '../../core/tracking/report-entries';
import { payPal, TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { ignoreDoubleClickOnPage } from '../../platform/ignore-clicks';
import { injectPage } from '../../platform/page';
import { injectShown } from '../../platform/shown';
import { SlotsBonusesService } from '../../promotions/slots-bonuses.service';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { showFirstError } from '../../ui/field-error/field-error';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { TextField } from '../../ui/text-field/text-field';
import { AmountField } from '../amount-field';
import { PaymentChoice } from '../payment-choice';
import { depositHelps, type DepositHelp } from './deposit-help';

/** All deposit methods on one page, from which the customer continues to the provider. */
@Component({
  selector: 'deposit-online-page',
  imports: [
    AmountField,
    CsPaypalButton,
    CsPendingList,
    CsQrCode,
    CsShopDeposit,
    CsTransferDeposit,
    CsVoucher,
    FormRoot,
    PageLayout,
    PaymentChoice,
    ClickGuardDirective,
    TextField,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './deposit-online-page.html',
  styleUrl: './deposit-online-page.css',
})
export class DepositOnlinePage {
  readonly #deposits = inject(Deposits);
  readonly #globalVars = inject(GlobalVars);
  readonly #page = injectPage<{ name: string }>();
  readonly #refusals = inject(RefusalDialogs);
  readonly #reports = inject(PaymentReports);
  readonly #texts = inject(Texts);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  protected readonly busy = inject(Attempts).busy;
  protected readonly navigation = new CashierNavigation();
  /**
   * Read by select(), so the view must exist by then: a required query throws before that.
   */
  private readonly layout = viewChild.required(PageLayout);

  /** Pending withdrawals. They are shown instead of the deposit methods. */
  protected readonly pending = signal<readonly TransactionRow[]>([]);
  /**
   * Undefined until the server has answered; an empty list after a failure.
   */
  protected readonly methods = signal<readonly DepositMethod[] | undefined>(undefined);
  protected readonly method = signal<DepositMethod | undefined>(undefined);
  protected readonly inMexico = this.#globalVars.licenseType === LicenseType.Mexico;
  /** Shows the logo of a Mexican partner bank. */
  protected readonly showsBank = this.inMexico && this.#globalVars.features.bancomerEnabled;
  /** Replaces the form after the server has accepted the deposit. */
  protected readonly nextStep = signal<Voucher | QrStep | undefined>(undefined);

  /**
   * Empty until the stored number arrives, and it stays empty if the customer has none.
   */
  readonly #storedDocument = signal('');
  /**
   * Until a stored number is known, a method that requires one asks for it. The result changes by
   * itself when either the method or the stored number does.
   */
  protected readonly needsDocument = computed(
    () => this.#deposits.requiresDocument(this.method()) && !this.#storedDocument(),
  );
  protected readonly order = form(
    signal({ amount: '', documentNumber: '' }),
    (path) => {
      // Reading the method's signal here makes the check run again when another method is
      // selected, as the limits come from the method. Without a method there is no fault.
      validate(path.amount, ({ value }) => {
        const method = this.method();
        const fault =
          method && depositAmountFault(plainAmount(value()), method, this.#globalVars.licenseType);
        return fault && { kind: 'amount', message: messageText(fault, this.#texts) };
      });
      // The fault counts only while a number is needed. Otherwise an empty document field would
      // block the submission for methods that do not ask for it.
      validate(path.documentNumber, ({ value }) => {
        const message = documentNumberFault(value(), '', this.#globalVars.licenseType);
        return this.needsDocument() && message ? { kind: 'document', message } : undefined;
      });
    },
    { submission: { action: () => this.#pay(), onInvalid: showFirstError } },
  );

  constructor() {
    inject(SlotsBonusesService).storeIforiumPromoCookie();
    // Opening this page means that the customer has left the provider's page.
    inject(ReturnedPayments).stopWaiting();
    reportEntries('AccessOnlineDeposits', { second: 'Icon', description: 'Acceder depositos Online' });
    // Injected here because the callbacks below run later, outside the injection context.
    const pendingWithdrawals = inject(PendingWithdrawals);
    // The list is loaded again whenever the page is shown, and switchMap drops a request that is
    // still running. The error is caught inside switchMap: caught outside, the first failure would
    // end the stream and later visits would not reload. A failure counts as no pending
    // withdrawals.
    injectShown()
      .pipe(
        filter(Boolean),
        switchMap(() => pendingWithdrawals.list().pipe(catchError(() => of([])))),
        takeUntilDestroyed(),
      )
      .subscribe((rows) => this.pending.set(rows));
    this.#deposits.knownDocumentNumber().subscribe((stored) => this.#storedDocument.set(stored));
    this.#loadMethods();
  }

  protected select(method: DepositMethod): void {
    // Must be read before the method is set, or it would be false for the first click too.
    const isFirstClick = !this.method();
    this.method.set(method);
    this.nextStep.set(undefined);
    // Clears the touched state and fills in the method's own amount, but keeps a document number
    // that was already typed.
    this.order().reset({
      amount: String(method.amount),
      documentNumber: this.order.documentNumber().value(),
    });
    this.layout().scrollToTop();
    this.#tracking.event('AccessPaymentMethod', { id: method.name, data: { isFirstClick } });
    // The voucher may arrive after a click on another method, so it is shown only if this method
    // is still selected.
    this.#deposits.openVoucher(method).subscribe((voucher) => {
      if (voucher && this.method() === method) this.nextStep.set(voucher);
    });
  }

  /**
   * PayPal's button does not submit the form, so these callbacks take over the check, the tracking
   * and the end of the payment.
   */
  protected readonly paypalPayment: PaypalPayment = {
    confirm: () => {
      // A submission would mark the fields as touched; here it has to be done by hand. An invalid
      // form returns undefined instead of an amount and tracks nothing.
      this.order.amount().markAsTouched();
      return this.order().valid() ? this.#trackSubmit() : undefined;
    },
    refused: (refusal) => this.#showRefusal(refusal),
    // The payment is reported first, so that the report does not wait for the customer to answer
    // the dialog. The page closes after that answer.
    paid: async ({ transactionId: idTransaction = '', amount, isFirstDeposit }) => {
      this.#reports.report({
        ...{ type: 'deposit', track: 'DepositPaymentOK' },
        ...{ idTransaction, amount, isFirstDeposit, paymentMethod: payPal },
      });
      await this.#prompts.confirm({
        header: 'Info',
        messageText: this.#prompts.text('depositOkRefer') + idTransaction,
      });
      await this.#page.close();
    },
  };

  /**
   * A method without a code, or with one that has no entry, gives undefined.
   */
  protected instructionsFor({ code = '' }: DepositMethod): DepositHelp | undefined {
    return depositHelps[code];
  }

  protected showHelp({ name }: DepositMethod, help: DepositHelp): void {
    const options = { backdropDismiss: true };
    void this.#globalVars.rootScope.openDialog('DepositOnlineMoreInfoPage', { name, help }, options);
  }

  /**
   * The amount field has already entered the amount when this runs, so only the click is reported.
   * A method must be selected.
   */
  protected trackQuickAmount({ amount, buttonIndex }: { amount: number; buttonIndex: number }): void {
    this.#deposits.trackClick('DepositClickAmount', this.method()!, amount, { buttonIndex });
  }

  protected trackCancel({ Referencia }: TransactionRow): void {
    const description = 'Cancelacion cobro desde pagina depositos online';
    this.#tracking.event('cancelCobOnlineFromDeposits', { id: Referencia, description });
  }

  #showRefusal(refusal: Refusal): Promise<unknown> {
    return this.#refusals.show(refusal, {
      documents: () => void this.navigation.openPage('DocumentVerificationPage'),
      profile: () => void this.navigation.openPage('PersonalInfoPage'),
    });
  }

  /**
   * Converts with plainAmount like the validator, so the amount that is tracked and sent is the
   * one that was checked. Needs a selected method.
   */
  #trackSubmit(): number {
    const amount = Number(plainAmount(this.order.amount().value()));
    this.#deposits.trackClick('DepositClickDeposit', this.method()!, amount);
    return amount;
  }

  /**
   * The form's action, which runs when the fields are valid. While another attempt is busy it does
   * nothing, so that a second submission does not start a second deposit.
   */
  #pay(): Promise<void> {
    const method = this.method()!;
    // PayPal's own button sends the request.
    if (!method.start || this.busy()) return Promise.resolve();
    const amount = this.#trackSubmit();
    // The stored number wins over a typed one.
    const documentNumber = this.#storedDocument() || this.order.documentNumber().value();
    return this.#deposits.start(
      method,
      { amount, documentNumber },
      {
        accepted: (step) => {
          // Tracked even if the customer has moved on to another method, because the server has
          // accepted the deposit; only the step is then left unopened.
          this.#tracking.event('DepositOnline', { id: method.track, second: String(amount) });
          // The customer may have selected another method in the meantime.
          return this.method() === method ? this.#openStep(step, amount) : undefined;
        },
        refused: (refusal) => this.#showRefusal(refusal),
      },
    );
  }

  /**
   * Carries out an accepted step. Vouchers and QR codes stay on this page; a redirect or a frame
   * hands over to the provider along with the payment's amount and id.
   */
  async #openStep(step: DepositStep, amount: number): Promise<void> {
    if (step.kind !== 'redirect' && step.kind !== 'frame') {
      this.nextStep.set(step);
      return ignoreDoubleClickOnPage();
    }
    const payment = { kind: 'deposit', amount, id: step.id } as const;
    if (step.kind === 'redirect') {
      // The selection is cleared only if the redirect reports success; otherwise the method and
      // the form stay for another try.
      if (await this.navigation.redirectToProvider(step.url, payment)) this.method.set(undefined);
      return;
    }
    // The customer may have left during the request, and the provider's page should not open over
    // another one.
    if (!this.navigation.isShown()) return;
    const { type, url } = step;
    return this.navigation.openPage('DepositOnlineIframe', { type, url, payment });
  }

  #loadMethods(): void {
    const requestedName = decodeText(this.#page.params.name ?? '');
    this.#deposits.methods().subscribe({
      next: (methods) => {
        this.methods.set(methods);
        // A selection that already exists is kept, so the requested name does not replace the
        // customer's choice.
        const requested = this.method() ? undefined : findMethod(requestedName, methods);
        if (requested) this.select(requested);
      },
      // An empty list tells a failure apart from loading, which is undefined.
      error: () => this.methods.set([]),
    });
  }
}
