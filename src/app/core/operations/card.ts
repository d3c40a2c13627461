import { get, post, readOnly } from '../http/server-request';
import { flag, withDefault, record, text } from '../read';
import type { SuccessReply } from './replies';

/** The loyalty card that is linked to the customer's account. */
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
/** `success` means that the customer can't get a card until the identity documents are verified. */
export const checkCanSendTolvan = () =>
  get<SuccessReply | null>('main', 'TolvanCard/DocAndResidentNotAllowed');
