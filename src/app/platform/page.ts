import { inject, Injector, signal, Type } from '@angular/core';
import type { PageName } from './page-name';

export type PageParams = Record<string, unknown>;

/** Compares two values by their content. The same link has a new object with parameters each time. */
export function isDeepEqual(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (!one || !other || typeof one !== 'object' || typeof other !== 'object') return false;
  const [values, others] = [one as PageParams, other as PageParams];
  const names = Object.keys(values);
  return (
    names.length === Object.keys(others).length &&
    names.every((name) => isDeepEqual(values[name], others[name]))
  );
}

/** Merges all parameters of a page. Those of a link come as `item` and take precedence. */
export const mergeParams = ({ item, ...params }: PageParams): PageParams => ({
  ...params,
  ...(item as object),
});

/** A page that can be opened. Its component is loaded when it is first needed. */
export interface PageTarget {
  readonly name: PageName;
  readonly load: () => Promise<Type<unknown>>;
}

/** Decides whether the user may leave a page for `target`. */
export type LeaveGuard = (target: PageName) => boolean | Promise<boolean>;

/** One opened page, on the page stack or in a dialog. Its component gets this object with `injectPage()`. */
export class Page<Params extends object = PageParams> {
  leaveGuard?: LeaveGuard;
  /** Handles "back" within the page, for example by showing the previous step of a form. */
  onBack?: () => void;
  /** Set by a page that updates its content when it is opened again. Without it, a second instance is opened. */
  onReopen?: (params: PageParams) => void;
  /** True when the page has nothing left to do, such as a form that was sent: "back" then skips it. */
  isDone?: boolean;
  /** True where the customer reads, fills in a form or pays: no floating window covers the page. Set by its layout. */
  readonly hidesFloatingWindows = signal(false);
  /**
   * The parameters, whether they come from the application or from a link. Links can be forged: what only the
   * application may decide, such as the address of a game, has to be read from `trustedParams`.
   */
  readonly params: Partial<Params>;
  readonly isLinked: boolean;

  constructor(
    readonly name: PageName,
    /** The parameters that the application itself passed. Those of a link are in their `item`. */
    readonly trustedParams: Partial<Params>,
    /** Closes the page or its dialog. The caller that opened the dialog gets `result`. */
    readonly close: (result?: unknown) => Promise<void>,
  ) {
    this.isLinked = 'item' in trustedParams;
    this.params = mergeParams(trustedParams as PageParams) as Partial<Params>;
  }
}

/** The injector of a page's component, which provides the `Page`. */
export const pageInjector = (page: Page, parent: Injector) =>
  Injector.create({ parent, providers: [{ provide: Page, useValue: page }] });

/** Returns the page of the component that calls this function in its constructor or in a field. */
export function injectPage<Params extends object = PageParams>(): Page<Params> {
  return inject<Page<Params>>(Page);
}
