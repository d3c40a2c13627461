import { inject, Injectable, signal } from '@angular/core';
import { shareReplay, Subject } from 'rxjs';
import { decodeText } from '../../core/decode-text';
import { GlobalVars } from '../../core/global-vars';
import { Prompts } from '../../core/prompts';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { BalancesService } from '../../core/balances.service';
import { Dialogs, replacedByPage } from '../../platform/dialogs';
import { ignoreDoubleClickOnPage } from '../../platform/ignore-clicks';
import { injectPage } from '../../platform/page';
import { Deposits } from '../deposits/deposits';
import { messageText, type Message } from '../message';
import type { PaymentMethod } from '../payment-method';
import type { PaymentResult } from '../payment-result';
import { infoOf, type RequestInfo } from '../results/request-info';
import type { StartedPayment } from '../returned-payments';
import { CashierNavigation } from '../cashier-navigation';

export const sections = ['deposit', 'withdrawals', 'history', 'documents'] as const;
export type CashierSection = (typeof sections)[number];

/** Finds a section by its name or by that of its former page, such as "CashierWithdrawalsPage". */
const sectionNamed = (name = ''): CashierSection =>
  sections.find((section) => name.toLowerCase().includes(section)) ?? 'deposit';

interface Params {
  readonly section?: string;
  readonly name?: string;
  readonly dmt?: string;
  readonly amount?: string;
}

/** The deposit method in the parameters of the cashier. */
interface RequestedMethod {
  readonly name: string;
  /** Opens the amount step at once. Otherwise only the header shows the method, above the list of all methods. */
  readonly opensAmountStep: boolean;
}

/** Links open a method only with `dmt`, not with `name`, since opening a method can create a payment code. */
const methodFromParams = ({ name, dmt }: Params, isLinked = true): RequestedMethod => ({
  name: decodeText(dmt ?? name ?? ''),
  opensAmountStep: dmt !== undefined || !isLinked,
});

interface OpenPayment extends StartedPayment {
  readonly address: string;
  readonly method: PaymentMethod;
}

/** 1: list of methods, 2: amount, 3: another form or the result. */
export type Step = 1 | 2 | 3;

/** The state and navigation of one open cashier page, shared by its sections. */
@Injectable()
export class Cashier extends CashierNavigation {
  readonly #globalVars = inject(GlobalVars);
  readonly #balances = inject(BalancesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #page = injectPage<Params>();

  /** The method that the cashier was opened with. */
  readonly initialMethod = methodFromParams(this.#page.params, this.#page.isLinked);
  /** The initial method or that of a later link, until it has been shown. */
  readonly requestedMethod = signal<RequestedMethod | undefined>(this.initialMethod);
  /** Loaded once for all visits of the deposit section. */
  readonly bankCodes = inject(Deposits).bankCodes().pipe(shareReplay(1));
  /** The amount for the initial method, if the parameters contain one. */
  readonly presetAmount = inject(Deposits)
    .presetAmount(Number(this.#page.params.amount))
    .pipe(shareReplay(1));
  readonly section = signal<CashierSection>(sectionNamed(this.#page.params.section));
  readonly step = signal<Step>(1);
  #previousStep: Step = 1;
  /** The direction of the last change of step: the CSS class for its animation. */
  readonly direction = signal<'on' | 'back' | undefined>(undefined);
  /** The method in the header. */
  readonly method = signal<PaymentMethod | undefined>(undefined);
  /** The payment whose provider page is open. The page stays loaded, hidden, while another section is shown. */
  readonly payment = signal<OpenPayment | undefined>(undefined);
  /** Emits when the customer has closed the dialog with a payment's result. */
  readonly resultClosed = new Subject<void>();

  constructor() {
    super();
    // Loaded in advance: a customer who doesn't see the result, because the connection is lost, might pay again.
    inject(Dialogs).preload(
      import('../results/cashier-request-info-ok'),
      import('../results/cashier-request-info-ko'),
    );
  }

  /** Applies new parameters while the cashier is open. */
  openFromParams(params: Params): void {
    // An open payment is more important than another method.
    if (!this.payment()) this.requestedMethod.set(methodFromParams(params));
    this.open(sectionNamed(params.section));
  }

  /** Opens a section at its first step, or the deposit section at the open payment. */
  open(section: CashierSection): void {
    this.section.set(section);
    const payment = section === 'deposit' ? this.payment() : undefined;
    if (payment) this.showPaymentPage(payment, 1);
    else this.showStep(1);
  }

  showPaymentPage(payment: OpenPayment, previousStep?: Step): void {
    this.showStep(3, previousStep);
    this.method.set(payment.method);
    this.payment.set(payment);
  }

  /** Handles the first result that the provider's page reports. */
  onPaymentResult(result: PaymentResult): void {
    if (result.kind !== 'deposit' || !this.payment()) return;
    this.payment.set(undefined);
    if (this.section() === 'deposit') this.showStep(1);
    const info = infoOf(result);
    void (result.success ? this.showDone(info) : this.showFailed(info));
  }

  /** `previousStep` is the step that "back" opens. */
  showStep(step: Step, previousStep: Step = step === 3 ? 2 : 1): void {
    this.#previousStep = previousStep;
    if (step === 1) this.method.set(undefined);
    if (this.section() === 'deposit') this.payment.set(undefined);
    if (step > this.step()) ignoreDoubleClickOnPage();
    if (step !== this.step()) this.direction.set(step > this.step() ? 'on' : 'back');
    this.step.set(step);
  }

  /** Opens the previous step, or the home page from the first step. */
  back(): void {
    if (this.step() > 1) this.showStep(this.#previousStep);
    else void this.openPage('HomePage');
  }

  /** Shows the error in an amount or a wallet address. */
  showFault(fault: Message): void {
    const header = this.#prompts.text('Attention');
    void this.#prompts.informOnce({ headerText: header, messageText: messageText(fault, this.#texts) });
  }

  /**
   * Shows that a payment has succeeded. When the customer closes the dialog, opens the home page, unless they have
   * opened another section or page. Resolves when the dialog is open.
   */
  async showDone(info: RequestInfo): Promise<void> {
    const isSameSection = this.section() === (info.type === 'deposit' ? 'deposit' : 'withdrawals');
    this.#balances.refreshAfterPayment();
    const { closed } = await this.#globalVars.rootScope.openDialog(
      'CashierRequestInfoPageOk',
      { info },
      { backdropDismiss: true },
    );
    void closed.then((result) => {
      this.resultClosed.next();
      if (result !== replacedByPage && isSameSection && this.isShown()) void this.openPage('HomePage');
    });
  }

  /** Shows that a payment has failed. Resolves when the dialog is open. */
  async showFailed(info: RequestInfo): Promise<void> {
    const { closed } = await this.#globalVars.rootScope.openDialog(
      'CashierRequestInfoPageKo',
      { info },
      { backdropDismiss: true },
    );
    void closed.then((wantsDocuments) => {
      this.resultClosed.next();
      if (wantsDocuments === true) this.openDocuments(info.error);
    });
  }

  /** Opens the documents section, since the customer's identity is not verified yet. */
  openDocuments(reason = ''): void {
    this.#tracking.event('NotDocumentationVerifiedOnCharge', { id: reason });
    if (this.isShown()) this.open('documents');
    else this.#globalVars.rootScope.openModalOrPage('CashierPage', { section: 'documents' });
  }
}
