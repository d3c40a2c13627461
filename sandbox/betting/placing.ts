import type { OperatorContext } from '../operator-context.ts';
import { roundToCents } from '../money.ts';
import type { Bettor } from './bets.ts';
import { mostCombined, offerTime } from './order-form.ts';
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

/** The odds changes that the customer takes without being asked. */
export interface Accepted {
  readonly up: boolean;
  readonly down: boolean;
}

function refuse(slip: Slip, code: keyof typeof texts): void {
  slip.errors = { [code]: texts[code] };
}

/** Marks the order form when odds have changed and the customer has not taken that in advance. */
export function takeOver(slip: Slip, { offer, now }: OperatorContext, { up, down }: Accepted): boolean {
  const changed = slip.reprice(offer, now());
  const unwanted = changed.some(({ change }) => !(change === 1 ? up : down));
  if (unwanted) refuse(slip, 51937);
  return !unwanted;
}

/** The stake from which the traders look at a bet, and what they say to higher ones. In units of the licence. */
const verdicts = [
  { from: 200, verdict: 'rejected' },
  { from: 150, verdict: 'offer' },
  { from: 100, verdict: 'accepted' },
] as const;
const reviewTime = 8_000;

const verdictOn = (stake: number, { licence }: OperatorContext) =>
  verdicts.find(({ from }) => stake >= from * licence.unit)?.verdict;

/** What the traders say to a new bet, if it reaches them. */
function ask(stake: number, single: Entry | undefined, context: OperatorContext): Review | undefined {
  const verdict = context.traders.shift() ?? verdictOn(stake, context);
  return (
    verdict && { single, since: context.now(), status: 'pending', verdict, maxStake: roundToCents(stake / 2) }
  );
}

/** What they say now to the one that they look at. */
const look = (known: Review, now: number): Review =>
  now - known.since < reviewTime ? known : { ...known, since: now, status: known.verdict };

/** Why a bet cannot be placed as it stands, if so. */
function obstacle(slip: Slip, customer: Bettor, context: OperatorContext): keyof typeof texts | undefined {
  const { voucher, playing: legs } = slip;
  const entries = slip.entries.filter(({ ticket, off }) => !ticket && !off);
  const closed = legs.filter(({ errors }) => errors.length).length;
  const least = Number(context.features.BetSlipLegMinValue) || 0;
  const stakes = slip.severalSingles ? entries.map(({ amount }) => amount) : [slip.stake];
  const cost = stakes.reduce((sum, stake) => sum + stake, 0);
  if (slip.type !== betTypes.single && !mostCombined(slip)) return 51904;
  if (closed && !(slip.severalSingles && closed < entries.length)) return 51906;
  if (stakes.some((stake) => !(stake > 0 && stake >= least))) return 51903;
  if (voucher && legs.some(({ odd }) => odd < voucher.minimumOdds)) return 51905;
  if (!voucher && customer.balance < cost) return 51902;
  return undefined;
}

/**
 * Places the bet, or tells in the slip why not. A placed slip answers as it did the first time. Of several singles each
 * is a bet of its own; the traders look at one after another.
 */
export function closeBet(slip: Slip, customer: Bettor, context: OperatorContext, accepted: Accepted): void {
  const isOver = slip.review?.status === 'rejected' || (slip.placed && !slip.underReview);
  if (isOver || slip.entries.every(({ off }) => off)) return;
  slip.errors = {};
  // What the traders are looking at, or have offered, stands as it was sent.
  if (!slip.review && !takeOver(slip, context, accepted)) return;

  const offered = slip.review?.status === 'offer' ? slip.review : undefined;
  if (offered && context.now() > offered.since + offerTime) {
    slip.review = { ...offered, status: 'rejected' };
    return;
  }
  if (offered?.single) offered.single.amount = offered.maxStake;
  else if (offered) slip.changeTotal(offered.maxStake);
  const reason = obstacle(slip, customer, context);
  if (reason) {
    slip.review = undefined;
    return refuse(slip, reason);
  }
  if (offered) {
    slip.review = undefined;
    writeTicket(slip, offered.single, customer, context);
  }
  for (const single of waiting(slip)) {
    const known = slip.underReview ? slip.review : undefined;
    const isNext = !known || known.single === single;
    // The others wait until the traders have time for them.
    if (!isNext && verdictOn(single!.amount, context)) continue;
    if (isNext) {
      const stake = single?.amount ?? slip.stake;
      slip.review = known
        ? look(known, context.now())
        : slip.voucher
          ? undefined
          : ask(stake, single, context);
      if (slip.review?.status === 'rejected') return;
      if (slip.underReview) continue;
    }
    writeTicket(slip, single, customer, context);
  }
}

/** The bets that are still to be placed; nothing stands for the slip as a whole. */
function waiting({ entries, legs, placed, severalSingles }: Slip): (Entry | undefined)[] {
  if (legs.length && !severalSingles) return placed ? [] : [undefined];
  return entries.filter(({ ticket, errors, off }) => !ticket && !errors.length && !off);
}
