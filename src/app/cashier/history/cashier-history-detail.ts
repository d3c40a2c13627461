/*
 * Shows one movement as pairs of labels and values, and leaves any action to the page that opened
 * it. The row comes in as a page parameter, and the result of closing is the only thing that goes
 * back. The cancel button just closes with true; `CashierHistory` then asks for confirmation and
 * cancels.
 */
import { Component } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { ParseMoney } from '../../core/format/parse-money';
import type { TransactionRow } from '../../core/operations/movements';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { injectPage } from '../../platform/page';
import { isCancellable } from './movements';

/** A dialog with all details of a movement. Closes with true when the customer wants to cancel the movement. */
@Component({
  selector: 'page-cashier-history-detail',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [ExtractDatePipe, ParseMoney, TranslateAnyPipe, TranslatePipe],
  template: `
    <h1 class="figures">{{ row.Referencia }}</h1>
    <dl class="facts">
      <dt>{{ 'Transacción:' | translate }}</dt>
      <dd>{{ row.Tipo ?? '' | translateAny }}</dd>
      @if (row.CodigoTransacion) {
        <dt>{{ 'Código Transacción:' | translate }}</dt>
        <dd class="figures">{{ row.CodigoTransacion }}</dd>
      }
      <dt>{{ 'tMet' | translate }}:</dt>
      <dd>{{ row.Metodo ?? '' | translateAny }}</dd>
      <dt>{{ 'tImp' | translate }}:</dt>
      <dd class="figures">{{ row.Cantidad | parseMoney }}</dd>
      <dt>{{ 'hDate' | translate }}:</dt>
      <dd class="figures">{{ row.Fecha | extractDate: 'full' }}</dd>
      <dt>{{ 'Nº Cuenta:' | translate }}</dt>
      <dd class="figures">{{ row.Cuenta }}</dd>
      <dt>{{ 'hStade' | translate }}:</dt>
      <dd>{{ row.Estado ?? '' | translateAny }}</dd>
    </dl>
    <div class="buttons">
      @if (isCancellable) {
        <button type="button" class="button button--danger" (click)="page.close(true)">
          {{ 'tCancel' | translate }}
        </button>
      }
      <button type="button" class="button button--main" data-focus (click)="page.close()">OK</button>
    </div>
  `,
  styles: `
    h1 {
      font-size: var(--text-large);
    }

    dl {
      gap: var(--gap-2) var(--gap-4);
    }

    dd {
      overflow-wrap: anywhere;
    }
  `,
})
export class CashierHistoryDetailPage {
  /**
   * The order of these fields matters: `row` reads `page`, and `isCancellable` reads `row`.
   */
  protected readonly page = injectPage<{ row: TransactionRow }>();
  /**
   * The "!" checks nothing at run time, so whoever opens the dialog must pass a `row`.
   */
  protected readonly row = this.page.trustedParams.row!;
  /**
   * Evaluated once, when the dialog is created. Inside the class the bare name is the imported
   * function, while the template's `isCancellable` is this field.
   */
  protected readonly isCancellable = isCancellable(this.row);
}
