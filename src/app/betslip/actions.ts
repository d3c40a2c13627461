import type { FreebetVoucher } from '../core/operations/promotions';
import type { SystemBetOption } from './bet-choices';
import type { TicketEntry, TicketLineItem } from './ticket';
import type { GreyhoundHorseBet, RaceLineItem } from './ticket-operations';

/** A result that the customer tapped. */
export interface PickedResult {
  readonly NodeId?: string;
  readonly IsLive?: boolean;
}

/** Everything that can happen to the bet slip, with what it happens to. */
export interface Payloads {
  /** Reads the slip that the server holds: at the start, and when another customer may have come. */
  'TICKET.INIT': void;
  /** Asks for the present odds, and clears the errors that the customer has read. */
  'TICKET.UPDATE': void;
  /** Puts a result into the slip, or takes it out when it is there already. */
  'TICKET.ADD_BY_ID': PickedResult | string | number;
  'TICKET.ADD_RACE_BY_ID': RaceLineItem;
  'TICKET.PLACE_RACE_BET': GreyhoundHorseBet;
  'TICKET.DELETE': TicketEntry;
  /** Empties the slip, or lets go of the placed bet that it shows. */
  'TICKET.DELETE_ALL': void;
  /** Begins anew with the selections of the bet that the slip shows. */
  'TICKET.KEEP_SELECTIONS': void;
  'TICKET.OPEN': void;
  'TICKET.CLOSE': void;
  'TICKET.CHANGE_BET_TYPE': number;
  'TICKET.SET_NEW_MULTIPLE_SELECTION': Pick<SystemBetOption, 'value'>;
  /** What stands in a field for the stake of the ticket. It counts once the customer pauses. */
  'TICKET.UPDATE_AMOUNT': string | number;

  'TICKET.TOGGLE_FREEBET': void;
  'TICKET.ADD_FREEBET': Pick<FreebetVoucher, 'VoucherCode'>;
  'TICKET.CANCEL_FREEBET': void;
  'TICKET.OPEN_BONUS': void;

  /** The customer's press on the button that places the bet, or that takes an offer of the traders. */
  'TICKET.PLACE_BET': void;
  'TICKET.PRESENT_ODD_ACCEPTANCE': void;
  /** "0" any change, "1" higher odds only, "2" none. */
  'TICKET.CHANGE_USER_ODD_ACCEPTANCE': string;

  /** Leaves an entry out of the bet, or takes it in again: `IsSelected` is as it is to be. */
  'LINE_ITEM.TICK': TicketEntry;
  /** Makes a selection a banker, or no longer: `IsBanked` is as it is to be. */
  'LINE_ITEM.BANK': TicketLineItem;
  /** Opens the keypad for the stake of one entry. */
  'LINE_ITEM.SELECT': TicketEntry;
  'LINE_ITEM.UNSELECT': void;
  /** What has been typed so far. */
  'KEYBOARD.UPDATE_AMOUNT_LOCAL': string;
  'KEYBOARD.UPDATE_AMOUNT': string | number;
}

export type ActionType = keyof Payloads;
type Carrying<Payload> = [Payload] extends [void]
  ? { readonly payload?: void }
  : { readonly payload: Payload };

export type TicketAction<Type extends ActionType = ActionType> = {
  [Each in Type]: { readonly type: Each } & Carrying<Payloads[Each]>;
}[Type];
