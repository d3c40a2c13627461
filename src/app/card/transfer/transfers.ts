import { inject, Service } from '@angular/core';
import { AmountDialogs } from '../../cashier/amount-dialogs';
import { checkAccepted } from '../../cashier/accepted-or-refused';
import { Attempts } from '../../cashier/attempts';
import { RefusalDialogs } from '../../cashier/refusal-dialogs';
import { depositRefusalActions, type Refusal } from '../../cashier/refusal';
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

/** A transfer between the online account and the card. */
export interface Transfer {
  readonly toCard: boolean;
  readonly amount: number;
  readonly pin: string;
}

const documentsRequiredText =
  'Para realizar esta transacción es necesario que hayas completado la verificación documental';

/** Confirms and sends transfers between the account and the card. */
@Service()
export class Transfers {
  readonly #amountDialogs = inject(AmountDialogs);
  readonly #attempts = inject(Attempts);
  readonly #globalVars = inject(GlobalVars);
  readonly #money = inject(ParseMoney);
  readonly #ownCard = inject(OwnCard);
  readonly #prompts = inject(Prompts);
  readonly #refusals = inject(RefusalDialogs);
  readonly #tracking = inject(TrackingService);

  /** Asks for confirmation, sends the transfer and shows the result. `done` runs after a successful transfer. */
  send(transfer: Transfer, done: () => void): Promise<void> {
    const { toCard, amount, pin } = transfer;
    const [check, request] = toCard
      ? [checkAddingBalanceToCard, addBalanceToCard]
      : [checkAddingBalanceFromCard, addBalanceFromCard];
    const hasTaxCheck = this.#globalVars.licenseType === LicenseType.Mexico;
    return this.#attempts.run(
      {
        check: hasTaxCheck ? checkAccepted(check(pin, amount)) : undefined,
        confirm: (checked) => this.#confirm(transfer, checked),
        request: checkAccepted(request(pin, amount)),
        movesMoney: true,
        actions: depositRefusalActions,
        fallbackText: 'GetCardtransatarKO',
      },
      {
        accepted: () => {
          this.#ownCard.reloadAfterPayment();
          done();
          return this.#showSuccess(transfer);
        },
        refused: (refusal, stage) => {
          // The balance on the screen may be out of date, because of a transfer in another tab.
          this.#ownCard.reloadAfterPayment();
          return this.#showRefusal(refusal, stage);
        },
        unanswered: () => this.#ownCard.reloadAfterPayment(),
      },
    );
  }

  /** Taxes have a dialog of their own, which replaces the usual one. */
  #confirm(transfer: Transfer, checked?: TransactionResult): Promise<boolean> {
    const { amount } = transfer;
    const { taxAmount = 0, netAmount = amount - taxAmount } = checked ?? {};
    if (taxAmount) return this.#amountDialogs.showAlertTransferWithTaxes(netAmount, taxAmount);
    return this.#prompts.confirm({
      header: 'TolvanCardconfir',
      messageText: `${this.#prompts.text('TolvanCardtransfer00')}&nbsp;${this.#describe(transfer)}`,
      ok: 'tAccept',
      cancel: 'tCancel',
    });
  }

  #showSuccess(transfer: Transfer): Promise<unknown> {
    if (!transfer.toCard) {
      const amount = this.#money.transform(transfer.amount);
      this.#tracking.event('DepositPaymentOK', { id: 'N/A', description: amount });
    }
    const message = `${this.#prompts.text('TolvanCardtransfer02')} ${this.#describe(transfer)}`;
    return this.#prompts.confirm({ header: 'TolvanCardtransfer01', messageText: message });
  }

  #showRefusal(refusal: Refusal, stage: 'check' | 'request'): Promise<unknown> {
    const { code, text } = refusal;
    const failedAtCheck = stage === 'check';
    if (failedAtCheck && code)
      this.#tracking.event('TransactionActionResultError', { id: text, second: String(code) });
    const { rootScope, isMobile } = this.#globalVars;
    const documents = () =>
      rootScope.gotoPage('DocumentVerificationPage', {}, failedAtCheck && isMobile ? 'push' : undefined);
    return this.#refusals.show(
      { ...refusal, text: code === 174 && !failedAtCheck ? documentsRequiredText : text },
      { documents },
    );
  }

  /** The amount and the direction, as text. */
  #describe({ amount, toCard }: Transfer): string {
    const direction = toCard ? 'TolvanCardtransfer03' : 'TolvanCardtransfer04';
    return `${this.#money.transform(amount)} ${this.#prompts.text(direction)}`;
  }
}
