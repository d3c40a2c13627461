import { get, postJson, ServerRequest, silently, Values } from '../core/http/server-request';
import type { C_UserCustomization } from '../core/models/user';
import { readFreeBets } from '../core/operations/promotions';
import { readOrderForm } from './order-form';
import type { OrderForm, raceBetTypes, TicketEntry } from './ticket';

/** A runner of a race that the customer picks to win (1) or to be placed (2). */
export interface RaceLineItem {
  readonly Id: number | string;
  readonly Place: number;
  /** At the starting price. */
  readonly OpenPrice: boolean;
  readonly Type: number;
  readonly SportHandle: string;
  readonly GreyhoundHorses: boolean;
}

/** A bet on the first runners of a race. */
export interface GreyhoundHorseBet {
  readonly BetType: keyof typeof raceBetTypes;
  readonly Date: string;
  readonly Id: number | string;
  readonly Paddock: string;
  readonly Handicap: unknown;
  readonly Ordered: boolean;
  readonly GameId: number | string;
  readonly SportHandle: string;
  readonly Participants: readonly {
    readonly OpenPrice: boolean;
    readonly Id: number | string;
    readonly Name: string;
    readonly Place: number;
  }[];
}

/** What changes the order form, or reads it. Every one answers with the whole of it. */
export type OrderRequest = ServerRequest<OrderForm>;

/** The time keeps caches from answering. */
const orderForm = (path: string, values: Values = {}): OrderRequest =>
  get('main', path, { ...values, _: Date.now() }, readOrderForm);
const sending = (path: string, value: unknown): OrderRequest =>
  silently({ ...postJson('main', path, value), read: readOrderForm });

export const currentOrder = () => silently(orderForm('NoSessionTimeout/getOrder'));
/** The order form at the present odds. */
export const update = () => silently(orderForm('orderform/update'));
export const clearOrder = () => orderForm('orderform/Clearorder');
/** A new order form with the selections of the last one. */
export const recoverLastOrder = () => orderForm('orderform/RecoverLastOrder');

/** Sent again for a selection that is in the order form, it takes that one out. */
export const addItemById = (itemid: string | number) =>
  silently(orderForm('orderform/additembyid', { itemid }));
export const addGreyhoundHorseById = (runner: RaceLineItem) =>
  sending('orderform/AddGreyhoundHorseById', runner);
export const addGreyhoundHorseBet = (bet: GreyhoundHorseBet) =>
  sending('orderform/addGreyhoundHorseBet', bet);
export const removeItemByIndex = ({ IsBet, Index }: TicketEntry) =>
  orderForm(IsBet ? 'orderform/RemoveBet' : 'orderform/RemoveItem', { index: Index });

export const changeSelection = ({ IsBet, Index }: TicketEntry) =>
  orderForm(IsBet ? 'orderform/ChangeBetSelection' : 'orderform/ChangeSelection', { index: Index });
export const changeBank = ({ Index }: TicketEntry) => orderForm('orderform/ChangeBank', { index: Index });

export const changeBetType = (type: number) => orderForm('orderform/ChangeType', { type });
export const changeMultipleCombinations = (c: number) => orderForm('orderform/Combinations', { c });

/** The stake of the ticket; several singles take it each. */
export const changeAmountBet = (total: number) => orderForm('orderform/ChangeTotal', { total });
/** The stake of one entry. */
export const setAmountSelection = ({ IsBet, Index }: TicketEntry, Amount: number) =>
  orderForm(IsBet ? 'NoSessionOrderForm/SetGreyhoundHorseAmount' : 'NoSessionOrderForm/SetAmount', {
    index: Index,
    Amount,
  });

/** The customer's free bets; the answer is no order form. */
export const getActiveVouchers = () =>
  get('main', 'orderform/GetUserActiveVouchers', { checkDepositsFB: false, _: Date.now() }, readFreeBets);
export const addFreebet = (voucherId: string) => orderForm('orderform/AddFreebet', { voucherId });
export const removeFreebet = () => silently(orderForm('orderform/RemoveFreebet'));

/** Places the bet, asks what the traders say about it, or takes their offer. */
export const closeBet = (accepted: C_UserCustomization) =>
  orderForm('orderform/closebet', {
    autoAcceptOddDownChanges: accepted.AutoAcceptOddDownChanges,
    autoAcceptOddUpChanges: accepted.AutoAcceptOddUpChanges,
  });
