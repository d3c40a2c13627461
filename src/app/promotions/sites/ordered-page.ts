import type { RootScope } from '../../core/root-scope';

/** Before the name of a page. */
const order = 'PROMOTIONPAGE@';

/** Opens the page of the application that a site of promotions leads to, if that is what the site has said. */
export function openOrderedPage(message: unknown, rootScope: RootScope): void {
  if (typeof message === 'string' && message.includes(order))
    rootScope.extTryToGoPage(message.replace(order, ''));
}
