import { inject, Service } from '@angular/core';
import { AmountDialogs } from '../../cashier/amount-dialogs';
import { accepting } from '../../cashier/answer';
import { Attempts } from '../../cashier/attempts';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import { depositRoads, type Refusal } from '../../cashier/refusal';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { Prompts } from '../../core/prompts';
import type { TransactionResult } from '../../core/operations/transactions';
import { TrackingService } from '../../core/tracking/tracking.service';
import {
  addBalanceFromCard,
  addBalanceToCard,
  checkAddingBalanceFromCard,
  checkAddingBalanceToCard,
} from '../card-operations';
import { OwnCard } from '../own-card';

/** Money that goes from the online account to the card, or back. */
export interface Transfer {
  readonly toCard: boolean;
  readonly amount: number;
  readonly pin: string;
}

const documentsFirst =
  'Para realizar esta transacción es necesario que hayas completado la verificación documental';

/** Moves money between the account and the card, as the customer has confirmed it. */
@Service()
export class Transfers {
  readonly #amountDialogs = inject(AmountDialogs);
  readonly #attempts = inject(Attempts);
  readonly #globalVars = inject(GlobalVars);
  readonly #money = inject(ParseMoney);
  readonly #own = inject(OwnCard);
  readonly #prompts = inject(Prompts);
  readonly #refusals = inject(RefusalDialogs);
  readonly #tracking = inject(TrackingService);

  /** Asks, sends and tells the result. `done` clears what the customer has typed, once the money has moved. */
  send(transfer: Transfer, done: () => void): Promise<void> {
    const { toCard, amount, pin } = transfer;
    const [check, request] = toCard
      ? [checkAddingBalanceToCard, addBalanceToCard]
      : [checkAddingBalanceFromCard, addBalanceFromCard];
    const isChecked = this.#globalVars.licenseType === LicenseType.Mexico;
    return this.#attempts.run(
      {
        check: isChecked ? accepting(check(pin, amount)) : undefined,
        confirm: (checked) => this.#confirm(transfer, checked),
        request: accepting(request(pin, amount)),
        movesMoney: true,
        roads: depositRoads,
        unexplained: 'GetCardtransatarKO',
      },
      {
        accepted: () => {
          this.#own.follow();
          done();
          return this.#tell(transfer);
        },
        refused: (refusal, stage) => {
          // Another tab may have moved what the customer still sees here.
          this.#own.follow();
          return this.#refuse(refusal, stage);
        },
        unanswered: () => this.#own.follow(),
      },
    );
  }

  /** Taxes are a question of their own. */
  #confirm(transfer: Transfer, checked?: TransactionResult): Promise<boolean> {
    const { amount } = transfer;
    const { taxAmount = 0, netAmount = amount - taxAmount } = checked ?? {};
    if (taxAmount) return this.#amountDialogs.showAlertTransferWithTaxes(netAmount, taxAmount);
    return this.#prompts.confirm({
      header: 'TolvanCardconfir',
      message: `${this.#prompts.text('TolvanCardtransfer00')}&nbsp;${this.#named(transfer)}`,
      ok: 'tAccept',
      cancel: 'tCancel',
    });
  }

  #tell(transfer: Transfer): Promise<unknown> {
    if (!transfer.toCard) {
      const amount = this.#money.transform(transfer.amount);
      this.#tracking.event('DepositPaymentOK', { id: 'N/A', description: amount });
    }
    const message = `${this.#prompts.text('TolvanCardtransfer02')} ${this.#named(transfer)}`;
    return this.#prompts.confirm({ header: 'TolvanCardtransfer01', message });
  }

  #refuse({ code, text, road }: Refusal, stage: 'check' | 'request'): Promise<unknown> {
    const isCheck = stage === 'check';
    if (isCheck && code)
      this.#tracking.event('TransactionActionResultError', { id: text, second: String(code) });
    const { rootScope, isMobile } = this.#globalVars;
    const documents = () =>
      rootScope.gotoPage('DocumentVerificationPage', {}, isCheck && isMobile ? 'push' : undefined);
    return this.#refusals.show(
      { code, road, text: code === 174 && !isCheck ? documentsFirst : text },
      { documents },
    );
  }

  /** How much goes where. */
  #named({ amount, toCard }: Transfer): string {
    const direction = toCard ? 'TolvanCardtransfer03' : 'TolvanCardtransfer04';
    return `${this.#money.transform(amount)} ${this.#prompts.text(direction)}`;
  }
}
