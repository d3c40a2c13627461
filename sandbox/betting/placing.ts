import { roundToCents } from '../money.ts';
import type { OperatorContext } from '../operator-context.ts';
import type { Bettor } from './bets.ts';
import { maxCombined, offerTimeoutMs } from './order-form.ts';
import { betTypes } from './slip.ts';
import type { Entry, Review, Slip } from './slip.ts';
import { writeTicket } from './tickets.ts';

const texts = {
  51902: 'No tienes saldo suficiente.',
  51903: 'El importe es inferior al mínimo.',
  51904: 'No se pueden combinar resultados del mismo evento.',
  51905: 'La freebet pide una cuota más alta.',
  51906: 'Un mercado de tu apuesta está cerrado.',
  51937: 'Las cuotas han cambiado.',
};

/** Odds changes that the customer accepts in advance. */
export interface AcceptedChanges {
  readonly up: boolean;
  readonly down: boolean;
}

function setError(slip: Slip, code: keyof typeof texts): void {
  slip.errors = { [code]: texts[code] };
}

/** Updates the odds of the slip. Returns false and sets an error when a change needs the customer's consent. */
export function updateOdds(
  slip: Slip,
  { offer, now }: OperatorContext,
  { up, down }: AcceptedChanges,
): boolean {
  const changed = slip.reprice(offer, now());
  const notAccepted = changed.some(({ change }) => !(change === 1 ? up : down));
  if (notAccepted) setError(slip, 51937);
  return !notAccepted;
}

/** The traders' decision by the minimum stake, in units of the licence. Lower stakes need no review. */
const decisions = [
  { from: 200, decision: 'rejected' },
  { from: 150, decision: 'offer' },
  { from: 100, decision: 'accepted' },
] as const;
const reviewTimeMs = 8_000;

const decisionFor = (stake: number, { licence }: OperatorContext) =>
  decisions.find(({ from }) => stake >= from * licence.unit)?.decision;

/** Starts a review by the traders when the stake is high enough. */
function startReview(stake: number, single: Entry | undefined, context: OperatorContext): Review | undefined {
  const decision = context.traders.shift() ?? decisionFor(stake, context);
  return (
    decision && {
      single,
      since: context.now(),
      status: 'pending',
      decision,
      maxStake: roundToCents(stake / 2),
    }
  );
}

/** The review after the time that has passed. */
const currentReview = (review: Review, now: number): Review =>
  now - review.since < reviewTimeMs ? review : { ...review, since: now, status: review.decision };

/** The error that prevents the bet, if any. */
function findError(slip: Slip, customer: Bettor, context: OperatorContext): keyof typeof texts | undefined {
  const { voucher, ticked: legs } = slip;
  const entries = slip.entries.filter(({ ticket, isExcluded }) => !ticket && !isExcluded);
  const closed = legs.filter(({ errors }) => errors.length).length;
  const minStake = Number(context.features.BetSlipLegMinValue) || 0;
  const stakes = slip.severalSingles ? entries.map(({ amount }) => amount) : [slip.stake];
  const cost = stakes.reduce((sum, stake) => sum + stake, 0);
  if (slip.type !== betTypes.single && !maxCombined(slip)) return 51904;
  if (closed && !(slip.severalSingles && closed < entries.length)) return 51906;
  if (stakes.some((stake) => !(stake > 0 && stake >= minStake))) return 51903;
  if (voucher && legs.some(({ odd }) => odd < voucher.minimumOdds)) return 51905;
  if (!voucher && customer.balance < cost) return 51902;
  return undefined;
}

/**
 * Places the bet, or sets an error in the slip. A slip that has been placed already stays as it is. When a slip has
 * several singles, each is a separate bet, and the traders review one after the other.
 */
export function closeBet(
  slip: Slip,
  customer: Bettor,
  context: OperatorContext,
  accepted: AcceptedChanges,
): void {
  const isOver = slip.review?.status === 'rejected' || (slip.placed && !slip.underReview);
  if (isOver || slip.entries.every(({ isExcluded }) => isExcluded)) return;
  slip.errors = {};
  // A bet under review, or with a counter-offer, keeps its odds.
  if (!slip.review && !updateOdds(slip, context, accepted)) return;

  const offered = slip.review?.status === 'offer' ? slip.review : undefined;
  if (offered && context.now() > offered.since + offerTimeoutMs) {
    slip.review = { ...offered, status: 'rejected' };
    return;
  }
  if (offered?.single) offered.single.amount = offered.maxStake;
  else if (offered) slip.changeTotal(offered.maxStake);
  const reason = findError(slip, customer, context);
  if (reason) {
    slip.review = undefined;
    return setError(slip, reason);
  }
  if (offered) {
    slip.review = undefined;
    writeTicket(slip, offered.single, customer, context);
  }
  for (const single of unplacedBets(slip)) {
    const review = slip.underReview ? slip.review : undefined;
    const isNext = !review || review.single === single;
    // Other bets that need a review wait until the traders have finished this one.
    if (!isNext && decisionFor(single!.amount, context)) continue;
    if (isNext) {
      const stake = single?.amount ?? slip.stake;
      slip.review = review
        ? currentReview(review, context.now())
        : slip.voucher
          ? undefined
          : startReview(stake, single, context);
      if (slip.review?.status === 'rejected') return;
      if (slip.underReview) continue;
    }
    writeTicket(slip, single, customer, context);
  }
}

/** The bets that have not been placed yet; `undefined` stands for the slip as a whole. */
function unplacedBets({ entries, legs, placed, severalSingles }: Slip): (Entry | undefined)[] {
  if (legs.length && !severalSingles) return placed ? [] : [undefined];
  return entries.filter(({ ticket, errors, isExcluded }) => !ticket && !errors.length && !isExcluded);
}
