import { isRacing } from '../sportsbook/data/races';

/** One bet that stands in the slip on its own: a selection, or a bet on the first runners of a race. */
interface Entry {
  /** Its place in its list, from 1. It moves when an entry before it is removed. */
  readonly Index: number;
  /** The node id of the result that the customer picked; for a race bet, of the race. */
  readonly Id: number;
  readonly SportHandle?: string;
  /** -1 stands for the starting price of a runner. */
  readonly Odd: number;
  readonly Amount: number;
  readonly TotalPotentialWin: number;
  /** Set once the entry has been placed as a bet of its own. */
  readonly TicketNumber?: string;
  readonly LineErrorMessages?: readonly string[];
  /** False while the customer leaves it out of the bet, though it stays in the slip. */
  readonly IsSelected?: boolean;
  /** The customer is typing its stake. */
  readonly Selected?: boolean;
  /** The stake to show: what is being typed, or else `Amount`. */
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
  /** It belongs to every bet of a system. */
  readonly IsBanked?: boolean;
  readonly GreyhoundHorses?: boolean;
  /** For a runner: to win (1) or to be placed (2). */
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
  /** A `Place` of -1 stands for a runner that is not named. */
  readonly Participants: readonly { readonly Place: number; readonly Name: string }[];
}

export type TicketEntry = TicketLineItem | TicketRaceBet;

export const betTypes = { single: 0, combined: 1, system: 2, multiple: 3 } as const;

/** Whether an entry counts in the bet. */
export const isPlaying = ({ IsSelected }: TicketEntry) => IsSelected !== false;

/**
 * What has become of the slip. The traders look at a bet that is too high for them (pending), offer a lower stake,
 * or refuse it.
 */
export type Outcome = 'open' | 'pending' | 'offer' | 'rejected' | 'placed';

/** How an offer of theirs ends without a bet. */
export type OfferEnd = 'declined' | 'timed-out';

/** What the traders say, by its code on the server. */
const verdicts: readonly Outcome[] = ['pending', 'offer', 'placed', 'rejected'];

export interface OveraskInfo {
  readonly Status: number;
  /** The stake that an offer allows. */
  readonly MaxStake?: number;
  readonly ExpiryDate?: string;
}

/** Each threshold is a multiplier: 1.05 pays 5 % more. */
export interface AccaBonus {
  readonly CurrentLegsThresholdOdds: number;
  readonly NextLegsThreshold: number;
  readonly NextLegsThresholdOdds: number;
}

/** The code by which the server tells that odds have changed. */
const oddsChanged = '51937';

/** What the server sends. */
export type OrderForm = Partial<C_TicketApuestas>;

/** The bet slip: the order form that the server holds for the session. A value that never changes. */
export class C_TicketApuestas {
  readonly LineItems: readonly TicketLineItem[] = [];
  readonly GreyhoundHorsebets: readonly TicketRaceBet[] = [];
  readonly BetType: number = betTypes.single;
  /** The server offers multiple bets in place of combined ones. */
  readonly MultipleChoice: boolean = false;
  /** How many legs a combined bet may have; 0 when these cannot be combined. */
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
  /** What it would be without the bonus for accumulators, never in hundredths. */
  readonly TotalPotentialWinWithoutBoost: number = 0;
  readonly TicketNumber: string = '';
  readonly OrderErrors: Readonly<Record<string, string>> = {};
  readonly OrderErrorMessages: readonly string[] = [];
  readonly OveraskInfo?: OveraskInfo;
  readonly ApplicableAccaBonus?: AccaBonus;
  readonly FreebetInstance?: { readonly Amount: number };
  readonly FreeBetVoucherId?: string;

  /** The slip is shown expanded. */
  readonly Opened: boolean = false;
  /** The total stake to show: what is being typed, or else `Total`. */
  readonly TotalLocal: string = '';
  /** The customer has declined the offer of the traders, or let it pass. */
  readonly overaskTimeOut?: OfferEnd;
  /** The customer has to look at changed odds before anything goes on. */
  readonly hasChangesInOdds: boolean = false;

  /** A whole order form: what it leaves out is as in an empty one. */
  static parse(orderForm: OrderForm): C_TicketApuestas {
    return new C_TicketApuestas().with(orderForm).setSingleTicketNumber();
  }

  with(changes: OrderForm): C_TicketApuestas {
    return Object.assign(new C_TicketApuestas(), this, changes);
  }

  get entries(): readonly TicketEntry[] {
    return [...this.LineItems, ...this.GreyhoundHorsebets];
  }

  /** The entries that count in the bet. */
  get playing(): readonly TicketEntry[] {
    return this.entries.filter(isPlaying);
  }

  /** `key` is what `keyOf` says of the entry. */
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

  /** How many of its bets have been placed, each with its number. */
  get placedBets(): number {
    return [this, ...this.entries].filter(({ TicketNumber }) => TicketNumber).length;
  }

  /** What the traders say, or what came of it. It no longer matters when every bet has its number. */
  get #verdict(): Outcome | undefined {
    const isWritten = this.severalSingles ? this.placedBets >= this.playing.length : this.isConfirmed;
    if (isWritten || !this.OveraskInfo) return undefined;
    const verdict = verdicts[this.OveraskInfo.Status];
    return verdict === undefined || (verdict === 'offer' && this.overaskTimeOut) ? 'rejected' : verdict;
  }

  /** Of several singles some may be placed while the traders look at another one. */
  get outcome(): Outcome {
    const verdict = this.#verdict;
    if (this.isConfirmed && (!verdict || verdict === 'rejected')) return 'placed';
    return verdict ?? 'open';
  }

  /** Of several singles the traders look at one after another. */
  get reviewedSingle(): TicketEntry | undefined {
    if (!this.severalSingles || !['pending', 'offer'].includes(this.outcome)) return undefined;
    return this.playing.find((entry) => !entry.TicketNumber && !entry.LineErrorMessages?.length);
  }

  /** The traders have taken the bet, and its number is still to come. */
  get awaitsNumber(): boolean {
    return this.#verdict === 'placed';
  }

  /** Still the customer's to change. */
  get isOpen(): boolean {
    return this.outcome === 'open';
  }

  /** The total odds as text; "CF" for a bet at the starting price alone. */
  get amountBet(): string {
    if (this.TotalPotentialWin) return String(this.Odd);
    const sports = this.LineItems.filter(({ SportHandle }) => !isRacing(SportHandle));
    return sports.some(({ IsSelected }) => IsSelected) ? 'N/A' : 'CF';
  }

  /** The server may write the number of a single bet on its entry; here it stands on the ticket. */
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

  /** Of several singles, others have been placed. */
  isRefused(entry: TicketEntry): boolean {
    const isOver = this.severalSingles && this.outcome === 'placed' && !this.awaitsNumber;
    return isOver && isPlaying(entry) && !entry.TicketNumber;
  }

  /** The key of a text when some of several singles have not been placed. */
  get MultisingleError(): string | undefined {
    return this.entries.some((entry) => this.isRefused(entry)) ? 'someNotPlaced' : undefined;
  }

  /** Adds an error when none of several singles was placed, which the server may leave unsaid. */
  filterConfirmation(): C_TicketApuestas {
    if (!this.severalSingles || !this.isOpen || this.hasErrors) return this;
    const text = 'Ninguna de las apuestas ha sido confirmada';
    return this.with({ OrderErrors: { '-1': text }, OrderErrorMessages: [text] });
  }

  /** Keeps changed odds marked until the customer has accepted them: the server marks them in one answer only. */
  askingLike({ OrderErrors: asked, LineItems: legs }: C_TicketApuestas): C_TicketApuestas {
    const text = asked[oddsChanged];
    if (text === undefined || oddsChanged in this.OrderErrors || !this.isOpen) return this;
    const moved = new Map(
      legs.filter(({ upOdd, downOdd }) => upOdd || downOdd).map((leg) => [keyOf(leg), leg]),
    );
    if (!this.LineItems.some((leg) => moved.has(keyOf(leg)))) return this;
    return this.with({
      OrderErrors: { ...this.OrderErrors, [oddsChanged]: text },
      OrderErrorMessages: [...this.OrderErrorMessages, text],
      LineItems: this.LineItems.map((leg) => {
        const { upOdd, downOdd } = moved.get(keyOf(leg)) ?? leg;
        return { ...leg, upOdd, downOdd };
      }),
    });
  }

  /** `accept` is what the customer takes without being asked: "0" any change, "1" higher odds, "2" none. */
  markChangesInOdds(accept: string): C_TicketApuestas {
    if (!(oddsChanged in this.OrderErrors)) return this;
    const hasChangesInOdds = this.LineItems.some(
      ({ upOdd, downOdd }) => (downOdd && accept !== '0') || (upOdd && accept === '2'),
    );
    if (!hasChangesInOdds && accept === '2') return this;
    return this.deleteError(oddsChanged).with({ hasChangesInOdds });
  }
}

/** Identifies an entry. Its `Index` changes when one before it is removed. */
export function keyOf(entry: TicketEntry): string {
  return entry.IsBet ? keyOfRaceBet(entry) : [entry.Id, entry.Place, entry.Odd === -1].join();
}

type RaceBetTerms = Pick<TicketRaceBet, 'BetType' | 'Ordered' | 'Participants'> & { readonly Id: unknown };

export function keyOfRaceBet({ Id, BetType, Ordered, Participants }: RaceBetTerms): string {
  return [Id, BetType, Ordered, ...Participants.map(({ Place, Name }) => Place + Name)].join();
}
