import { isRacing } from '../sportsbook/data/races';

/** The common fields of a selection and of a bet on the first runners of a race. */
interface Entry {
  /** The position in the list, from 1. It changes when an entry before this one is removed. */
  readonly Index: number;
  /** The node id of the chosen result; for a race bet, that of the race. */
  readonly Id: number;
  readonly SportHandle?: string;
  /** -1 means the starting price of a runner. */
  readonly Odd: number;
  readonly Amount: number;
  readonly TotalPotentialWin: number;
  /** Set when the entry has been placed as a bet of its own. */
  readonly TicketNumber?: string;
  readonly LineErrorMessages?: readonly string[];
  /** False while the customer excludes the entry from the bet. It stays in the slip. */
  readonly IsSelected?: boolean;
  /** The customer is typing the stake of this entry. */
  readonly Selected?: boolean;
  /** The stake to show: the text that is being typed, otherwise `Amount`. */
  readonly AmountLocal?: number | string;
}

export interface TicketLineItem extends Entry {
  readonly IsBet?: false;
  readonly EventId?: string | number;
  readonly EventName?: string;
  readonly EventDate?: string;
  readonly GameName?: string;
  readonly ResultName?: string;
  readonly ResultsNr?: string;
  /** The odds have risen or fallen since the customer saw them. */
  readonly upOdd?: boolean;
  readonly downOdd?: boolean;
  readonly LiveStatus?: boolean;
  /** The market is suspended. */
  readonly GameLocked?: boolean;
  /** A banker is part of every bet of a system. */
  readonly IsBanked?: boolean;
  readonly GreyhoundHorses?: boolean;
  /** For a runner: 1 to win, 2 to be placed. */
  readonly Place?: number;
}

/** The codes of bets on the first two and on the first three runners of a race. */
export const raceBetTypes = { Forecast: 13004, Tricast: 13008 } as const;

/** A bet on the first runners of a race. */
export interface TicketRaceBet extends Entry {
  readonly IsBet: true;
  readonly BetType: number;
  readonly Date: string;
  readonly Paddock: string;
  readonly Ordered: boolean;
  /** A `Place` of -1 means any place, and an empty `Name` any other runner. */
  readonly Participants: readonly { readonly Place: number; readonly Name: string }[];
}

export type TicketEntry = TicketLineItem | TicketRaceBet;

export const betTypes = { single: 0, combined: 1, system: 2, multiple: 3 } as const;

/** Whether an entry is included in the bet. */
export const isIncluded = ({ IsSelected }: TicketEntry) => IsSelected !== false;

/**
 * The state of the bet. The operator's traders review a high bet (pending), and accept it, offer a lower stake or
 * reject it.
 */
export type Outcome = 'open' | 'pending' | 'offer' | 'rejected' | 'placed';

/** How an offer of the traders ends without a bet. */
export type OfferEnd = 'declined' | 'timed-out';

/** The results of a review, by the server's code (0 to 3). */
const reviewResults: readonly Outcome[] = ['pending', 'offer', 'placed', 'rejected'];

export interface OveraskInfo {
  readonly Status: number;
  /** The stake that the traders offer. */
  readonly MaxStake?: number;
  readonly ExpiryDate?: string;
}

/** Each threshold is a multiplier: 1.05 pays 5 % more. */
export interface AccaBonus {
  readonly CurrentLegsThresholdOdds: number;
  readonly NextLegsThreshold: number;
  readonly NextLegsThresholdOdds: number;
}

/** The server's error code for changed odds. */
const oddsChanged = '51937';

/** The order form as the server sends it. */
export type OrderForm = Partial<C_TicketApuestas>;

/** The bet slip, which the server stores in the session as its order form. Immutable. */
export class C_TicketApuestas {
  readonly LineItems: readonly TicketLineItem[] = [];
  readonly GreyhoundHorsebets: readonly TicketRaceBet[] = [];
  readonly BetType: number = betTypes.single;
  /** The server offers multiple bets instead of combined ones. */
  readonly MultipleChoice: boolean = false;
  /** The highest number of legs of a combined bet; 0 when the selections cannot be combined. */
  readonly MaxCombinations: number = 0;
  readonly NumberOfResults: number = 0;
  readonly NumberOfBanks: number = 0;
  /** How many legs each bet of a system has. */
  readonly Combinations: number = 2;
  readonly TotalBets: number = 0;
  readonly Total: number = 1;
  readonly Odd: number = 0;
  /** In hundredths once the bet is placed. */
  readonly TotalPotentialWin: number = 0;
  /** The winnings without the bonus for accumulators, never in hundredths. */
  readonly TotalPotentialWinWithoutBoost: number = 0;
  readonly TicketNumber: string = '';
  readonly OrderErrors: Readonly<Record<string, string>> = {};
  readonly OrderErrorMessages: readonly string[] = [];
  readonly OveraskInfo?: OveraskInfo;
  readonly ApplicableAccaBonus?: AccaBonus;
  readonly FreebetInstance?: { readonly Amount: number };
  readonly FreeBetVoucherId?: string;

  /** Whether the slip is expanded. */
  readonly Opened: boolean = false;
  /** The total stake to show: the text that is being typed, otherwise `Total`. */
  readonly TotalLocal: string = '';
  /** Set when the customer has declined the offer of the traders or let it expire. */
  readonly overaskTimeOut?: OfferEnd;
  /** The customer has to accept changed odds before he can bet. */
  readonly hasChangesInOdds: boolean = false;

  /** Creates a slip from a complete order form. Missing fields get the values of an empty slip. */
  static parse(orderForm: OrderForm): C_TicketApuestas {
    return new C_TicketApuestas().with(orderForm).setSingleTicketNumber();
  }

  with(changes: OrderForm): C_TicketApuestas {
    return Object.assign(new C_TicketApuestas(), this, changes);
  }

  get entries(): readonly TicketEntry[] {
    return [...this.LineItems, ...this.GreyhoundHorsebets];
  }

  /** The entries that are included in the bet. */
  get includedEntries(): readonly TicketEntry[] {
    return this.entries.filter(isIncluded);
  }

  /** `key` comes from `keyOf`. */
  find(key: string): TicketEntry | undefined {
    return this.entries.find((entry) => keyOf(entry) === key);
  }

  get numberOfSelections(): number {
    return this.LineItems.length + this.GreyhoundHorsebets.length;
  }

  /** Each entry is a bet of its own, with its own stake. */
  get severalSingles(): boolean {
    return this.BetType === betTypes.single && this.numberOfSelections > 1;
  }

  get selectedLine(): TicketEntry | undefined {
    return this.entries.find(({ Selected }) => Selected);
  }

  get hasFreebet(): boolean {
    return this.FreebetInstance !== undefined;
  }

  get hasErrors(): boolean {
    return this.OrderErrorMessages.length > 0;
  }

  get isConfirmed(): boolean {
    return Boolean(this.TicketNumber) || this.entries.some(({ TicketNumber }) => TicketNumber);
  }

  /** The number of placed bets: those that have a ticket number. */
  get placedBets(): number {
    return [this, ...this.entries].filter(({ TicketNumber }) => TicketNumber).length;
  }

  /** The result of the traders' review; undefined without one, and when every bet has its ticket number. */
  get #reviewResult(): Outcome | undefined {
    const hasAllNumbers = this.severalSingles
      ? this.placedBets >= this.includedEntries.length
      : this.isConfirmed;
    if (hasAllNumbers || !this.OveraskInfo) return undefined;
    const result = reviewResults[this.OveraskInfo.Status];
    return result === undefined || (result === 'offer' && this.overaskTimeOut) ? 'rejected' : result;
  }

  /** With several singles, some may be placed while the traders still review another one. */
  get outcome(): Outcome {
    const result = this.#reviewResult;
    if (this.isConfirmed && (!result || result === 'rejected')) return 'placed';
    return result ?? 'open';
  }

  /** The one of several singles that the traders are reviewing. They review them one after another. */
  get reviewedSingle(): TicketEntry | undefined {
    if (!this.severalSingles || !['pending', 'offer'].includes(this.outcome)) return undefined;
    return this.includedEntries.find((entry) => !entry.TicketNumber && !entry.LineErrorMessages?.length);
  }

  /** The traders have accepted the bet, but its ticket number has not arrived yet. */
  get awaitsNumber(): boolean {
    return this.#reviewResult === 'placed';
  }

  /** Whether the customer can still edit the slip. */
  get isOpen(): boolean {
    return this.outcome === 'open';
  }

  /** The total odds as text; "CF" for a bet at starting prices only. */
  get amountBet(): string {
    if (this.TotalPotentialWin) return String(this.Odd);
    const sports = this.LineItems.filter(({ SportHandle }) => !isRacing(SportHandle));
    return sports.some(({ IsSelected }) => IsSelected) ? 'N/A' : 'CF';
  }

  /** If there is only one bet, some replies have its ticket number in the entry. Moves that number to the ticket. */
  setSingleTicketNumber(): C_TicketApuestas {
    const [entry, ...others] = this.entries;
    if (!entry?.TicketNumber || others.length) return this;
    const { TicketNumber, TotalPotentialWin } = entry;
    const cleared = <E extends TicketEntry>(list: readonly E[]) =>
      list.map((each) => ({ ...each, TicketNumber: '' }));
    return this.with({
      TicketNumber,
      TotalPotentialWin,
      LineItems: cleared(this.LineItems),
      GreyhoundHorsebets: cleared(this.GreyhoundHorsebets),
    });
  }

  deleteError(code: string): C_TicketApuestas {
    const { [code]: text, ...OrderErrors } = this.OrderErrors;
    if (text === undefined) return this;
    const same = (message: string) => message.toLowerCase() === text.toLowerCase();
    return this.with({
      OrderErrors,
      OrderErrorMessages: this.OrderErrorMessages.filter((message) => !same(message)),
    });
  }

  /** Whether this single was rejected while others were placed. */
  isRefused(entry: TicketEntry): boolean {
    const isOver = this.severalSingles && this.outcome === 'placed' && !this.awaitsNumber;
    return isOver && isIncluded(entry) && !entry.TicketNumber;
  }

  /** A text key when some of several singles have not been placed. */
  get MultisingleError(): string | undefined {
    return this.entries.some((entry) => this.isRefused(entry)) ? 'someNotPlaced' : undefined;
  }

  /** Adds an error when none of several singles was placed, since some replies contain none. */
  filterConfirmation(): C_TicketApuestas {
    if (!this.severalSingles || !this.isOpen || this.hasErrors) return this;
    const text = 'Ninguna de las apuestas ha sido confirmada';
    return this.with({ OrderErrors: { '-1': text }, OrderErrorMessages: [text] });
  }

  /** Copies the marks of changed odds from the previous slip, since the server marks them in one reply only. */
  keepOddsMarks({ OrderErrors: oldErrors, LineItems: oldLines }: C_TicketApuestas): C_TicketApuestas {
    const text = oldErrors[oddsChanged];
    if (text === undefined || oddsChanged in this.OrderErrors || !this.isOpen) return this;
    const changed = new Map(
      oldLines.filter(({ upOdd, downOdd }) => upOdd || downOdd).map((leg) => [keyOf(leg), leg]),
    );
    if (!this.LineItems.some((leg) => changed.has(keyOf(leg)))) return this;
    return this.with({
      OrderErrors: { ...this.OrderErrors, [oddsChanged]: text },
      OrderErrorMessages: [...this.OrderErrorMessages, text],
      LineItems: this.LineItems.map((leg) => {
        const { upOdd, downOdd } = changed.get(keyOf(leg)) ?? leg;
        return { ...leg, upOdd, downOdd };
      }),
    });
  }

  /** `accept` says which changed odds need no prompt: "0" all, "1" higher odds only, "2" none. */
  markChangesInOdds(accept: string): C_TicketApuestas {
    if (!(oddsChanged in this.OrderErrors)) return this;
    const hasChangesInOdds = this.LineItems.some(
      ({ upOdd, downOdd }) => (downOdd && accept !== '0') || (upOdd && accept === '2'),
    );
    if (!hasChangesInOdds && accept === '2') return this;
    return this.deleteError(oddsChanged).with({ hasChangesInOdds });
  }
}

/** Identifies an entry. `Index` does not, since it changes when another entry is removed. */
export function keyOf(entry: TicketEntry): string {
  return entry.IsBet ? keyOfRaceBet(entry) : [entry.Id, entry.Place, entry.Odd === -1].join();
}

type RaceBetTerms = Pick<TicketRaceBet, 'BetType' | 'Ordered' | 'Participants'> & { readonly Id: unknown };

export function keyOfRaceBet({ Id, BetType, Ordered, Participants }: RaceBetTerms): string {
  return [Id, BetType, Ordered, ...Participants.map(({ Place, Name }) => Place + Name)].join();
}
