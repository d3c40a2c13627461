/*
 * Turns the untyped reply of the server into an OrderForm that the bet slip can use. Small readers
 * with default values are combined into one reader for selections and one for race bets, and the
 * exported reader applies these to the two lists of the reply. Some missing values get a neutral
 * default, while others go through the plain or optional readers.
 */
import * as read from '../core/read';
import type { AccaBonus, OrderForm, OveraskInfo, TicketLineItem, TicketRaceBet } from './ticket';

/** Fields that the application adds. The server does not send them. */
type AddedField = 'Selected' | 'AmountLocal';
/**
 * Leaving out the added fields means that the readers below need not supply them.
 */
type SentLine = Omit<TicketLineItem, AddedField>;
type SentRaceBet = Omit<TicketRaceBet, AddedField>;

const textOrEmpty = read.withDefault(read.text, '');
const numberOrZero = read.withDefault(read.number, 0);
const textList = read.list(textOrEmpty);

/**
 * The fields that selections and race bets have in common. Both readers spread them, so a change
 * here affects both kinds of entry.
 */
const entry = {
  Index: numberOrZero,
  Id: numberOrZero,
  SportHandle: read.text,
  Odd: numberOrZero,
  Amount: numberOrZero,
  TotalPotentialWin: numberOrZero,
  TicketNumber: read.text,
  LineErrorMessages: read.optional(textList),
  IsSelected: read.flag,
};

const readLine = read.record<SentLine>({
  ...entry,
  // Not taken from the reply: a constant that marks the entry as a selection. Other code relies on
  // it to tell the two kinds apart, as marksOf does when it considers bankers only for selections.
  IsBet: () => false,
  EventId: read.text,
  EventName: read.text,
  EventDate: read.text,
  GameName: read.text,
  ResultName: read.text,
  ResultsNr: read.text,
  upOdd: read.flag,
  downOdd: read.flag,
  LiveStatus: read.flag,
  GameLocked: read.flag,
  IsBanked: read.flag,
  GreyhoundHorses: read.flag,
  Place: read.number,
});

/**
 * A participant without a place gets -1, so a missing place differs from a place of 0. A missing
 * Ordered counts as false.
 */
const readRaceBet = read.record<SentRaceBet>({
  ...entry,
  // The counterpart of the constant in readLine: entries from the list of race bets are marked as
  // bets, whatever the server sends.
  IsBet: () => true,
  BetType: numberOrZero,
  Date: textOrEmpty,
  Paddock: textOrEmpty,
  Ordered: read.withDefault(read.flag, false),
  Participants: read.list(read.record({ Place: read.withDefault(read.number, -1), Name: textOrEmpty })),
});

/** The texts of errors by their codes. */
const readErrors = (sent: unknown): Record<string, string> =>
  Object.fromEntries(Object.entries(Object(sent) as object).map(([code, text]) => [code, textOrEmpty(text)]));

/** An empty reply stays an empty object, so that callers can tell it from an empty slip. */
export const readOrderForm: read.Reader<OrderForm> = read.record({
  LineItems: read.optional(read.list(readLine)),
  GreyhoundHorsebets: read.optional(read.list(readRaceBet)),
  BetType: read.number,
  MultipleChoice: read.flag,
  MaxCombinations: read.number,
  NumberOfResults: read.number,
  NumberOfBanks: read.number,
  Combinations: read.number,
  TotalBets: read.number,
  Total: read.number,
  Odd: read.number,
  TotalPotentialWin: read.number,
  TotalPotentialWinWithoutBoost: read.number,
  TicketNumber: read.text,
  OrderErrors: read.optional(readErrors),
  OrderErrorMessages: read.optional(textList),
  OveraskInfo: read.optional(
    read.record<OveraskInfo>({
      // A review without a status counts as a rejected bet.
      Status: read.withDefault(read.number, NaN),
      MaxStake: read.number,
      ExpiryDate: read.text,
    }),
  ),
  ApplicableAccaBonus: read.optional(
    read.record<AccaBonus>({
      CurrentLegsThresholdOdds: read.withDefault(read.number, 1),
      NextLegsThreshold: numberOrZero,
      NextLegsThresholdOdds: read.withDefault(read.number, 1),
    }),
  ),
  FreebetInstance: read.optional(read.record({ Amount: numberOrZero })),
  FreeBetVoucherId: read.text,
});
