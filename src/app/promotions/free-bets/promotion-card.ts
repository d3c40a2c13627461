import { serverDate } from '../../core/format/dates';
import type { DepositFreebet } from '../../core/operations/promotions';

/** The values that the card of a promotion shows. Dates have the server's format. */
export interface PromotionCard {
  readonly Name: string;
  readonly Type: string;
  readonly GrossWin: number;
  readonly AmountFb: number;
  /** The amount that the customer has to bet. */
  readonly TotalBets: number;
  /** The minimum odds for these bets. */
  readonly minOdd: number;
  /** The amount bet so far. */
  readonly AmountBets: number;
  /** The amount that is still missing. */
  readonly pendingAmount: number;
  readonly date: string;
  readonly dateStart: string;
  /** When the gross win was last updated, if that was after the start. */
  readonly dateGW?: string;
  readonly active: 'Activo' | 'Inactivo';
  readonly PercentDev: number;
  readonly Url?: string;
}

/** Converts a fraction to per cent, and rounds off floating-point errors. */
const percent = (fraction: number) => Number((100 * fraction).toFixed(6));

/** NaN without a date, so that every comparison with it is false. */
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

/** The progress in whole per cent of the free bet; undefined without a free bet. */
export function progressOf({ AmountBets, AmountFb }: PromotionCard): number | undefined {
  return AmountFb ? Math.ceil(percent(AmountBets / AmountFb)) : undefined;
}

/** Half of the gross win is returned as free bets, if that is at least 10. */
export function calcFreebetEur(grossWin: number): number {
  const freeBets = grossWin / 2;
  return freeBets < 10 ? 0 : freeBets;
}
