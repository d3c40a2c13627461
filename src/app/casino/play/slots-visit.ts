import { inject } from '@angular/core';
import { BalancesService } from '../../core/balances.service';
import { GlobalVars } from '../../core/global-vars';
import { NativePlatform } from '../../platform/native-platform';
import type { Page } from '../../platform/page';
import type { PageName } from '../../platform/page-name';
import type { GameReturn } from '../session-operations';
import { GameLauncher } from './game-launcher';
import { SlotSession } from './slot-session';

/**
 * The customer's visit to a page from which he plays: it tells when he is back from a game, looks at his session, and
 * asks before he leaves it open behind him. `within` are the pages that belong together with this one.
 */
export class SlotsVisit {
  readonly #globalVars = inject(GlobalVars);
  readonly #session = inject(SlotSession);
  readonly #balances = inject(BalancesService);
  readonly #platform = inject(NativePlatform);
  /** The way back from a game is told once. */
  #return: GameReturn | undefined;

  constructor(
    page: Pick<Page, 'leaveGuard'>,
    { within, from }: { within?: readonly PageName[]; from?: GameReturn } = {},
  ) {
    const launcher = inject(GameLauncher);
    this.#return = from;
    page.leaveGuard = (target) => {
      if (target === 'SlotsGamePage') this.#return = { gameId: '', sessId: '' };
      return launcher.mayLeaveFor(target, within);
    };
  }

  /** The page comes to the front, for the first time or again. */
  enter(): void {
    const { user } = this.#globalVars;
    this.#platform.showStatusBar('#79C000');
    this.#platform.lockOrientation('portrait');
    const from = this.#return;
    this.#return = undefined;
    void (from ? this.#session.returned(from) : this.#session.check());
    if (user.logged && (from || this.#balances.inCasino())) this.#balances.refreshBalance(true);
  }
}
