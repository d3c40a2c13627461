/*
 * Connects the template of the top bar with the services that hold its state. Links, licence and
 * current page come from `GlobalVars`, while `SideMenus` and `BalancesService` are shared with
 * other parts of the application, so the class itself stores nothing that changes. Clicks go out
 * again to those services or, for navigation and a new balance, to `rootScope`.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { BalancesService } from '../../core/balances.service';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import type { PageParams } from '../../platform/page';
import type { RouteName } from '../../platform/page-name';
import { TolvanIcon } from '../icon/icon';
import { SideMenus } from '../side-menus';
import { BalanceDetail } from './balance-detail';
import { LoginClock } from './login-clock';
import { navSections } from './sections';

/** The bar at the top of every page. */
@Component({
  selector: 'tolvan-navbar',
  imports: [BalanceDetail, LoginClock, NgTemplateOutlet, ParseMoney, TolvanIcon, TranslatePipe],
  templateUrl: './tolvan-navbar.html',
  styleUrl: './tolvan-navbar.css',
})
export class TolvanNavbar {
  readonly #tracking = inject(TrackingService);
  protected readonly menus = inject(SideMenus);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly balances = inject(BalancesService);

  /**
   * Cached until a signal that was read during `navSections` changes, so the list is not filtered
   * anew on each change detection.
   */
  protected readonly sections = computed(() => navSections(this.globalVars));
  protected readonly inColombia = computed(() => this.globalVars.licenseType === LicenseType.Colombia);
  /** The sign-up pages hide the buttons that lead away from the form. */
  protected readonly onSignUp = computed(() =>
    ['RegistroPage', 'RegistroMXPage'].includes(this.globalVars.currentPage ?? ''),
  );

  /**
   * A section with `params`, such as the World Cup Center with its `type`, has to go through
   * `gotoPage`, because the other call passes on the page name alone. Even an empty object takes
   * the first branch, since it is truthy.
   */
  protected openSection(page: RouteName, params?: PageParams): void {
    if (params) this.globalVars.rootScope.gotoPage(page, params);
    else this.globalVars.rootScope.tryToGoPage(page);
  }

  protected openCallMe(): void {
    this.globalVars.rootScope.gotoPage('CallMePage', {}, 'push');
  }

  protected refreshBalance(): void {
    this.#tracking.event('RefreshBalance', { description: 'Refrescar saldo' });
    this.globalVars.rootScope.refreshBalance();
  }

  protected showBalanceDetails(): void {
    const description = 'Muestra detalles del balance';
    this.#tracking.event('ShowBalanceDetails', { description });
    this.balances.showBalanceDetails();
  }

  protected openModalUser(): void {
    this.menus.toggle('right');
    // Runs whether `toggle` has just opened or closed the menu.
    this.balances.hideBalanceDetails();
  }
}
