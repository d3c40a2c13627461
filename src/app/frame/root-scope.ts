import type { DialogOptions } from '../platform/dialogs';
import type { PageParams } from '../platform/page';
import type { PageName } from '../platform/page-name';

/** What the root component offers to every other part of the application. */
export interface RootScope {
  storedParams: PageParams | undefined;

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
  saveDeviceId(deviceTag: string): void;
  createCookieNative(deviceType: string): void;
  loginPropBets(message: MessageEvent): void;
  firstloginPropBets(message: MessageEvent): void;
}
