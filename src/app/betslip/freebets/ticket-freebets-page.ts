/*
 * Loads the vouchers of the account for the dialog and passes the chosen or typed code to the bet
 * slip. The page does not wait for an answer to that action: it watches the shared slip and closes
 * once a free bet appears there.
 */
import { Component, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { retryAfterAlert } from '../../core/http/retry-after-alert';
import { LicenseType } from '../../core/licence';
import type { FreebetVoucher } from '../../core/operations/promotions';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { injectPage } from '../../platform/page';
import { FreebetVoucherTerms } from '../../ui/freebet-voucher/freebet-voucher';
import { DialogHead } from '../../ui/dialog-head/dialog-head';
import { TolvanIcon } from '../../ui/icon/icon';
import { TicketFacade } from '../ticket.facade';
import { getActiveVouchers } from '../ticket-operations';

/** The dialog to use a free bet: one from the list of the account, or one by its code. */
@Component({
  selector: 'ticket-freebets-page',
  host: { class: 'small-dialog' },
  imports: [DialogHead, FreebetVoucherTerms, TolvanIcon, TranslateAnyPipe, TranslatePipe],
  templateUrl: './ticket-freebets-page.html',
  styleUrl: './ticket-freebets-page.css',
})
export class TicketFreebetsPage {
  readonly #slip = inject(TicketFacade);
  readonly #globalVars = inject(GlobalVars);
  protected readonly page = injectPage();

  /**
   * Undefined until the reply arrives, which keeps loading apart from an empty list.
   */
  protected readonly vouchers = signal<readonly FreebetVoucher[] | undefined>(undefined);
  /**
   * False while the list is loading, and under the Mexican licence even when the list is empty.
   */
  protected readonly hasNone = computed(
    () => this.vouchers()?.length === 0 && this.#globalVars.licenseType !== LicenseType.Mexico,
  );

  constructor() {
    // takeUntilDestroyed comes last, so that closing the page also ends a retry. Vouchers whose
    // IsTerminalVoucher is not exactly false are left out.
    inject(UserService)
      .send(getActiveVouchers())
      .pipe(retryAfterAlert(inject(Events)), takeUntilDestroyed())
      .subscribe(({ data }) =>
        this.vouchers.set(data.filter(({ IsTerminalVoucher }) => IsTerminalVoucher === false)),
      );
    const applied = effect(() => {
      if (!this.#slip.ticket.hasFreebet) return;
      // Stops the effect first, so that later changes of the slip cannot close the page a second
      // time.
      applied.destroy();
      void this.page.close();
    });
  }

  protected apply(VoucherCode: string): void {
    // An empty code is ignored. The page stays open after the dispatch, so the customer can try
    // another code if this one is not applied.
    if (VoucherCode) this.#slip.dispatch({ type: 'TICKET.ADD_FREEBET', payload: { VoucherCode } });
  }
}
