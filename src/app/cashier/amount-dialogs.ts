import { inject, Service } from '@angular/core';
import { BalancesService } from '../core/balances.service';
import { ParseMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import type { TextKey } from '../core/text-key';

const cancelledTitles = {
  Cobro: 'COBRO CANCELADO CORRECTAMENTE',
  Deposito: 'DEPOSITO CANCELADO CORRECTAMENTE',
} as const;

/** Dialogs that show amounts of money: taxes to confirm, and cancelled payments. */
@Service()
export class AmountDialogs {
  readonly #balances = inject(BalancesService);
  readonly #globalVars = inject(GlobalVars);
  readonly #money = inject(ParseMoney);
  readonly #prompts = inject(Prompts);
  readonly #text = (key: TextKey) => this.#prompts.text(key);

  /** Resolves to true when the customer accepts the taxes that are withheld from a withdrawal. */
  showAlertChargeWithTaxes(amount: unknown, tax: unknown): Promise<boolean> {
    return this.#confirmWithTaxes('impCobro', ['Cantidad a Cobrar', amount], tax, 'el cobro/retirada');
  }

  /** Resolves to true when the customer accepts the taxes on a transfer to or from the loyalty card. */
  showAlertTransferWithTaxes(amount: unknown, tax: unknown): Promise<boolean> {
    const line = ['Cantidad de la transaccion', amount] as const;
    return this.#confirmWithTaxes('Retención de impuestos', line, tax, 'la transaccion');
  }

  /** Confirms that a pending payment is cancelled. The money of a withdrawal is back in the balance by then. */
  async showAlertCancelPayment(amount: unknown, kind: 'Cobro' | 'Deposito' = 'Cobro'): Promise<void> {
    // The line with the balance is left out when the known balance may be out of date.
    const balance = this.#balances.isCurrent ? this.#line('SALDO ACTUAL', this.#globalVars.user.balance) : '';
    const money = this.#money.transform(amount);
    const refundText = `${this.#text('Se ha ingresado el importe de')} ${money} ${this.#text('en tu balance.')}`;
    await this.#prompts.confirm({
      header: cancelledTitles[kind],
      messageText: (kind === 'Cobro' ? refundText : '') + balance,
      ok: 'Continuar',
    });
  }

  #confirmWithTaxes(
    header: TextKey,
    line: readonly [label: TextKey, amount: unknown],
    tax: unknown,
    action: TextKey,
  ): Promise<boolean> {
    return this.#prompts.confirm({
      header,
      messageText:
        this.#line(...line) +
        this.#line('Retenido por Impuestos', tax) +
        `${this.#text('¿Esta Seguro de que quiere continuar con')} ${this.#text(action)}?`,
      ok: 'tAccept',
      cancel: 'tCancel',
    });
  }

  #line(label: TextKey, amount: unknown): string {
    return `<p>${this.#text(label)} <b class="greenlbl">${this.#money.transform(amount)}</b></p>`;
  }
}
