import { roundToCents } from '../money.ts';
import type { Offer } from '../sports/offer.ts';
import { legState } from './bets.ts';
import type { Bet, Bettor } from './bets.ts';
import { product } from './lines.ts';
import { betTypes } from './slip.ts';

/** The reasons why a bet can't be cashed out, by code. */
const refusals = {
  1: 'No encontramos esta apuesta',
  2: 'Tu apuesta ha terminado sin premio',
  3: 'Tu apuesta ha terminado con premio, que ya está en tu saldo',
  4: 'Esta apuesta ya se ha cobrado',
  5: 'Esta apuesta no se puede cobrar antes de que termine',
  6: 'Uno de los mercados de tu apuesta está cerrado en este momento',
  7: 'Las cuotas han cambiado y el importe es ahora más bajo',
} as const;
type Refusal = keyof typeof refusals;

const refusalByState: Partial<Record<Bet['state'], Refusal>> = { lost: 2, won: 3, cashed: 4 };

/** The value of a bet at the current odds, less the operator's margin, or the reason why it can't be cashed out. */
function valueOf(bet: Bet, offer: Offer, now: number): { value: number; code: Refusal | 0 } {
  const refused = (code: Refusal) => ({ value: 0, code });
  const ending = refusalByState[bet.state];
  if (ending) return refused(ending);
  if (bet.voucher || bet.type === betTypes.system || bet.legs.some(({ odd }) => odd <= 0)) return refused(5);
  const values = bet.legs.map((leg) => {
    if (legState(leg, offer, now) === 'won') return leg.odd;
    const selection = offer.selection(leg.id, now);
    return selection && !selection.market.locked ? leg.odd / selection.result.odd : 0;
  });
  const value = roundToCents(bet.stake * product(values) * 0.92);
  return value > 0 ? { value, code: 0 } : refused(6);
}

export const cashOutValue = (bet: Bet, offer: Offer, now: number) => valueOf(bet, offer, now).value;

/** The cash-out offer of a bet, in hundredths. */
export function cashOutOffer(bet: Bet, offer: Offer, now: number) {
  const { value, code } = valueOf(bet, offer, now);
  return { Amount: Math.round(value * 100), StatusCode: code, Status: code ? refusals[code] : null };
}

/** Cashes a bet out at the amount that was shown to the customer (in hundredths), unless the bet is worth less now. */
export function cashOut(
  bet: Bet | undefined,
  customer: Pick<Bettor, 'balance'>,
  amount: number,
  offer: Offer,
  now: number,
) {
  const refuse = (code: Refusal) => ({ success: false, status: refusals[code], statuscode: code });
  if (!bet) return refuse(1);
  const { value, code } = valueOf(bet, offer, now);
  if (code) return refuse(code);
  const shown = amount / 100;
  if (!(shown > 0) || value < shown) return refuse(7);
  bet.state = 'cashed';
  bet.paid = shown;
  customer.balance = roundToCents(customer.balance + shown);
  return { success: true, status: 'ok', statuscode: 0 };
}
