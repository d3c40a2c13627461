import type { FreebetVoucher } from '../core/operations/promotions';
import type { SystemBetOption } from './bet-choices';
import type { TicketEntry, TicketLineItem } from './ticket';
import type { GreyhoundHorseBet, RaceLineItem } from './ticket-operations';

/** A result that the customer clicked. */
export interface PickedResult {
  readonly NodeId?: string;
  readonly IsLive?: boolean;
}

/** All actions of the bet slip, with the type of their payload. */
export interface Payloads {
  /** Loads the slip from the server: at the start, and when another customer may have logged in. */
  'TICKET.INIT': void;
  /** Loads the current odds, and clears the errors that the customer has read. */
  'TICKET.UPDATE': void;
  /** Adds a result to the slip, or removes it when the slip contains it already. */
  'TICKET.ADD_BY_ID': PickedResult | string | number;
  'TICKET.ADD_RACE_BY_ID': RaceLineItem;
  'TICKET.PLACE_RACE_BET': GreyhoundHorseBet;
  'TICKET.DELETE': TicketEntry;
  /** Empties the slip, or closes the placed bet that it shows. */
  'TICKET.DELETE_ALL': void;
  /** Starts a new slip with the selections of the bet that the slip shows. */
  'TICKET.KEEP_SELECTIONS': void;
  'TICKET.OPEN': void;
  'TICKET.CLOSE': void;
  'TICKET.CHANGE_BET_TYPE': number;
  'TICKET.SET_NEW_MULTIPLE_SELECTION': Pick<SystemBetOption, 'value'>;
  /** The text of the field for the total stake. It is saved once the customer stops typing. */
  'TICKET.UPDATE_AMOUNT': string | number;

  'TICKET.TOGGLE_FREEBET': void;
  'TICKET.ADD_FREEBET': Pick<FreebetVoucher, 'VoucherCode'>;
  'TICKET.CANCEL_FREEBET': void;
  'TICKET.OPEN_BONUS': void;

  /** A click on the button that places the bet or accepts an offer of the traders. */
  'TICKET.PLACE_BET': void;
  'TICKET.PRESENT_ODD_ACCEPTANCE': void;
  /** The changed odds that are accepted without a prompt: "0" all, "1" higher odds only, "2" none. */
  'TICKET.CHANGE_USER_ODD_ACCEPTANCE': string;

  /** Excludes an entry from the bet or includes it again. `IsSelected` carries the new value. */
  'LINE_ITEM.TICK': TicketEntry;
  /** Marks a selection as a banker or removes the mark. `IsBanked` carries the new value. */
  'LINE_ITEM.BANK': TicketLineItem;
  /** Opens the keypad for the stake of one entry. */
  'LINE_ITEM.SELECT': TicketEntry;
  'LINE_ITEM.UNSELECT': void;
  /** The text that the keypad shows while the customer is typing. */
  'KEYBOARD.UPDATE_AMOUNT_LOCAL': string;
  'KEYBOARD.UPDATE_AMOUNT': string | number;
}

export type ActionType = keyof Payloads;
type WithPayload<Payload> = [Payload] extends [void]
  ? { readonly payload?: void }
  : { readonly payload: Payload };

export type TicketAction<Type extends ActionType = ActionType> = {
  [Each in Type]: { readonly type: Each } & WithPayload<Payloads[Each]>;
}[Type];
