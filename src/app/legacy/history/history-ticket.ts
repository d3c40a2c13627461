/*
 * Shows each movement of one day as a card, headed by the day of the group and with the row's own
 * full date below. Clicks are passed on to the receipts service, and the two methods decide from
 * the row, the licence and the features which links a card gets. A row without an amount shows
 * just the currency symbol, while an amount of 0 is still formatted.
 */
import { Component, inject, input } from '@angular/core';
import { ParseTransactionMoney } from '../../cashier/history/parse-transaction-money';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TransactionHistoryGroup, TransactionRow } from '../../core/operations/movements';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { Receipts } from './receipts';

/** The deposits or withdrawals of one day, with links to their receipts. */
@Component({
  selector: 'history-ticket',
  imports: [ExtractDatePipe, ParseTransactionMoney, TranslateAnyPipe, TranslatePipe],
  template: `
    @for (row of historyTicket().DepositPayments; track $index) {
      <section class="card form">
        <h2 class="figures">{{ historyTicket().Date | extractDate: 'day' }}</h2>
        <dl class="facts">
          <dt>{{ 'tMet' | translate }}</dt>
          <dd>{{ row.Metodo ?? '' | translateAny }}</dd>
          <dt>{{ 'TolvanCardState' | translate }}</dt>
          <dd class="state">{{ row.Estado ?? '' | translateAny }}</dd>
          <dt>{{ 'dCDate' | translate }}</dt>
          <dd class="figures">{{ row.Fecha | extractDate: 'full' }}</dd>
          <dt>{{ 'tRef' | translate }}</dt>
          <dd class="figures">{{ row.Referencia }}</dd>
          <dt>{{ 'importSlots' | translate }}</dt>
          <dd class="figures">
            @if (row.Cantidad === undefined) {
              {{ globalVars.currencySymbol }}
            } @else if (hasDeductions(row)) {
              <button type="button" class="text-button" (click)="receipts.showDeductions(row.DrawId!)">
                {{ row | parseTransactionMoney }}
              </button>
            } @else {
              {{ row | parseTransactionMoney }}
            }
          </dd>
        </dl>
        @if (drawOf(row); as draw) {
          <div class="buttons">
            <button type="button" class="button" (click)="receipts.showSalesNote(draw)">
              {{ 'Ver nota de venta' | translate }}
            </button>
            <button type="button" class="button" (click)="receipts.showDrawTicket(draw)">
              {{ 'Ver ticket sorteo' | translate }}
            </button>
          </div>
        }
      </section>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-3);
    }

    h2 {
      color: var(--text-soft);
      font-size: var(--text-normal);
    }

    dd {
      overflow-wrap: anywhere;
    }

    .state {
      color: var(--brand-text);
    }

    .button {
      padding: 0 var(--gap-2);
    }

    .text-button {
      font-weight: inherit;
    }
  `,
})
export class HistoryTicket {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly receipts = inject(Receipts);
  /**
   * Its DepositPayments list holds withdrawals too, so the methods below look at each row's Tipo.
   */
  readonly historyTicket = input.required<TransactionHistoryGroup>();

  /** Whether a click on the amount opens the deductions of the withdrawal. */
  protected hasDeductions({ Tipo, DrawId }: TransactionRow): boolean {
    // All three conditions must hold: a 'Cobro' with a DrawId is still plain text while the
    // feature is off. The check for an empty DrawId is also what allows the template to pass
    // `row.DrawId!` on.
    return Tipo === 'Cobro' && !!DrawId && !!this.globalVars.features.WitdrawTaxRetentionInformationEnabled;
  }

  /** The id of the draw that belongs to each movement in Mexico. */
  protected drawOf({ Tipo, DrawId, PartialWidthdrawDrawId }: TransactionRow): string | undefined {
    // Undefined hides both draw buttons, so they do not appear under other licences.
    if (this.globalVars.licenseType !== LicenseType.Mexico) return undefined;
    // A withdrawal has its draw in a field of its own: a 'Cobro' with DrawId 'A' and
    // PartialWidthdrawDrawId 'B' gives 'B', and any other movement with the same ids gives 'A'. If
    // the chosen field is missing or empty, the buttons are left out.
    return Tipo === 'Cobro' ? PartialWidthdrawDrawId : DrawId;
  }
}
