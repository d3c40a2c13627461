import { inject, Service } from '@angular/core';
import { TicketFacade } from '../../../betslip/ticket.facade';
import { GlobalVars } from '../../../core/global-vars';
import { TrackingService } from '../../../core/tracking/tracking.service';
import type { Page, PageParams } from '../../../platform/page';
import { PromotionCode } from '../../../registration/promotion-code';
import { LoginDialog } from '../../../session/login/login-dialog';

/** What links to the home page ask for beside the page itself. */
@Service()
export class HomeOrders {
  readonly #globalVars = inject(GlobalVars);
  readonly #promotion = inject(PromotionCode);
  readonly #tracking = inject(TrackingService);
  readonly #login = inject(LoginDialog);
  readonly #slip = inject(TicketFacade);
  readonly #done = new WeakSet<PageParams>();

  /** In the order in which they are carried out. */
  readonly #orders: Readonly<Record<string, (value: string) => void>> = {
    codepromotion: (code) => this.#promotion.keep(code),
    addbet: (ids) => this.addBets(ids),
    rpassword: () => this.#login.openRecovery(),
    openlogin: () => {
      if (!this.#globalVars.user.logged) void this.#login.open();
    },
  };

  /** Once, even when the way back through the history builds the page anew. */
  carryOut({ trustedParams: params, params: told, isLinked }: Page): void {
    if (!isLinked || this.#done.has(params)) return;
    this.#done.add(params);
    for (const [name, carryOut] of Object.entries(this.#orders)) {
      if (told[name]) carryOut(String(told[name]));
    }
  }

  /** Sees to it that results are in the bet slip, and shows it: their ids stand with "-" between them. */
  addBets(ids: string): void {
    this.#slip.addBets(ids.split('-').map((NodeId) => ({ NodeId, IsLive: false })));
    setTimeout(() => {
      const { isMobile, currentPage } = this.#globalVars;
      // The customer may have gone to another page since, which it would cover.
      if (!isMobile || currentPage !== 'HomePage' || !this.#slip.ticket.numberOfSelections) return;
      this.#slip.dispatch({ type: 'TICKET.OPEN' });
    }, 800);
    this.#tracking.event('AddBetExt', { id: ids, description: 'Añadir via banner apuesta por id' });
  }
}
