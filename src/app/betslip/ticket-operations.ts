import { get, silently } from '../frame/http/server-request';
import type { C_TicketApuestas } from './ticket';

/** Every operation answers with the whole order form. The time keeps caches from answering. */
const orderForm = (path: string, values: object = {}) =>
  get<Partial<C_TicketApuestas>>('main', path, { ...values, _: Date.now() });

export const currentOrder = () => silently(orderForm('NoSessionTimeout/getOrder'));
export const clearOrder = () => orderForm('orderform/Clearorder');
/** Sent again for a selection that is in the order form, it takes that one out. */
export const addItemById = (itemid: string | number) =>
  silently(orderForm('orderform/additembyid', { itemid }));
export const removeFreebet = () => silently(orderForm('orderform/RemoveFreebet'));
