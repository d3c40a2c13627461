import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../frame/global-vars';
import { TolvanIcon } from '../icon/icon';
import { SideMenus } from '../side-menus';

/** The bar at the top of every page. */
@Component({
  selector: 'tolvan-navbar',
  imports: [TolvanIcon],
  templateUrl: './tolvan-navbar.html',
  styleUrl: './tolvan-navbar.css',
})
export class TolvanNavbar {
  protected readonly menus = inject(SideMenus);
  protected readonly globalVars = inject(GlobalVars);
}
