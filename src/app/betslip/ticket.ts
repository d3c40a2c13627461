/** One selection of the bet slip. */
export interface TicketLineItem {
  readonly Index: number;
  /** The node id of the result that the customer picked. */
  readonly Id: number;
}

/** The bet slip: the order form that the server holds for the session. */
export class C_TicketApuestas {
  readonly LineItems: readonly TicketLineItem[] = [];
  /** Forecast and tricast bets on races. */
  readonly GreyhoundHorsebets: readonly TicketLineItem[] = [];
  readonly FreeBetVoucherId?: string;
  /** The number of a slip whose bet has been placed. */
  readonly TicketNumber?: string | null;
  /** Tells that a trader looks at the bet. */
  readonly OveraskInfo?: object | null;

  static parse(orderForm: Partial<C_TicketApuestas> | null): C_TicketApuestas {
    return Object.assign(new C_TicketApuestas(), orderForm);
  }

  get numberOfSelections(): number {
    return this.LineItems.length + this.GreyhoundHorsebets.length;
  }
}
