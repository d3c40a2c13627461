import { get, postJson, ServerRequest, silently, Values } from '../core/http/server-request';
import type { C_UserCustomization } from '../core/models/user';
import { readFreeBets } from '../core/operations/promotions';
import { readOrderForm } from './order-form';
import type { OrderForm, raceBetTypes, TicketEntry } from './ticket';

/** A bet on one runner of a race. `Place` is 1 (to win) or 2 (to be placed). */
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

/** A request that reads or changes the order form. The reply is always the whole order form. */
export type OrderRequest = ServerRequest<OrderForm>;

/** The timestamp prevents cached replies. */
const getOrderForm = (path: string, values: Values = {}): OrderRequest =>
  get('main', path, { ...values, _: Date.now() }, readOrderForm);
const postOrderForm = (path: string, value: unknown): OrderRequest =>
  silently({ ...postJson('main', path, value), read: readOrderForm });

export const currentOrder = () => silently(getOrderForm('NoSessionTimeout/getOrder'));
/** The order form at the current odds. */
export const update = () => silently(getOrderForm('orderform/update'));
export const clearOrder = () => getOrderForm('orderform/Clearorder');
/** Starts a new order form with the selections of the last one. */
export const recoverLastOrder = () => getOrderForm('orderform/RecoverLastOrder');

/** Toggles a selection: the server removes one that the order form contains already. */
export const addItemById = (itemid: string | number) =>
  silently(getOrderForm('orderform/additembyid', { itemid }));
export const addGreyhoundHorseById = (runner: RaceLineItem) =>
  postOrderForm('orderform/AddGreyhoundHorseById', runner);
export const addGreyhoundHorseBet = (bet: GreyhoundHorseBet) =>
  postOrderForm('orderform/addGreyhoundHorseBet', bet);
export const removeItemByIndex = ({ IsBet, Index }: TicketEntry) =>
  getOrderForm(IsBet ? 'orderform/RemoveBet' : 'orderform/RemoveItem', { index: Index });

export const changeSelection = ({ IsBet, Index }: TicketEntry) =>
  getOrderForm(IsBet ? 'orderform/ChangeBetSelection' : 'orderform/ChangeSelection', { index: Index });
export const changeBank = ({ Index }: TicketEntry) => getOrderForm('orderform/ChangeBank', { index: Index });

export const changeBetType = (type: number) => getOrderForm('orderform/ChangeType', { type });
export const changeMultipleCombinations = (c: number) => getOrderForm('orderform/Combinations', { c });

/** Sets the total stake, or the same stake for each of several singles. */
export const changeAmountBet = (total: number) => getOrderForm('orderform/ChangeTotal', { total });
/** Sets the stake of one entry. */
export const setAmountSelection = ({ IsBet, Index }: TicketEntry, Amount: number) =>
  getOrderForm(IsBet ? 'NoSessionOrderForm/SetGreyhoundHorseAmount' : 'NoSessionOrderForm/SetAmount', {
    index: Index,
    Amount,
  });

/** The customer's free bets. Unlike the other operations, the reply is not an order form. */
export const getActiveVouchers = () =>
  get('main', 'orderform/GetUserActiveVouchers', { checkDepositsFB: false, _: Date.now() }, readFreeBets);
export const addFreebet = (voucherId: string) => getOrderForm('orderform/AddFreebet', { voucherId });
export const removeFreebet = () => silently(getOrderForm('orderform/RemoveFreebet'));

/** Places the bet. The same request polls a review of the traders, and accepts their offer. */
export const closeBet = (accepted: C_UserCustomization) =>
  getOrderForm('orderform/closebet', {
    autoAcceptOddDownChanges: accepted.AutoAcceptOddDownChanges,
    autoAcceptOddUpChanges: accepted.AutoAcceptOddUpChanges,
  });
