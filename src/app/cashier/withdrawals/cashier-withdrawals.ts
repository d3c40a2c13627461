/*
 * Leads the customer through a withdrawal: choosing a method prepares its amount entry, a
 * confirmed amount opens the account form or is sent at once, and the answer becomes a result, a
 * refusal or a move to the history. Methods that start with a shop code look for a waiting code
 * first and show it in place of the amount step. `selectOption` sets the method and amount that
 * the later steps read, so it has to run before them. Callbacks that open or close a step first
 * check that the customer is still here with the same choice.
 */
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

/** The minimum length of a wallet address. */
const minWalletLength = 34;

/** The withdrawal section: list of methods, amount, and the form for the account. */
@Component({
  selector: 'page-cashier-withdrawals',
  host: { '[class]': 'cashier.direction()' },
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
  readonly #destroyRef = inject(DestroyRef);
  protected readonly cashier = inject(Cashier);
  /**
   * While this is true, `selectOption` ignores clicks, so the method can't be exchanged under a
   * running request.
   */
  protected readonly busy = inject(Attempts).busy;

  /**
   * Undefined until the server answers. A failed request sets an empty list, so that the two
   * states stay distinct.
   */
  protected readonly methods = signal<readonly WithdrawalMethod[] | undefined>(undefined);
  /**
   * Also identifies the customer's choice: `#showStep` compares this object with the one its
   * request began with.
   */
  protected readonly method = signal<WithdrawalMethod | undefined>(undefined);
  protected readonly entry = signal<AmountEntry | undefined>(undefined);
  /** The amount that the customer has confirmed in step 2. */
  protected readonly amount = signal(0);
  /** The address of the customer's cryptocurrency wallet. */
  protected readonly wallet = form(signal(''), (path) =>
    validate(path, ({ value }) =>
      value().trim().length < minWalletLength ? { kind: 'wallet', message: 'walletAddress' } : undefined,
    ),
  );
  /**
   * Stays undefined if loading fails, and the next choice of a method with a form then tries
   * again.
   */
  protected readonly customer = signal<PersonalData | undefined>(undefined);
  protected readonly shopCode = signal<ShopCode | undefined>(undefined);
  /** The reason why this customer can't withdraw to a bank. */
  #bankRefusal = this.#texts.of('errorTransBank');

  constructor() {
    this.#tracking.event('AccessToCashierWithdrawal', {
      second: 'Icon',
      description: 'Acceder cobros online',
    });
    // `takeUntilDestroyed()` without an argument needs an injection context, which is why the
    // subscription is made in the constructor.
    this.#withdrawals
      .methods()
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: ({ methods, bankRefusal }) => {
          this.methods.set(methods);
          if (!bankRefusal) return;
          // Kept for later: a click on a disabled method shows this text again instead of the
          // default one.
          this.#bankRefusal = bankRefusal;
          this.#showBankRefusal();
        },
        error: () => this.methods.set([]),
      });
  }

  protected selectOption(method: WithdrawalMethod): void {
    if (this.busy()) return;
    this.method.set(method);
    // Each choice replaces the entry, even when the same method is chosen again.
    // `checkStepWithdrawal` relies on this to recognise an outdated callback.
    this.entry.set(this.#withdrawals.amountFor(method));
    this.shopCode.set(undefined);
    // Leaves before the step is opened, because the step depends on the answer: 3 if a code is
    // waiting, 2 if not.
    if (method.firstStep === 'shopCode') return this.#findShopCode(method);
    if (!method.enabled) return this.#showBankRefusal();
    this.#tracking.event(method.track, { id: method.className, second: String(method.amount) });
    // A method that opens at its form skips `#confirm`, so this is the amount that `send` uses.
    // For the others, `#confirm` overwrites it.
    this.amount.set(method.amount);
    if (method.form) this.#loadCustomer();
    this.#showStep(method, method.firstStep === 'form' ? 3 : 2);
  }

  /** Handles a click on the main button of the amount step, or "Ok" on the keypad. */
  protected checkStepWithdrawal(): void {
    const entry = this.entry()!;
    // When the callback runs, the customer may have left the section, chosen another method or
    // changed step. Without the check, an old entry could be confirmed for the new method.
    entry.afterUpdate(entry.shownText(), () => {
      if (!this.#destroyRef.destroyed && entry === this.entry() && this.cashier.step() === 2)
        this.#confirm(entry);
    });
  }

  /**
   * Stops at the first obstacle: no result from the entry, a fault in the amount, then an invalid
   * wallet. The amount is stored only after these, so step 3 and `send` get one that has passed. A
   * method without a form has no step 3 and is sent from here.
   */
  #confirm(entry: AmountEntry): void {
    const { form: next, toWallet } = this.method()!;
    const confirmed = entry.confirm();
    if (!confirmed) return;
    if ('fault' in confirmed) return this.cashier.showFault(confirmed.fault);
    if (toWallet && this.wallet().invalid()) return this.cashier.showFault({ key: 'walletAddress' });
    this.amount.set(confirmed.amount);
    if (next) this.cashier.showStep(3);
    else this.send(toWallet ? { account: this.wallet().value() } : {});
  }

  /**
   * Translates the form's names into the order's: the holder goes out as `incumbent`, and the
   * SWIFT/BIC or bank code as `details`.
   */
  protected emitTransferWithdrawal({ name, account, swiftbic, type }: TransferValue): void {
    this.send({ incumbent: name, account, details: swiftbic, typeaccount: type });
  }

  protected send(filled: Partial<WithdrawalOrder>): void {
    // Held in a constant so that the callbacks below report on the method that was sent, whatever
    // is selected by then.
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
        // When the request itself gets no answer, its outcome is unknown, so the history opens,
        // where the customer can look. An unanswered check leaves the page as it is.
        unanswered: (stage) => stage === 'request' && this.cashier.open('history'),
      },
    );
  }

  protected cancelLocalCode(waiting: ShopCode): void {
    // Asks the server for the current code after a refusal or a missing answer. Only null closes
    // the code on screen; any other result leaves it there.
    const reloadCode = async () => {
      if ((await this.#withdrawals.loadShopCode()) === null) this.#closeCode(waiting);
    };
    void this.#withdrawals.cancelShopCode(waiting, {
      accepted: () => {
        this.#tracking.event('CashierDeleteLocalWithdrawal', {
          id: waiting.code,
          description: 'Borrar cobro en local cantidad',
        });
        this.#closeCode(waiting);
        return this.#prompts.inform('tInf', 'chargeTolvan02');
      },
      // The shop may have paid the code already, or another tab may have cancelled it.
      refused: (refusal) => Promise.all([this.#refusals.show(refusal), reloadCode()]),
      unanswered: reloadCode,
    });
  }

  /**
   * Compares by identity, so a late answer about one code can't close another that has been shown
   * since.
   */
  #closeCode(gone: ShopCode): void {
    if (this.#destroyRef.destroyed || this.shopCode() !== gone) return;
    this.shopCode.set(undefined);
    this.cashier.showStep(2);
  }

  protected openMoreInfoHalcash(): void {
    void this.#globalVars.rootScope.openDialog('CashierHalcashInfoPage');
  }

  /** Shows an unused code, if there is one, before the customer can create another. */
  #findShopCode(method: WithdrawalMethod): void {
    void this.#withdrawals.openShopCode({
      accepted: (waiting) => (waiting ? this.#showCode(method, waiting) : this.#showStep(method, 2)),
      refused: (refusal) => this.#showRefusalDialog(refusal),
    });
  }

  /**
   * For a shop method the result is the new code, shown in step 3; the `!` relies on an accepted
   * result containing one. For the others, the provider's texts are spread after `withdrawalDone`
   * and so override its defaults.
   */
  #showResult(method: WithdrawalMethod, result: TransactionResult): unknown {
    if (method.firstStep === 'shopCode') return this.#showCode(method, shopCodeOf(result)!);
    const { transactionId: idTransaction, amount } = result;
    return this.cashier.showDone({
      ...withdrawalDone,
      ...this.#providerTexts(method),
      idTransaction,
      amount,
    });
  }

  /** Tpaga pays to its own application: the result tells the customer to check there. */
  #providerTexts({ className }: WithdrawalMethod) {
    if (className !== 'TPagaWithDrawal') return {};
    const texts = (['withdrawalrequest', 'enterapp', 'writeus'] as const).map((key) => this.#texts.of(key));
    const title = 'Tpaga';
    return { title, subtitle: texts.join(' '), paymentStatus: 'OK' };
  }

  /**
   * The order decides: code 174 on the request goes to the documents before `action` is looked at.
   * In the check stage 174 has no special meaning, and only methods that start with a shop code
   * get the dialog. What remains goes to the failure page.
   */
  #showRefusal(method: WithdrawalMethod, refusal: Refusal, stage: 'check' | 'request'): unknown {
    const { code, text } = refusal;
    if (stage === 'request' && code === 174) return this.cashier.openDocuments(text);
    const hasAction = stage === 'request' ? refusal.action : method.firstStep === 'shopCode';
    return hasAction
      ? this.#showRefusalDialog(refusal)
      : this.cashier.showFailed({ ...withdrawalFailed, error: text });
  }

  #showRefusalDialog(refusal: Refusal): Promise<boolean> {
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
    this.#showStep(method, 3);
  }

  /** Opens the step, unless the customer has left the section or chosen another method during a request. */
  #showStep(method: WithdrawalMethod, step: 2 | 3): void {
    if (this.#destroyRef.destroyed || this.method() !== method) return;
    // The cashier learns of the method here and not in `selectOption`, so a choice that is refused
    // or overtaken never reaches it.
    this.cashier.method.set(method);
    this.cashier.showStep(step, 1);
  }

  /**
   * Runs once per page as soon as data has arrived. Errors are ignored because the data only helps
   * to fill in forms, which work without it.
   */
  #loadCustomer(): void {
    if (this.customer()) return;
    this.#users.send(background(getUserData)).subscribe({
      next: (data) => this.customer.set(data ?? undefined),
      error: noop,
    });
  }

  #showBankRefusal(): void {
    void this.#prompts.informOnce({
      header: 'Attention',
      messageText: this.#bankRefusal,
    });
  }
}
