import { computed, inject, Service, signal } from '@angular/core';
import { GlobalVars } from '../frame/global-vars';

export type Side = 'left' | 'right';

/** The least width at which a desktop window has room for columns beside its page. */
const columnsFrom = 1000;

/**
 * Which side menus are open. Wide desktop windows show them as columns beside the page, every other window as
 * drawers that push the page aside.
 */
@Service()
export class SideMenus {
  readonly #globalVars = inject(GlobalVars);
  readonly #wide = signal(innerWidth >= columnsFrom);
  readonly #open = { left: signal(false), right: signal(false) };

  readonly asColumns = computed(() => this.#globalVars.isDesktop && this.#wide());

  constructor() {
    addEventListener('resize', () => this.#wide.set(innerWidth >= columnsFrom));
  }

  isOpen(side: Side): boolean {
    return this.#open[side]();
  }

  open(side: Side): void {
    this.#open[side].set(true);
  }

  close(side: Side): void {
    this.#open[side].set(false);
  }

  toggle(side: Side): void {
    this.#open[side].update((open) => !open);
  }

  /** After a choice in a menu: a drawer gives way to what was chosen, a column stays. */
  closeDrawer(side: Side): void {
    if (!this.asColumns()) this.close(side);
  }
}
