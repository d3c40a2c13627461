/*
 * Hosts the projected content of one side menu and reflects its state in classes. After rendering,
 * an effect moves the focus into an opened drawer and back out of a closed one; columns leave the
 * focus alone.
 */
import { afterRenderEffect, Component, ElementRef, inject, input } from '@angular/core';
import { Side, SideMenus } from '../../ui/side-menus';

/** The place of one side menu. An open drawer holds the keyboard; closing it gives the keyboard back. */
@Component({
  selector: 'side-menu',
  host: {
    role: 'navigation',
    tabindex: '-1',
    '[class]': 'side()',
    '[class.open]': 'menus.isOpen(side())',
    '[class.column]': 'menus.asColumns()',
    '(keydown.escape)': 'menus.closeDrawer(side())',
  },
  template: `<ng-content />`,
  styleUrl: './side-menu.css',
})
export class SideMenu {
  protected readonly menus = inject(SideMenus);
  readonly #element: HTMLElement = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly side = input.required<Side>();
  #focusBefore: Element | null = null;

  constructor() {
    afterRenderEffect(() => {
      const open = this.menus.isOpen(this.side());
      if (!this.menus.asColumns()) this.#moveFocus(open);
    });
  }

  #moveFocus(open: boolean): void {
    if (open) {
      // Must be read before the focus moves, or the menu itself would be remembered.
      this.#focusBefore = document.activeElement;
      this.#element.focus({ preventScroll: true });
    } else if (this.#element.contains(document.activeElement)) {
      // Only focus still inside the menu is returned; a customer who has moved on elsewhere keeps
      // his place.
      (this.#focusBefore as HTMLElement | null)?.focus();
    }
  }
}
