import { inject } from '@angular/core';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import type { Page } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import type { GameReturn } from '../session-operations';
import { GameLauncher } from './game-launcher';
import { SlotSession } from './slot-session';

/**
 * Connects a page from which games are played with the slot session: reports the return from a game, checks the session
 * when the page is shown, and asks before the page is left. `within` lists the pages on which the session stays open.
 */
export class SlotsVisit {
  readonly #globalVars = inject(GlobalVars);
  readonly #session = inject(SlotSession);
  readonly #balances = inject(BalancesService);
  /** The return from a game, until it has been reported. */
  #gameReturn: GameReturn | undefined;

  constructor(
    page: Pick<Page, 'leaveGuard'>,
    { within, from }: { within?: readonly PageName[]; from?: GameReturn } = {},
  ) {
    const launcher = inject(GameLauncher);
    this.#gameReturn = from;
    page.leaveGuard = (target) => {
      if (target === 'SlotsGamePage') this.#gameReturn = { gameId: '', sessId: '' };
      return launcher.mayLeaveFor(target, within);
    };
  }

  /** Called each time the page is shown. */
  enter(): void {
    const { user } = this.#globalVars;
    const from = this.#gameReturn;
    this.#gameReturn = undefined;
    void (from ? this.#session.onReturn(from) : this.#session.check());
    if (user.logged && (from || this.#balances.inCasino())) this.#balances.refreshBalance(true);
  }
}
