/*
 * Connects the template of the left menu to the services that do the work. Entries come from
 * `SportsMenuService`, and the handlers for search, shortcuts and sports each close the drawer
 * before they pass the choice on. The top of the page stack determines which sport counts as
 * current.
 */
import { Component, computed, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { TranslatePipe } from '../../core/translate-pipe';
import { UpdatesService } from '../../core/updates.service';
import { PageStack } from '../../platform/page-stack';
import type { C_Sport } from '../../sportsbook/data/catalogue';
import { SportOpener } from '../../sportsbook/data/sport-opener';
import { TolvanIcon } from '../../ui/icon/icon';
import { SideMenus } from '../../ui/side-menus';
import { RouterService } from '../router.service';
import type { Shortcut } from './shortcuts';
import { SportsMenuService } from './sports-menu.service';

/** The left menu: sports and the other products. */
@Component({
  selector: 'sports-menu',
  imports: [TolvanIcon, TranslatePipe],
  templateUrl: './sports-menu.html',
  styleUrls: ['./menu.css', './sports-menu.css'],
})
export class SportsMenu {
  readonly #router = inject(RouterService);
  readonly #sportOpener = inject(SportOpener);
  readonly #stack = inject(PageStack);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly menus = inject(SideMenus);
  protected readonly menu = inject(SportsMenuService);
  protected readonly version = inject(UpdatesService).version;
  /** The sport of the current page, or of the league or event that the page shows. */
  protected readonly currentSport = computed(() => {
    // With an empty stack all three sources are undefined, and so is the result. The first source
    // that exists wins: a market without a `SportHandle` does not fall through to the league. A
    // page with neither, opened with SportHandle 'golf' in its own parameters, gives 'golf'.
    const { trustedParams, params } = this.#stack.top() ?? {};
    return (
      (trustedParams?.['market'] ?? trustedParams?.['league'] ?? params) as Partial<C_Sport> | undefined
    )?.SportHandle;
  });

  protected search(): void {
    this.menus.closeDrawer('left');
    void this.#router.openPage('ModalBuscador', {}, 'push');
  }

  /**
   * The service reads the current address for its event, so nothing may navigate before this call.
   */
  protected open(shortcut: Shortcut): void {
    this.menus.closeDrawer('left');
    this.menu.open(shortcut);
  }

  protected openSport(sport: C_Sport, highlighted = false): void {
    this.menus.closeDrawer('left');
    this.#sportOpener.open(sport, highlighted);
  }
}
