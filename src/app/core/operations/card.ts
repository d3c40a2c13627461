import { get, post, readOnly } from '../http/server-request';
import { flag, withDefault, record, text } from '../read';
import type { SuccessReply } from './replies';

/** The card that the customer's account is linked with. */
export const loadTolvanCard = () =>
  readOnly(
    post('main', 'TolvanCard/GetUserCardNumber', undefined, {
      silent: true,
      read: record<SuccessReply & { cardnumber: string }>({
        success: withDefault(flag, false),
        cardnumber: withDefault(text, ''),
      }),
    }),
  );
/** `success` tells that the customer may have no card before the identity documents are verified. */
export const checkCanSendTolvan = () =>
  get<SuccessReply | null>('main', 'TolvanCard/DocAndResidentNotAllowed');
