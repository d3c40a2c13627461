import type { DialogOptions, OpenDialog } from '../platform/dialogs';
import type { PageParams } from '../platform/page';
import type { PageName, RouteName } from '../platform/page-name';

/** The functions of the root component that other parts of the application call. */
export interface RootScope {
  /** Replaces the page stack by a page, or pushes the page onto the stack. */
  gotoPage(page: RouteName, params?: PageParams, mode?: 'push'): void;
  /** Shows a page as a dialog on every platform. */
  openDialog(page: PageName, params?: PageParams, options?: DialogOptions): Promise<OpenDialog>;
  /** Opens a page over the current one: as a dialog on desktops, pushed onto the stack on phones. */
  openModalOrPage(page: PageName, params?: PageParams, options?: DialogOptions): void;
  /** Opens a page by its route name, with an optional query. Private pages require the login first. */
  tryToGoPage(target: string): void;
  extTryToGoPage(target: string): boolean;
  getObjectParam(query?: string): PageParams | undefined;
  openLogin(afterwards?: () => void): void;
  openRegistro(): void;
  openCasino(): void;
  openModalCookies(): void;
  openCookiesConsent(): void;
  openSlotsGame(url: string, buttonenabled: boolean): void;
  refreshBalance(silent?: boolean): void;
  createCookieNative(deviceType: string): void;
}
