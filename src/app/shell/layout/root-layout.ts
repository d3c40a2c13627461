/*
 * Frames the page stack with the side menus, which stand as columns beside the page or open as
 * drawers. Host classes follow the menu state, while an effect opens or closes the left menu
 * according to the section of the top page.
 */
import { Component, computed, effect, inject, linkedSignal } from '@angular/core';
import { PageStack } from '../../platform/page-stack';
import { SideMenus } from '../../ui/side-menus';
import { Section, sectionOf } from '../routes';
import { RunningRequests } from '../running-requests';
import { LoadingLayer } from './loading-layer';
import { SideMenu } from './side-menu';

const sectionsWithSports: readonly Section[] = ['sportbook', 'user'];

/** What stands around the page stack on every page. */
@Component({
  selector: 'root-layout',
  imports: [LoadingLayer, SideMenu],
  host: {
    '[class.beside-left]': "menus.asColumns() && menus.isOpen('left')",
    '[class.beside-right]': "menus.asColumns() && menus.isOpen('right')",
    '[class.drawer-left]': "drawer() === 'left'",
    '[class.drawer-right]': "drawer() === 'right'",
  },
  templateUrl: './root-layout.html',
  styleUrl: './root-layout.css',
})
export class RootLayout {
  readonly #stack = inject(PageStack);
  protected readonly menus = inject(SideMenus);
  protected readonly requests = inject(RunningRequests);

  /** The open drawer, if the menus are drawers and one is open. */
  protected readonly drawer = computed(() => {
    if (this.menus.asColumns()) return undefined;
    // If both are open, the left one wins, so only one drawer class is set.
    return (['left', 'right'] as const).find((side) => this.menus.isOpen(side));
  });

  /** Pages without a section keep that of the page before them. */
  readonly #section = linkedSignal<Section | undefined, Section>({
    source: () => sectionOf(this.#stack.top()?.name),
    // From a 'user' page to one without a section, the value stays 'user'; with no section so far
    // it is 'sportbook'.
    computation: (section, before) => section ?? before?.value ?? 'sportbook',
  });
  readonly #withSports = computed(
    () => this.menus.asColumns() && sectionsWithSports.includes(this.#section()),
  );

  constructor() {
    // Going from 'sportbook' to 'user' leaves the computed value true, so that alone does not
    // reopen a menu the customer has closed. Drawers make it false, which closes the left menu.
    effect(() => {
      if (this.#withSports()) this.menus.open('left');
      else this.menus.close('left');
    });
  }
}
