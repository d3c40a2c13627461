import { serverDate } from '../../core/format/dates';
import type { DepositFreebet } from '../../core/operations/promotions';

/** A promotion as its card shows it. Dates are server dates. */
export interface PromotionCard {
  readonly Name: string;
  readonly Type: string;
  readonly GrossWin: number;
  readonly AmountFb: number;
  /** How much the customer has to bet, … */
  readonly TotalBets: number;
  /** … at which odds, … */
  readonly minOdd: number;
  /** … how much of it is done … */
  readonly AmountBets: number;
  /** … and how much is missing. */
  readonly pendingAmount: number;
  readonly date: string;
  readonly dateStart: string;
  /** When the gross win was counted last, if it has been since the start. */
  readonly dateGW?: string;
  readonly active: 'Activo' | 'Inactivo';
  readonly PercentDev: number;
  readonly Url?: string;
}

/** A fraction in hundredths, without the dust of binary numbers. */
const percent = (fraction: number) => Number((100 * fraction).toFixed(6));

/** NaN where there is no date, so that it lies neither before nor after another. */
const time = (date: string) => serverDate(date)?.getTime() ?? NaN;

export function formatFb(promotion: DepositFreebet, now: number): PromotionCard {
  const { DateLimit, StartDate, LastGrossWinUpdate, ValidBets } = promotion;
  const target = promotion.DepositAmount * promotion.ConversionRate;
  const TotalBets = Math.min(target, promotion.MaxBets * promotion.MaxBonusMultiplier);
  return {
    Name: promotion.PromoName,
    Type: promotion.PromoType,
    GrossWin: Math.max(0, promotion.GrossWin),
    AmountFb: promotion.FreebetsAmount,
    TotalBets,
    minOdd: promotion.MinOdds,
    AmountBets: ValidBets,
    pendingAmount: TotalBets - ValidBets,
    date: DateLimit,
    dateStart: StartDate,
    dateGW: time(LastGrossWinUpdate) > time(StartDate) ? LastGrossWinUpdate : undefined,
    active: now >= time(StartDate) && now <= time(DateLimit) ? 'Activo' : 'Inactivo',
    PercentDev: percent(promotion.VoucherMultiplier),
    Url: promotion.ConditionsUrl,
  };
}

/** How far the customer is, in whole hundredths of the free bet; nothing where there is no free bet to compare with. */
export function progressOf({ AmountBets, AmountFb }: PromotionCard): number | undefined {
  return AmountFb ? Math.ceil(percent(AmountBets / AmountFb)) : undefined;
}

/** Half of the gross win comes back in free bets, from 10 on. */
export function calcFreebetEur(grossWin: number): number {
  const freeBets = grossWin / 2;
  return freeBets < 10 ? 0 : freeBets;
}
