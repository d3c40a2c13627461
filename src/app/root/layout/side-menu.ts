import { afterRenderEffect, Component, ElementRef, inject, input } from '@angular/core';
import { Side, SideMenus } from '../../ui/side-menus';

/** The container of a side menu. A menu that the customer opens gets the focus, and returns it when it closes. */
@Component({
  selector: 'side-menu',
  host: {
    role: 'navigation',
    tabindex: '-1',
    '[class]': 'side()',
    '[class.open]': 'menus.isOpen(side())',
    '[class.column]': 'menus.asColumns()',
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
      // On wide screens, the left menu opens and closes with the page, not by the customer.
      if (this.side() === 'right' || !this.menus.asColumns()) this.#moveFocus(open);
    });
  }

  #moveFocus(open: boolean): void {
    if (open) {
      this.#focusBefore = document.activeElement;
      this.#element.focus({ preventScroll: true });
    } else if (this.#element.contains(document.activeElement)) {
      (this.#focusBefore as HTMLElement | null)?.focus();
    }
  }
}
