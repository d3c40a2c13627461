import type { GlobalVars } from '../core/global-vars';
import type { Page } from '../platform/page';

/** Leads back to where the customer came from; whoever has come by a link, to the home page. */
export function leavePage(page: Page<object>, { gNav, rootScope }: GlobalVars): void {
  // He may have gone elsewhere before he has read that nobody can bet here any more.
  if (gNav.top() !== page) return;
  if (gNav.canGoBack()) void gNav.pop();
  else rootScope.gotoPage('HomePage');
}
