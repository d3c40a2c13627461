import { Component, computed, inject, signal } from '@angular/core';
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
  /** The order that the balance did not cover. The error disappears when the customer changes the order. */
  readonly #refusedOrder = signal<TransferOrder | undefined>(undefined);

  protected readonly myForm1 = cardForm<TransferOrder>(
    { from: 'online', to: 'tarjeta', amount: '' },
    {
      amount: [
        ['required', 'error_form_requiered', isEmpty],
        ['amount', 'v2_errorSaldo', (_, order) => order === this.#refusedOrder()],
      ],
    },
    () => this.#confirm(),
    // The balance may cover a refused order by now.
    () => void this.#confirm(),
  );
  protected readonly asksForPin = computed(
    () => this.#confirmedOrder() !== undefined && this.myForm1().valid(),
  );
  /** False while the customer is changing the amount, since the next digits are not meant for the PIN. */
  protected readonly isOrderUnchanged = computed(() => this.#confirmedOrder() === this.myForm1().value());
  protected readonly pinForm = cardForm({ pin: '' }, { pin: pinRules }, ({ pin }) => this.#sendTransfer(pin));

  constructor() {
    reportEntries('accessToTolvanCardTrans', { description: 'Transferir Fondos Tarjeta Tolvan' });
    this.#updateBalanceCard();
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

  async #confirm(): Promise<void> {
    const order = this.myForm1().value();
    this.#confirmedOrder.set((await this.#checkBalance(order)) ? order : undefined);
  }

  /** Shows an error if the balance does not cover the order. */
  async #checkBalance(order: TransferOrder): Promise<boolean> {
    const isCovered = await this.#isCovered(order);
    this.#refusedOrder.set(isCovered ? undefined : order);
    if (!isCovered) showFirstError(this.myForm1);
    return isCovered;
  }

  async #isCovered({ from, amount }: TransferOrder): Promise<boolean> {
    const entered = this.#amountOf(amount);
    if (!entered) return false;
    if (from === 'online') return this.#balances.covers(entered);
    const { tolvanCard } = this.#globalVars.user;
    const isTooLow = () => entered > (tolvanCard.balance ?? 0);
    if (isTooLow()) await settled(this.#ownCard.load());
    return !isTooLow();
  }

  async #sendTransfer(pin: string): Promise<void> {
    const order = this.myForm1().value();
    if (!(await this.#checkBalance(order))) return;
    const { from, amount } = order;
    await this.#transfers.send({ toCard: from === 'online', amount: this.#amountOf(amount), pin }, () => {
      // The field loses the focus before the reset: a later blur would mark it as touched, and show an error.
      (document.activeElement as HTMLElement | null)?.blur();
      this.#confirmedOrder.set(undefined);
      this.myForm1().reset({ ...this.myForm1().value(), amount: '' });
      this.pinForm().reset({ pin: '' });
    });
  }
}
