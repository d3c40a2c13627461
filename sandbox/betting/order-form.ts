/*
 * Turns a slip into the record with which the order form replies. `orderForm` takes the totals
 * from `winningsOf`, maps every leg and race bet to a line record, and adds the review, bonus and
 * voucher sections when the slip has them. Nothing here assigns to the slip, and the time comes in
 * as `now`. `winningsOf`, `maxCombined` and `offerTimeoutMs` also serve the ticket writing and bet
 * placing, so a change to them alters what is stored or refused, not just what is shown.
 */
import { roundToCents } from '../money.ts';
import { serverDate } from '../server-date.ts';
import { bonusOf, linesOf, product } from './lines.ts';
import { betTypes } from './slip.ts';
import type { Leg, RaceBet, Review, Slip } from './slip.ts';

/** The possible winnings of a slip; 0 when a selection is at the starting price, which is not known yet. */
export function winningsOf(slip: Slip) {
  const { ticked: legs, type, size, voucher, stake } = slip;
  if (!legs.length || legs.some(({ odd }) => odd === -1)) return { plain: 0, boosted: 0 };
  // Each leg carries its own amount here: 2 at odds 1.5 and 4 at odds 2 give 3 + 8 = 11. Race bets
  // count towards `severalSingles`, but add nothing to this sum.
  if (slip.severalSingles) {
    const sum = roundToCents(legs.reduce((all, { amount, odd }) => all + amount * odd, 0));
    return { plain: sum, boosted: sum };
  }
  const lines = linesOf(legs, type, size).map((line) => product(line.map(({ odd }) => odd)));
  // The stake is split evenly over the lines. With a stake of 3 and three lines whose odds
  // multiply to 6, 8 and 12, each line gets 1 and the gross is 26. Without lines the result is 0,
  // which avoids a division by zero.
  const gross = lines.length && (stake / lines.length) * lines.reduce((sum, odd) => sum + odd, 0);
  // The stake of a free bet is not paid out.
  const plain = roundToCents(voucher ? gross - stake : gross);
  const bonus = type === betTypes.combined ? bonusOf(legs.map(({ odd }) => odd)) : undefined;
  return { plain, boosted: roundToCents(plain * (bonus?.current ?? 1)), bonus };
}

/** Placed tickets state amounts in hundredths, open slips don't. */
const ticketAmount = (placed: boolean, amount: number) => (placed ? Math.round(amount * 100) : amount);

function legRecord(slip: Slip, leg: Leg, index: number, now: number) {
  const { event, market, result } = leg.selection;
  const isOnlyEntry = slip.entries.length === 1;
  // A single keeps the ticket number on its leg and a combined bet on the slip, so both are
  // checked.
  const isPlaced = (leg.ticket ?? slip.ticket) !== undefined;
  const winnings = leg.odd === -1 ? 0 : roundToCents(leg.amount * leg.odd);
  return {
    Index: index + 1,
    Id: leg.id,
    EventId: event.id,
    GameId: market.id,
    ResultsNr: String(leg.id),
    EventName: event.name,
    GameName: market.name,
    ResultName: result.name,
    EventDate: serverDate(event.start),
    SportHandle: event.league.sport,
    Odd: leg.odd,
    upOdd: leg.change === 1,
    downOdd: leg.change === -1,
    Amount: leg.amount,
    TotalPotentialWin: ticketAmount(isPlaced, isOnlyEntry ? winningsOf(slip).boosted : winnings),
    TicketNumber: leg.ticket ?? '',
    LineErrorMessages: leg.errors,
    LineErrors: {},
    IsSelected: !leg.isExcluded,
    IsBanked: leg.banked,
    IsBet: false,
    LiveStatus: event.start <= now,
    GameLocked: leg.errors.length > 0,
    ...(leg.place && {
      Place: leg.place,
      OpenPrice: leg.odd === -1,
      GreyhoundHorses: true,
      Type: leg.place === 1 ? 130001 : 13002,
    }),
  };
}

/**
 * `sent` is spread first so that the numeric `BetType` below replaces the request's text, which
 * lives on in `GreyhoundHorseBetType`.
 */
function raceBetRecord({ amount, ticket, errors, isExcluded, ...sent }: RaceBet, index: number) {
  return {
    ...sent,
    Index: index + 1,
    Odd: -1,
    Amount: amount,
    TotalPotentialWin: 0,
    TicketNumber: ticket ?? '',
    BetType: sent.BetType === 'Forecast' ? 13004 : 13008,
    GreyhoundHorseBetType: sent.BetType,
    IsBet: true,
    IsSelected: !isExcluded,
    LineErrorMessages: errors,
    LineErrors: {},
  };
}

const reviewStates = { pending: 0, offer: 1, accepted: 2, rejected: 3 };
/** The time in which the customer can accept a counter-offer, in milliseconds. */
export const offerTimeoutMs = 40_000;

/**
 * `since` restarts when a pending review gets its decision, so the expiry of an offer counts from
 * the offer, not from the start of the review.
 */
const reviewRecord = ({ status, maxStake, since }: Review) => ({
  Status: reviewStates[status],
  MaxStake: maxStake,
  ExpiryDate: serverDate(since + offerTimeoutMs),
});

/** The largest number of selections that can be combined; 0 when two are from the same event. */
export function maxCombined({ ticked: legs, raceBets }: Slip): number {
  // Legs of the same event collapse in the set: events 5, 5 and 8 leave two entries for three
  // legs, so the result is 0. One race bet, even an unticked one, also gives 0.
  const events = new Set(legs.map(({ selection }) => selection.event.id));
  return legs.length < 2 || events.size < legs.length || raceBets.length ? 0 : legs.length;
}

/** The slip in the format with which every operation of the order form replies. */
export function orderForm(slip: Slip, language: string, now: number) {
  const { legs, raceBets, type, size, stake, voucher, errors, review, ticket } = slip;
  const { plain, boosted, bonus } = winningsOf(slip);
  // Unticked entries still appear as lines in the reply, but the counts below use only ticked
  // ones.
  const ticked = { legs: slip.ticked, raceBets: raceBets.filter(({ isExcluded }) => !isExcluded) };
  return {
    LineItems: legs.map((leg, index) => legRecord(slip, leg, index, now)),
    GreyhoundHorsebets: raceBets.map(raceBetRecord),
    BetType: type,
    MultipleChoice: false,
    MaxCombinations: maxCombined(slip),
    Combinations: size,
    NumberOfResults: ticked.legs.length,
    NumberOfBanks: ticked.legs.filter(({ banked }) => banked).length,
    TotalBets: linesOf(ticked.legs, type, size).length + ticked.raceBets.length,
    Total: stake,
    Odd: plain ? roundToCents((plain + (voucher ? stake : 0)) / stake) : 0,
    TotalPotentialWin: ticketAmount(slip.placed, boosted),
    TotalPotentialWinWithoutBoost: plain,
    TicketNumber: ticket ?? '',
    OrderErrors: errors,
    OrderErrorMessages: Object.values(errors),
    OrderBonusMessages: [],
    Default: true,
    LanguageCode: language,
    HasPrice: true,
    Tax: 0,
    ...(review && { OveraskInfo: reviewRecord(review) }),
    ...(bonus && {
      ApplicableAccaBonus: {
        CurrentLegsThresholdOdds: bonus.current,
        NextLegsThreshold: bonus.nextLegs,
        NextLegsThresholdOdds: bonus.next,
      },
    }),
    ...(voucher && {
      FreeBetVoucherId: voucher.code,
      FreebetInstance: {
        Amount: voucher.amount,
        Conditions: [{ Condition: 1, ConditionValueDecimal: voucher.minimumOdds, ConditionValueInt: 0 }],
      },
    }),
  };
}
