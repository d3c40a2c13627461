import type { GlobalVars } from '../core/global-vars';
import type { Page } from '../platform/page';

/** Returns to the page before, or opens the home page if there is none, as after a link. */
export function leavePage(page: Page<object>, { gNav, rootScope }: GlobalVars): void {
  // The customer may have opened another page before closing the message that led here.
  if (gNav.top() !== page) return;
  if (gNav.canGoBack()) void gNav.pop();
  else rootScope.gotoPage('HomePage');
}
