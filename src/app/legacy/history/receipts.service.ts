/*
 * Asks the server for the data of a draw or a withdrawal, turns the reply into a receipt and opens
 * it in a dialog. The sales note and the draw ticket come from the same reply and differ only in
 * the function that builds them. A failed request becomes undefined, so it ends in the same error
 * message as a reply without the needed field.
 */
import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { ExtractDatePipe } from '../../frame/format/date-pipes';
import { GlobalVars } from '../../frame/global-vars';
import type { Operation } from '../../frame/http/server-request';
import {
  getChargeDrawInformation,
  getDepositDrawInformation,
  type DepositDrawInfo,
} from '../../frame/operations/movements';
import { UserService } from '../../frame/user.service';
import { Utils } from '../../frame/utils.service';
import { deductions, drawTicket, salesNote, type Receipt } from './receipt';

/** Asks for the receipts of movements, and shows them. */
@Service()
export class Receipts {
  readonly #globalVars = inject(GlobalVars);
  readonly #userService = inject(UserService);
  readonly #dates = inject(ExtractDatePipe);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  showSalesNote(draw: string): Promise<void> {
    return this.#showDraw(draw, salesNote);
  }

  showDrawTicket(draw: string): Promise<void> {
    return this.#showDraw(draw, drawTicket);
  }

  async showDeductions(withdrawal: string): Promise<void> {
    const info = await this.#ask(getChargeDrawInformation(withdrawal));
    // The `?.` covers a failed request, too. `return void` drops the result of `showError`, so the
    // method doesn't wait for it.
    if (!info?.Amount) return void this.#utils.showError('No se pueden mostrar las deducciones');
    // `map` keeps the order, so the start of the period comes first.
    const [from, to] = [info.TaxPeriodFrom, info.TaxPeriodTo].map((day) => this.#dates.transform(day, [2]));
    this.#open(deductions(info, from, to));
  }

  /**
   * A reply without an `Id` counts as no draw, and `receiptOf` isn't called for it.
   */
  async #showDraw(id: string, receiptOf: (info: DepositDrawInfo) => Receipt): Promise<void> {
    const info = await this.#ask(getDepositDrawInformation(id));
    if (!info?.Id) return void this.#utils.showError(this.#texts.instant('v2_errorTicket') as string);
    this.#open(receiptOf(info));
  }

  /** Nothing when the server doesn't tell. */
  #ask<Info>(operation: Operation<Info>): Promise<Info | undefined> {
    const answer = this.#userService.send(operation, this.#userService.handleUnasked);
    return firstValueFrom(answer).catch(() => undefined);
  }

  /**
   * Doesn't wait for the dialog, so the public methods finish while the receipt may still be open.
   */
  #open(receipt: Receipt): void {
    void this.#globalVars.rootScope.openDialog('ReceiptPage', { receipt }, { backdropDismiss: false });
  }
}
