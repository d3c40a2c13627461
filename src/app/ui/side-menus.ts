import { computed, inject, Service, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { GlobalVars } from '../core/global-vars';

export type Side = 'left' | 'right';

/** In pixels: desktop windows of at least this width show the menus as columns beside the page. */
const minColumnsWidth = 1000;

/**
 * Which side menus are open. Wide desktop windows show them as columns beside the page, all other
 * windows as drawers.
 */
@Service()
export class SideMenus {
  readonly #globalVars = inject(GlobalVars);
  readonly #wide = signal(innerWidth >= minColumnsWidth);
  readonly #open = { left: signal(false), right: signal(false) };
  readonly #opened = new Subject<Side>();

  readonly asColumns = computed(() => this.#globalVars.isDesktop && this.#wide());
  /** The open drawer, if the menus are drawers and one is open. */
  readonly drawer = computed(() => {
    if (this.asColumns()) return undefined;
    return (['left', 'right'] as const).find((side) => this.isOpen(side));
  });
  /** Emits when the user opens a menu, but not when a column appears together with a page. */
  readonly opened = this.#opened.asObservable();

  constructor() {
    addEventListener('resize', () => this.#wide.set(innerWidth >= minColumnsWidth));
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

  /** Sets the state without an event from `opened`, for columns that belong to a page. */
  show(side: Side, open: boolean): void {
    this.#open[side].set(open);
  }

  /** To be called after a choice in a menu: closes a drawer, but not a column. */
  closeDrawer(side: Side): void {
    if (!this.asColumns()) this.close(side);
  }
}
