import type { DialogOptions, OpenDialog } from '../platform/dialogs';
import type { PageParams } from '../platform/page';
import type { PageName, RouteName } from '../platform/page-name';

/** What the root component offers to every other part of the application. */
export interface RootScope {
  /** Makes a page the root of the stack, or pushes it onto the present one. */
  gotoPage(page: RouteName, params?: PageParams, mode?: 'push'): void;
  /** Shows a page as a dialog on every platform. */
  openDialog(page: PageName, params?: PageParams, options?: DialogOptions): Promise<OpenDialog>;
  /** Opens a page over the present one: as a dialog on desktops, pushed on phones. */
  openModalOrPage(page: PageName, params?: PageParams, options?: DialogOptions): void;
  /** Opens a page by its route name, with an optional query; a private page asks for the login first. */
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
