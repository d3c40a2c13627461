import { get, post, silently } from '../http/server-request';
import type { SuccessReply } from './replies';

/** The card that the customer's account is linked with. */
export const loadTolvanCard = () =>
  silently(post<SuccessReply & { cardnumber: string }>('main', 'TolvanCard/GetUserCardNumber'));
/** The second card that Mexican customers may have. */
export const loadKolbrinCard = () =>
  silently(post<SuccessReply>('main', 'TolvanCard/GetUserKolbrinCardNumber'));

/** `success` tells that the customer may have no card before the identity documents are verified. */
export const checkCanSendTolvan = () =>
  get<SuccessReply | null>('main', 'TolvanCard/DocAndResidentNotAllowed');
