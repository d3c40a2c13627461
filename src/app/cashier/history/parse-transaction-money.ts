/*
 * Turns the gross, net and tax amounts of a movement into one text, with `ParseMoney` formatting
 * each number. The licence decides only the word for the withheld part.
 */
import { inject, Injectable, Pipe, PipeTransform } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TransactionRow } from '../../core/operations/movements';

/** Formats the amount of a movement. When taxes were withheld: the net amount, with the taxes in brackets. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'parseTransactionMoney' })
export class ParseTransactionMoney implements PipeTransform {
  readonly #money = inject(ParseMoney);
  readonly #globalVars = inject(GlobalVars);

  transform({ Cantidad: gross, CantidadNeta: net, CantidadImpuestos: taxes }: TransactionRow): string {
    const text = (amount?: number) => this.#money.transform(amount, 'any');
    // The net amount is used only when the taxes are known, too, and it differs from the gross.
    if (net === undefined || taxes === undefined || net === gross) return text(gross);
    const word = this.#globalVars.licenseType === LicenseType.Mexico ? 'Deduccion' : 'Retencion';
    // 100 gross, 80 net and 20 taxes give '80€ (Retencion de 20€)'; with taxes of 0 the brackets
    // are left out.
    return text(net) + (taxes > 0 ? ` (${word} de ${text(taxes)})` : '');
  }
}
