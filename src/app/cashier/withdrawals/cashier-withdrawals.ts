import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { form, validate } from '@angular/forms/signals';
import { noop } from 'rxjs';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { background } from '../../core/http/server-request';
import { getUserData, type PersonalData } from '../../core/operations/profile';
import type { TransactionResult } from '../../core/operations/transactions';
import { Prompts } from '../../core/prompts';
import { Texts } from '../../core/texts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import type { AmountEntry } from '../amount-entry';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TextField } from '../../ui/text-field/text-field';
import { Attempts } from '../attempts';
import { Cashier } from '../page/cashier';
import type { Refusal } from '../refusal';
import { RefusalDialogs } from '../refusal-dialogs';
import { withdrawalDone, withdrawalFailed } from '../results/request-info';
import { CsCalculator } from '../widgets/cs-calculator';
import { CsLocalTolvan } from '../widgets/cs-local-tolvan';
import { CsMethodList } from '../widgets/cs-method-list';
import { CsBankTransferForm } from './cs-bank-transfer-form';
import { CsHalcashForm } from './cs-halcash-form';
import type { TransferValue } from './cs-transfer-fields';
import { CsTpagaInfo } from './cs-tpaga-info';
import { shopCodeOf, type ShopCode } from './shop-code';
import type { WithdrawalOrder } from './withdrawal-kinds';
import type { WithdrawalMethod } from './withdrawal-methods';
import { Withdrawals } from './withdrawals';

/** The least number of characters that the address of a wallet has. */
const shortestWallet = 34;

/** The customer chooses how to be paid out, enters an amount and tells where the money goes. */
@Component({
  selector: 'page-cashier-withdrawals',
  host: { '[class]': 'cashier.moves()' },
  imports: [
    CsBankTransferForm,
    CsCalculator,
    CsHalcashForm,
    CsLocalTolvan,
    CsMethodList,
    CsTpagaInfo,
    ParseMoney,
    ClickGuardDirective,
    TextField,
    TranslatePipe,
  ],
  templateUrl: './cashier-withdrawals.html',
  styleUrl: '../page/section.css',
})
export class CashierWithdrawalsPage {
  readonly #withdrawals = inject(Withdrawals);
  readonly #refusals = inject(RefusalDialogs);
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #globalVars = inject(GlobalVars);
  readonly #life = inject(DestroyRef);
  protected readonly cashier = inject(Cashier);
  protected readonly busy = inject(Attempts).busy;

  protected readonly methods = signal<readonly WithdrawalMethod[] | undefined>(undefined);
  protected readonly method = signal<WithdrawalMethod | undefined>(undefined);
  protected readonly entry = signal<AmountEntry | undefined>(undefined);
  /** What the customer has confirmed before he fills in the form. */
  protected readonly amount = signal(0);
  /** The address to which a provider of digital currencies pays. */
  protected readonly wallet = form(signal(''), (path) =>
    validate(path, ({ value }) =>
      value().trim().length < shortestWallet ? { kind: 'wallet', message: 'walletAddress' } : undefined,
    ),
  );
  protected readonly customer = signal<PersonalData | undefined>(undefined);
  protected readonly shopCode = signal<ShopCode | undefined>(undefined);
  /** Why this customer can't withdraw to a bank. */
  #banksRefused = this.#texts.of('errorTransBank');

  constructor() {
    this.#tracking.event('AccessToCashierWithdrawal', {
      second: 'Icon',
      description: 'Acceder cobros online',
    });
    this.#withdrawals
      .methods()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ({ methods, banksRefused }) => {
          this.methods.set(methods);
          if (!banksRefused) return;
          this.#banksRefused = banksRefused;
          this.#tellBanksRefused();
        },
        error: () => this.methods.set([]),
      });
  }

  protected selectOption(method: WithdrawalMethod): void {
    if (this.busy()) return;
    this.method.set(method);
    this.entry.set(this.#withdrawals.amountFor(method));
    this.shopCode.set(undefined);
    if (method.begins === 'shopCode') return this.#findShopCode(method);
    if (!method.enabled) return this.#tellBanksRefused();
    this.#tracking.event(method.track, { id: method.className, second: String(method.amount) });
    this.amount.set(method.amount);
    if (method.form) this.#loadCustomer();
    this.#goOn(method, method.begins === 'form' ? 3 : 2);
  }

  /** The customer has confirmed the amount. */
  protected checkStepWithdrawal(): void {
    const entry = this.entry()!;
    entry.whenCurrent(entry.shown(), () => {
      if (!this.#life.destroyed && entry === this.entry() && this.cashier.step() === 2) this.#confirm(entry);
    });
  }

  #confirm(entry: AmountEntry): void {
    const { form: next, toWallet } = this.method()!;
    const pressed = entry.confirm();
    if (!pressed) return;
    if ('fault' in pressed) return this.cashier.tell(pressed.fault);
    if (toWallet && this.wallet().invalid()) return this.cashier.tell({ key: 'walletAddress' });
    this.amount.set(pressed.amount);
    if (next) this.cashier.go(3);
    else this.send(toWallet ? { account: this.wallet().value() } : {});
  }

  protected emitTransferWithdrawal({ name, account, swiftbic, type }: TransferValue): void {
    this.send({ incumbent: name, account, details: swiftbic, typeaccount: type });
  }

  protected send(filled: Partial<WithdrawalOrder>): void {
    const method = this.method()!;
    void this.#withdrawals.send(
      method,
      { ...filled, amount: this.amount() },
      {
        accepted: (result) => {
          this.#tracking.event('CashierWithdrawalOk', {
            id: method.className,
            second: String(result.amount),
          });
          return this.#showResult(method, result);
        },
        refused: (refusal, stage) => {
          if (stage === 'request')
            this.#tracking.event('TransactionActionResultError', {
              id: refusal.text,
              second: String(refusal.code ?? ''),
            });
          return this.#showRefusal(method, refusal, stage);
        },
        unanswered: (stage) => stage === 'request' && this.cashier.open('history'),
      },
    );
  }

  protected cancelLocalCode(waiting: ShopCode): void {
    const lookAgain = async () => {
      if ((await this.#withdrawals.lookForShopCode()) === null) this.#forgetCode(waiting);
    };
    void this.#withdrawals.cancelShopCode(waiting, {
      accepted: () => {
        this.#tracking.event('CashierDeleteLocalWithdrawal', {
          id: waiting.code,
          description: 'Borrar cobro en local cantidad',
        });
        this.#forgetCode(waiting);
        return this.#prompts.inform('tInf', 'chargeTolvan02');
      },
      // The shop may have paid it out, or another tab have cancelled it.
      refused: (refusal) => Promise.all([this.#refusals.show(refusal), lookAgain()]),
      unanswered: lookAgain,
    });
  }

  #forgetCode(gone: ShopCode): void {
    if (this.#life.destroyed || this.shopCode() !== gone) return;
    this.shopCode.set(undefined);
    this.cashier.go(2);
  }

  protected openMoreInfoHalcash(): void {
    void this.#globalVars.rootScope.openDialog('CashierHalcashInfoPage');
  }

  /** A code that still waits at a shop comes before a new one. */
  #findShopCode(method: WithdrawalMethod): void {
    void this.#withdrawals.openShopCode({
      accepted: (waiting) => (waiting ? this.#showCode(method, waiting) : this.#goOn(method, 2)),
      refused: (refusal) => this.#ask(refusal),
    });
  }

  #showResult(method: WithdrawalMethod, result: TransactionResult): unknown {
    if (method.begins === 'shopCode') return this.#showCode(method, shopCodeOf(result)!);
    const { transactionId: idTransaction, amount } = result;
    return this.cashier.showDone({ ...withdrawalDone, ...this.#ofProvider(method), idTransaction, amount });
  }

  /** Tpaga pays into an application, where the customer has to look. */
  #ofProvider({ className }: WithdrawalMethod) {
    if (className !== 'TPagaWithDrawal') return {};
    const texts = (['withdrawalrequest', 'enterapp', 'writeus'] as const).map((key) => this.#texts.of(key));
    const title = 'Tpaga';
    return { title, subtitle: texts.join(' '), paymentStatus: 'OK' };
  }

  #showRefusal(method: WithdrawalMethod, refusal: Refusal, stage: 'check' | 'request'): unknown {
    const { code, text, road } = refusal;
    if (stage === 'request' && code === 174) return this.cashier.openDocuments(text);
    const isAsked = stage === 'request' ? road : method.begins === 'shopCode';
    return isAsked ? this.#ask(refusal) : this.cashier.showFailed({ ...withdrawalFailed, error: text });
  }

  #ask(refusal: Refusal): Promise<boolean> {
    return this.#refusals.show(refusal, {
      documents: () => this.cashier.openDocuments(refusal.text),
    });
  }

  #showCode(method: WithdrawalMethod, waiting: ShopCode): void {
    this.#tracking.event(method.track, {
      id: method.className,
      second: String(waiting.amount),
      description: 'Acceder a cobros en local',
    });
    this.shopCode.set(waiting);
    this.#goOn(method, 3);
  }

  /** The customer may have left the section since he has chosen the method; what he finds here later is the same. */
  #goOn(method: WithdrawalMethod, step: 2 | 3): void {
    if (this.#life.destroyed || this.method() !== method) return;
    this.cashier.method.set(method);
    this.cashier.go(step, 1);
  }

  #loadCustomer(): void {
    if (this.customer()) return;
    this.#users.send(background(getUserData)).subscribe({
      next: (data) => this.customer.set(data ?? undefined),
      error: noop,
    });
  }

  #tellBanksRefused(): void {
    void this.#prompts.informOnce({
      header: 'Attention',
      message: this.#banksRefused,
    });
  }
}
