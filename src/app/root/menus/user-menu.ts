/*
 * Connects the template of the right menu to the navigation entries, the balance, the bets, the
 * contact page and the logout. It keeps no state of its own: the customer is read from
 * `GlobalVars`, and the groups with their badges come from `NavService`. Some actions go through
 * `rootScope`, which the root component sets to itself.
 */
import { Component, computed, inject } from '@angular/core';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import { SideMenus } from '../../ui/side-menus';
import { Logout } from '../logout';
import { MenuTargetService } from './menu-target.service';
import { NavService } from './nav.service';

/** The right menu: the customer's account, bets and settings. */
@Component({
  selector: 'user-menu',
  imports: [ParseMoney, TolvanIcon, TranslatePipe],
  templateUrl: './user-menu.html',
  styleUrls: ['./menu.css', './user-menu.css'],
})
export class UserMenu {
  readonly #logout = inject(Logout);
  readonly #tracking = inject(TrackingService);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly menus = inject(SideMenus);
  protected readonly nav = inject(NavService);
  protected readonly targets = inject(MenuTargetService);
  protected readonly user = computed(() => this.globalVars.user);

  /**
   * Called without an argument, so the refresh is not a silent one.
   */
  protected refreshBalance(): void {
    this.#tracking.event('RefreshBalance', { id: '', second: '', description: 'Refrescar saldo' });
    this.globalVars.rootScope.refreshBalance();
  }

  /**
   * Opens the bets through the target service and leaves the menu alone here, whereas
   * `openContact` closes the menu itself and then navigates.
   */
  protected openBets(): void {
    this.#tracking.event('openUserMenu');
    this.targets.open({ page: 'misApuestasPage' });
  }

  protected openContact(): void {
    this.menus.close('right');
    this.globalVars.rootScope.gotoPage('ContactPage');
  }

  protected logout(): void {
    this.#logout.doLogout();
  }

  /** Scrolls an opened group into view. */
  protected scrollIntoView({ target }: Event): void {
    // The cast requires that the handler is bound to the details element itself. The event may
    // also come from closing a group, hence the check of `open`. With 'nearest', a group that is
    // already fully visible does not move.
    const group = target as HTMLDetailsElement;
    if (group.open) group.scrollIntoView({ block: 'nearest', behavior: 'smooth' });
  }
}
