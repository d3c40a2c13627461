/*
 * Loads the data of a draw or a withdrawal and shows it as a receipt, or shows a refusal. Both
 * ways go through `#show`, which gets the request, the text of the refusal and a function that
 * builds the receipt. That function returns undefined for a reply without data, which has the same
 * effect as a failed request. Nothing is shown if the customer has left the page before the reply.
 */
import { inject, Service } from '@angular/core';
import { firstValueFrom, map } from 'rxjs';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { GlobalVars } from '../../core/global-vars';
import type { Operation } from '../../core/http/server-request';
import {
  getChargeDrawInformation,
  getDepositDrawInformation,
  type DepositDrawInfo,
} from '../../core/operations/movements';
import { Texts } from '../../core/texts';
import { UserService } from '../../core/user.service';
import { Utils } from '../../core/utils';
import { deductions, drawTicket, salesNote, type Receipt } from './receipt';

/** Loads the receipts of movements, and shows them. */
@Service()
export class Receipts {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #dates = inject(ExtractDatePipe);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);

  showSalesNote(draw: string): Promise<void> {
    return this.#showDraw(draw, salesNote);
  }

  showDrawTicket(draw: string): Promise<void> {
    return this.#showDraw(draw, drawTicket);
  }

  showDeductions(withdrawal: string): Promise<void> {
    const refusal = this.#texts.of('No se pueden mostrar las deducciones');
    return this.#show(getChargeDrawInformation(withdrawal), refusal, (info) => {
      // If a date can't be formatted and the pipe throws, `#show` catches that as well and shows
      // the refusal.
      const [from, to] = [info.TaxPeriodFrom, info.TaxPeriodTo].map((day) =>
        this.#dates.transform(day, 'full'),
      );
      return info.Amount ? deductions(info, from, to) : undefined;
    });
  }

  #showDraw(id: string, receiptOf: (info: DepositDrawInfo) => Receipt): Promise<void> {
    const refusal = this.#texts.of('v2_errorTicket');
    return this.#show(getDepositDrawInformation(id), refusal, (info) =>
      info.Id ? receiptOf(info) : undefined,
    );
  }

  /** `receiptOf` returns undefined if the reply contains no data. */
  async #show<Info>(
    operation: Operation<Info>,
    refusal: string,
    receiptOf: (info: Info) => Receipt | undefined,
  ): Promise<void> {
    const { gNav, rootScope } = this.#globalVars;
    // Must be read before the `await`: afterwards it would be the page that is open by then, and
    // the comparison would find no change.
    const page = gNav.top();
    const answer = this.#users.send(operation, this.#users.handleBackgroundFailure);
    // Building the receipt inside `map` turns an exception in `receiptOf` into a rejection, so the
    // `catch` covers it as well as a failed request.
    const receipt = await firstValueFrom(answer.pipe(map(receiptOf))).catch(() => undefined);
    // The customer may have opened another page in the meantime.
    if (gNav.top() !== page) return;
    if (receipt) void rootScope.openDialog('ReceiptPage', { receipt }, { backdropDismiss: false });
    else void this.#utils.showError(refusal);
  }
}
