import type { RootScope } from '../../core/root-scope';

/** The prefix of messages that contain the name of a page. */
const prefix = 'PROMOTIONPAGE@';

/** Opens the application's page that a promotions site requests with this message, if the message is such a request. */
export function openRequestedPage(message: unknown, rootScope: RootScope): void {
  if (typeof message === 'string' && message.includes(prefix))
    rootScope.extTryToGoPage(message.replace(prefix, ''));
}
