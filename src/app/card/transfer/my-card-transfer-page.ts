import { Component, computed, effect, inject, signal, untracked } from '@angular/core';
import { Attempts } from '../../cashier/attempts';
import { BalancesService } from '../../core/balances.service';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { settled } from '../../core/http/with-fallback';
import { reportEntries } from '../../core/tracking/report-entries';
import { TranslatePipe } from '../../core/translate-pipe';
import { showFirstError } from '../../ui/field-error/field-error';
import { isEmpty } from '../../ui/forms/form-rules';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { PasswordField } from '../../ui/password-field/password-field';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';
import { SelectField } from '../../ui/select-field/select-field';
import { TextField } from '../../ui/text-field/text-field';
import { CardForm, cardForm } from '../card-form';
import { OwnCard } from '../own-card';
import { pinRules } from '../pin-rules';
import { Transfers } from './transfers';
import { typedAmount } from './typed-amount';

interface TransferOrder {
  readonly from: string;
  readonly to: string;
  readonly amount: string;
}

/** The page to transfer money between the account and the card. */
@Component({
  selector: 'my-card-transfer-page',
  imports: [
    CardForm,
    PageLayout,
    ParseMoney,
    PasswordField,
    SelectField,
    TextField,
    TolvanIcon,
    TranslatePipe,
    UserSectionTitle,
  ],
  templateUrl: './my-card-transfer-page.html',
  styleUrls: ['../card-pages.css', './my-card-transfer-page.css'],
})
export class MyCardTransferPage {
  readonly #balances = inject(BalancesService);
  readonly #ownCard = inject(OwnCard);
  readonly #transfers = inject(Transfers);
  readonly #globalVars = inject(GlobalVars);

  /** True while a payment is in progress, even if it was started on another page. */
  protected readonly busy = inject(Attempts).busy;
  protected readonly accounts = [
    {
      value: 'online',
      name: 'TolvanCardBalanceOnline',
      balance: () => this.#globalVars.user.balance,
      reload: () => this.#balances.refreshBalance(),
    },
    {
      value: 'tarjeta',
      name: 'TolvanCardBalance0',
      balance: () => this.#globalVars.user.tolvanCard.balance,
      reload: () => this.#updateBalanceCard(),
    },
  ] as const;
  protected readonly failed = signal(false);
  /** The order with which the customer has clicked "OK", unless it was refused. */
  readonly #confirmedOrder = signal<TransferOrder | undefined>(undefined);
  /** How many requests for a balance that doesn't cover the amount are running. */
  readonly #balanceRequests = signal(0);
  /** True while it isn't known whether the balance covers the amount. */
  protected readonly isLoadingBalance = computed(() => this.#balanceRequests() > 0);

  protected readonly myForm1 = cardForm<TransferOrder>(
    { from: 'online', to: 'tarjeta', amount: '' },
    {
      amount: [
        ['required', 'error_form_requiered', isEmpty],
        [
          'amount',
          'v2_errorSaldo',
          (amount, { from }) => !this.isLoadingBalance() && !this.#isCovered(amount, from),
        ],
      ],
    },
    () => this.#confirm(),
    () => void this.#confirm(),
  );
  protected readonly asksForPin = computed(
    () => this.#confirmedOrder() !== undefined && !this.isLoadingBalance() && this.myForm1().valid(),
  );
  /** False while the customer is changing the amount, since the next digits are not meant for the PIN. */
  protected readonly isOrderUnchanged = computed(() => this.#confirmedOrder() === this.myForm1().value());
  protected readonly pinForm = cardForm({ pin: '' }, { pin: pinRules }, ({ pin }) => this.#sendTransfer(pin));

  constructor() {
    reportEntries('accessToTolvanCardTrans', { description: 'Transferir Fondos Tarjeta Tolvan' });
    this.#updateBalanceCard();
    effect(() => {
      const order = this.myForm1().value();
      untracked(() => void this.#updateLowBalance(order));
    });
  }

  #updateBalanceCard(): void {
    this.#ownCard.load().subscribe((card) => this.failed.set(!card));
  }

  /** Keeps "from" and "to" different: sets the other field to the opposite of the chosen one. */
  protected selectOpposite(chosen: 'from' | 'to', other: 'from' | 'to'): void {
    const isOnline = this.myForm1[chosen]().value() === 'online';
    this.myForm1[other]().value.set(isOnline ? 'tarjeta' : 'online');
  }

  #amountOf(text: string): number {
    return typedAmount(text, this.#globalVars.licenseType) ?? 0;
  }

  #isCovered(text: string, from: string): boolean {
    const amount = this.#amountOf(text);
    const source = this.accounts.find(({ value }) => value === from);
    return amount > 0 && amount <= (source?.balance() ?? 0);
  }

  /** Loads a balance that doesn't cover the amount again, since won bets are paid without a notification. */
  async #updateLowBalance({ from, amount }: TransferOrder): Promise<void> {
    const entered = this.#amountOf(amount);
    if (!entered || this.#isCovered(amount, from)) return;
    this.#balanceRequests.update((count) => count + 1);
    await (from === 'online' ? this.#balances.covers(entered) : settled(this.#ownCard.load()));
    this.#balanceRequests.update((count) => count - 1);
  }

  async #confirm(): Promise<void> {
    const order = this.myForm1().value();
    await this.#updateLowBalance(order);
    const isAccepted = order === this.myForm1().value() && this.#isCovered(order.amount, order.from);
    this.#confirmedOrder.set(isAccepted ? order : undefined);
    if (!isAccepted) showFirstError(this.myForm1);
  }

  async #sendTransfer(pin: string): Promise<void> {
    const { from, amount } = this.myForm1().value();
    if (this.myForm1().invalid()) return;
    await this.#transfers.send({ toCard: from === 'online', amount: this.#amountOf(amount), pin }, () => {
      // The field loses the focus before the reset: a later blur would mark it as touched, and show an error.
      (document.activeElement as HTMLElement | null)?.blur();
      this.#confirmedOrder.set(undefined);
      this.myForm1().reset({ ...this.myForm1().value(), amount: '' });
      this.pinForm().reset({ pin: '' });
    });
  }
}
