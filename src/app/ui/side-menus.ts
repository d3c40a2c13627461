import { computed, inject, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { GlobalVars } from '../core/global-vars';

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
  readonly #opened = new Subject<Side>();

  readonly asColumns = computed(() => this.#globalVars.isDesktop && this.#wide());
  /** The open drawer, if the menus are drawers and one is open. */
  readonly drawer = computed(() => {
    if (this.asColumns()) return undefined;
    return (['left', 'right'] as const).find((side) => this.isOpen(side));
  });
  /** Tells each menu that the customer opens; a column that comes and goes with the pages is not told. */
  readonly opened = this.#opened.asObservable();

  constructor() {
    addEventListener('resize', () => this.#wide.set(innerWidth >= columnsFrom));
  }

  isOpen(side: Side): boolean {
    return this.#open[side]();
  }

  open(side: Side): void {
    if (this.isOpen(side)) return;
    this.show(side, true);
    this.#opened.next(side);
  }

  close(side: Side): void {
    this.show(side, false);
  }

  toggle(side: Side): void {
    if (this.isOpen(side)) this.close(side);
    else this.open(side);
  }

  /** Shows or hides a column with the page it belongs to. */
  show(side: Side, open: boolean): void {
    this.#open[side].set(open);
  }

  /** After a choice in a menu: a drawer gives way to what was chosen, a column stays. */
  closeDrawer(side: Side): void {
    if (!this.asColumns()) this.close(side);
  }
}
