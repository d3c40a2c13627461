import { inject, Service } from '@angular/core';
import { TicketFacade } from '../../../betslip/ticket.facade';
import { GlobalVars } from '../../../core/global-vars';
import { TrackingService } from '../../../core/tracking/tracking.service';
import type { Page, PageParams } from '../../../platform/page';
import { PromotionCode } from '../../../registration/promotion-code';
import { LoginDialog } from '../../../session/login/login-dialog';

/** Runs the actions that links to the home page may contain as parameters, such as adding bets to the bet slip. */
@Service()
export class HomeLinkActions {
  readonly #globalVars = inject(GlobalVars);
  readonly #promotion = inject(PromotionCode);
  readonly #tracking = inject(TrackingService);
  readonly #login = inject(LoginDialog);
  readonly #slip = inject(TicketFacade);
  readonly #handled = new WeakSet<PageParams>();

  /** The actions by parameter name, in the order in which they run. */
  readonly #actions: Readonly<Record<string, (value: string) => void>> = {
    codepromotion: (code) => this.#promotion.store(code),
    addbet: (ids) => this.addBets(ids),
    rpassword: () => this.#login.openRecovery(),
    openlogin: () => {
      if (!this.#globalVars.user.logged) void this.#login.open();
    },
  };

  /** Runs the actions of a link once, even when the browser's history creates the page again. */
  run({ trustedParams, params, isLinked }: Page): void {
    if (!isLinked || this.#handled.has(trustedParams)) return;
    this.#handled.add(trustedParams);
    for (const [name, action] of Object.entries(this.#actions)) {
      if (params[name]) action(String(params[name]));
    }
  }

  /** Adds results to the bet slip, unless it already contains them, and opens it. The ids are separated by "-". */
  addBets(ids: string): void {
    this.#slip.addBets(ids.split('-').map((NodeId) => ({ NodeId, IsLive: false })));
    setTimeout(() => {
      const { isMobile, currentPage } = this.#globalVars;
      // Don't cover another page that the customer has opened in the meantime.
      if (!isMobile || currentPage !== 'HomePage' || !this.#slip.ticket.numberOfSelections) return;
      this.#slip.dispatch({ type: 'TICKET.OPEN' });
    }, 800);
    this.#tracking.event('AddBetExt', { id: ids, description: 'Añadir via banner apuesta por id' });
  }
}
