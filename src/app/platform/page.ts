import { inject, Injector, signal, Type } from '@angular/core';
import type { PageName } from './page-name';

export type PageParams = Record<string, unknown>;

/** Whether both hold the same, down to the last value: each link brings an object of its own. */
export function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (!one || !other || typeof one !== 'object' || typeof other !== 'object') return false;
  const [values, others] = [one as PageParams, other as PageParams];
  const names = Object.keys(values);
  return (
    names.length === Object.keys(others).length && names.every((name) => isSame(values[name], others[name]))
  );
}

/** All that a page is told, as one record. What a link says comes as `item`, and goes before the rest. */
export const mergeParams = ({ item, ...params }: PageParams): PageParams => ({
  ...params,
  ...(item as object),
});

/** A page that can be opened: its name, and where its component is loaded from when it is first needed. */
export interface PageTarget {
  readonly name: PageName;
  readonly load: () => Promise<Type<unknown>>;
}

/** Asked before its page is left, with the page that is to be shown instead. */
export type LeaveGuard = (target: PageName) => boolean | Promise<boolean>;

/** One opened page, on the page stack or in a dialog. The page itself gets it with `injectPage()`. */
export class Page<Params extends object = PageParams> {
  leaveGuard?: LeaveGuard;
  /** Set while a step back leads to somewhere within the page, such as the form's step before. */
  onBack?: () => void;
  /** Set by a page that changes what it shows when it is asked for again, instead of opening over itself. */
  onReopen?: (params: PageParams) => void;
  /** Set once the page has done its work, or has none, and makes way for the next: no step back leads to it again. */
  isDone?: boolean;
  /** Set by its layout where the customer reads, fills in or pays: nothing lies over it. */
  readonly isUndisturbed = signal(false);
  /**
   * What the page is told by whoever opens it, be it the application or a link. Anybody can write a link: a page takes
   * from here what a stranger may say as well, and everything else from `params`.
   */
  readonly params: Partial<Params>;
  readonly isLinked: boolean;

  constructor(
    readonly name: PageName,
    /** What the application itself opens the page with. */
    readonly trustedParams: Partial<Params>,
    /** Closes the page wherever it is shown; a dialog hands `result` to whoever opened it. */
    readonly close: (result?: unknown) => Promise<void>,
  ) {
    this.isLinked = 'item' in trustedParams;
    this.params = mergeParams(trustedParams as PageParams) as Partial<Params>;
  }
}

/** What the component of an opened page, and all within it, is made with. */
export const pageInjector = (page: Page, parent: Injector) =>
  Injector.create({ parent, providers: [{ provide: Page, useValue: page }] });

/** The opened page that the component being built belongs to, with what it was opened with. */
export function injectPage<Params extends object = PageParams>(): Page<Params> {
  return inject<Page<Params>>(Page);
}
