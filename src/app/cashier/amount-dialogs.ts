import { inject, Service } from '@angular/core';
import { BalancesService } from '../core/balances.service';
import { ParseMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';

const cancelled = {
  Cobro: 'COBRO CANCELADO CORRECTAMENTE',
  Deposito: 'DEPOSITO CANCELADO CORRECTAMENTE',
};

/** Tells and asks about sums of money. */
@Service()
export class AmountDialogs {
  readonly #balances = inject(BalancesService);
  readonly #globalVars = inject(GlobalVars);
  readonly #money = inject(ParseMoney);
  readonly #prompts = inject(Prompts);
  readonly #text = (text: string) => this.#prompts.text(text);

  /** Whether the customer withdraws, though taxes are withheld. */
  showAlertChargeWithTaxes(amount: unknown, tax: unknown): Promise<boolean> {
    const title = this.#prompts.text('impCobro');
    return this.#askWithTaxes(title, ['Cantidad a Cobrar', amount], tax, 'el cobro/retirada');
  }

  /** The same for money that goes to a loyalty card, or comes from there. */
  showAlertTransferWithTaxes(amount: unknown, tax: unknown): Promise<boolean> {
    const line = ['Cantidad de la transaccion', amount] as const;
    return this.#askWithTaxes('Retención de impuestos', line, tax, 'la transaccion');
  }

  /** Tells that a pending deposit or withdrawal is cancelled; the money of a withdrawal is back. */
  async showAlertCancelPayment(amount: unknown, kind: 'Cobro' | 'Deposito' = 'Cobro'): Promise<void> {
    // Nobody is told an old balance as that of now.
    const balance = this.#balances.isCurrent ? this.#line('SALDO ACTUAL', this.#globalVars.user.balance) : '';
    const [before, after] = ['Se ha ingresado el importe de', 'en tu balance.'].map(this.#text);
    const back = `${before} ${this.#money.transform(amount)} ${after}`;
    await this.#prompts.confirm({
      header: cancelled[kind],
      message: (kind === 'Cobro' ? back : '') + balance,
      ok: 'Continuar',
    });
  }

  #askWithTaxes(
    header: string,
    line: readonly [label: string, amount: unknown],
    tax: unknown,
    action: string,
  ): Promise<boolean> {
    return this.#prompts.confirm({
      header,
      message:
        this.#line(...line) +
        this.#line('Retenido por Impuestos', tax) +
        `${this.#text('¿Esta Seguro de que quiere continuar con')} ${this.#text(action)}?`,
      ok: 'tAccept',
      cancel: 'tCancel',
    });
  }

  #line(label: string, amount: unknown): string {
    return `<p>${this.#text(label)} <b class="greenlbl">${this.#money.transform(amount)}</b></p>`;
  }
}
