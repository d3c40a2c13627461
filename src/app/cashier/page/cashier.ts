import { inject, Injectable, signal } from '@angular/core';
import { shareReplay, Subject } from 'rxjs';
import { decodeText } from '../../core/decode-text';
import { GlobalVars } from '../../core/global-vars';
import { Prompts } from '../../core/prompts';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { BalancesService } from '../../core/balances.service';
import { Dialogs, replacedByPage } from '../../platform/dialogs';
import { injectPage } from '../../platform/page';
import { Deposits } from '../deposits/deposits';
import { messageText, type Message } from '../message';
import type { PaymentMethod } from '../payment-method';
import type { PaymentResult } from '../payment-result';
import { infoOf, type RequestInfo } from '../results/request-info';
import type { StartedPayment } from '../returned-payments';
import { WaysOut } from '../ways-out';

export const sections = ['deposit', 'withdrawals', 'history', 'documents'] as const;
export type CashierSection = (typeof sections)[number];

/** Some callers name a section by the page that it once was, such as "CashierWithdrawalsPage". */
const sectionNamed = (name = ''): CashierSection =>
  sections.find((section) => name.toLowerCase().includes(section)) ?? 'deposit';

interface Params {
  readonly section?: string;
  readonly name?: string;
  readonly dmt?: string;
  readonly amount?: string;
}

/** A deposit method that whoever opened the cashier has named. */
interface WantedMethod {
  readonly name: string;
  /** Its amount comes at once. Otherwise the header names it, and the customer still chooses from the list. */
  readonly opens: boolean;
}

/** Links open a method with `dmt`; with `name` they only name it, since opening one can create a code to pay with. */
const wantedBy = ({ name, dmt }: Params, isLinked = true): WantedMethod => ({
  name: decodeText(dmt ?? name ?? ''),
  opens: dmt !== undefined || !isLinked,
});

interface OpenPayment extends StartedPayment {
  readonly address: string;
  readonly method: PaymentMethod;
}

/** 1 lists the methods, 2 takes the amount, 3 shows what came of it or a further form. */
export type Step = 1 | 2 | 3;

/** Where the customer is in one open cashier, and the ways out of it. Its sections share it. */
@Injectable()
export class Cashier extends WaysOut {
  readonly #globalVars = inject(GlobalVars);
  readonly #balances = inject(BalancesService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #page = injectPage<Params>();

  /** Whoever opened the cashier wants this deposit method. */
  readonly named = wantedBy(this.#page.params, this.#page.isLinked);
  /** The same, or what a later link wants, until it is shown. */
  readonly wanted = signal<WantedMethod | undefined>(this.named);
  /** Asked for once, however often the deposits are shown. */
  readonly bankCodes = inject(Deposits).bankCodes().pipe(shareReplay(1));
  /** The amount for the named method, where the customer comes with one. */
  readonly preset = inject(Deposits).preset(Number(this.#page.params.amount)).pipe(shareReplay(1));
  readonly section = signal<CashierSection>(sectionNamed(this.#page.params.section));
  readonly step = signal<Step>(1);
  #before: Step = 1;
  /** Which way the customer has just gone. */
  readonly moves = signal<'on' | 'back' | undefined>(undefined);
  /** The method that the header names. */
  readonly method = signal<PaymentMethod | undefined>(undefined);
  /** The provider's page where the customer pays. It tells how that went, also while he looks at another section. */
  readonly payment = signal<OpenPayment | undefined>(undefined);
  /** The customer has closed the message that tells how a payment went. */
  readonly resultClosed = new Subject<void>();

  constructor() {
    super();
    // Whoever could not be told that his money has moved would move it again.
    inject(Dialogs).preload(
      import('../results/cashier-request-info-ok'),
      import('../results/cashier-request-info-ko'),
    );
  }

  /** Shows what a link or another page asks for while the cashier is open. */
  showWanted(params: Params): void {
    // Whoever is paying finds his payment.
    if (!this.payment()) this.wanted.set(wantedBy(params));
    this.open(sectionNamed(params.section));
  }

  /** Opens a section at its beginning, or where the customer still pays. */
  open(section: CashierSection): void {
    this.section.set(section);
    const payment = section === 'deposit' ? this.payment() : undefined;
    if (payment) this.payAt(payment, 1);
    else this.go(1);
  }

  payAt(payment: OpenPayment, before?: Step): void {
    this.go(3, before);
    this.method.set(payment.method);
    this.payment.set(payment);
  }

  /** What the provider's page tells, once. */
  hear(result: PaymentResult): void {
    if (result.kind !== 'deposit' || !this.payment()) return;
    this.payment.set(undefined);
    if (this.section() === 'deposit') this.go(1);
    const info = infoOf(result);
    void (result.success ? this.showDone(info) : this.showFailed(info));
  }

  /** `before` is where a step back leads. */
  go(step: Step, before: Step = step === 3 ? 2 : 1): void {
    this.#before = before;
    if (step === 1) this.method.set(undefined);
    if (this.section() === 'deposit') this.payment.set(undefined);
    if (step !== this.step()) this.moves.set(step > this.step() ? 'on' : 'back');
    this.step.set(step);
  }

  /** A step back; from the first one, home. */
  back(): void {
    if (this.step() > 1) this.go(this.#before);
    else void this.leaveFor('HomePage');
  }

  /** Tells what is wrong with an amount. */
  tell(fault: Message): void {
    const header = this.#prompts.text('Attention');
    void this.#prompts.informOnce({ header, message: messageText(fault, this.#texts) });
  }

  /**
   * Tells that money has moved, and goes home from where it did, unless the customer is elsewhere by then. Ends when he
   * reads it.
   */
  async showDone(info: RequestInfo): Promise<void> {
    const isThere = this.section() === (info.type === 'deposit' ? 'deposit' : 'withdrawals');
    this.#balances.followPayment();
    const { closed } = await this.#globalVars.rootScope.openDialog(
      'CashierRequestInfoPageOk',
      { info },
      { backdropDismiss: true },
    );
    void closed.then((result) => {
      this.resultClosed.next();
      if (result !== replacedByPage && isThere && this.isShown()) void this.leaveFor('HomePage');
    });
  }

  /** Tells that no money has moved. Ends when the customer reads it. */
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

  /** The customer has yet to prove who he is. */
  openDocuments(reason = ''): void {
    this.#tracking.event('NotDocumentationVerifiedOnCharge', { id: reason });
    if (this.isShown()) this.open('documents');
    else this.#globalVars.rootScope.openModalOrPage('CashierPage', { section: 'documents' });
  }
}
