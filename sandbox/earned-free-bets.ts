/*
 * Builds sample free-bet promotions in two lists, one for online and one for shop promotions. A
 * shared builder supplies the defaults, and each entry spreads its result and then overrides the
 * progress field it needs, `ValidBets` or `GrossWin`. The caller passes `now` and `unit`, so that
 * dates and amounts follow its clock and its money scale.
 */
import { serverDate } from './server-date.ts';

const day = 24 * 60 * 60 * 1000;

/** A promotion in which a customer earns free bets, with the field names of the servers. */
export type EarnedFreeBet = ReturnType<typeof earned>;

/**
 * With a `unit` of 100, `MaxBets` is 50000. The period runs from five days before `now` to ten
 * days after.
 */
function earned(PromoType: string, PromoName: string, now: number, unit: number) {
  return {
    PromoType,
    PromoName,
    GrossWin: 0,
    FreebetsAmount: 50 * unit,
    DepositAmount: 50 * unit,
    ConversionRate: 2,
    MaxBets: 500 * unit,
    MaxBonusMultiplier: 1,
    MinOdds: 1.5,
    ValidBets: 0,
    StartDate: serverDate(now - 5 * day),
    DateLimit: serverDate(now + 10 * day),
    LastGrossWinUpdate: serverDate(now - day),
    VoucherMultiplier: 0.5,
    ConditionsUrl: '/web/es/condiciones-de-freebets',
  };
}

export const onlineFreeBets = (now: number, unit: number): EarnedFreeBet[] => [
  { ...earned('depsitoonline', 'Freebet por tu depósito', now, unit), ValidBets: 32 * unit },
  { ...earned('cashbackonline', 'Cashback de fútbol', now, unit), GrossWin: 35.5 * unit },
];

export const shopFreeBets = (now: number, unit: number): EarnedFreeBet[] => [
  { ...earned('movimientotarjetaTolvan', 'Freebet por usar tu tarjeta', now, unit), ValidBets: 12 * unit },
  { ...earned('cantidadapostadatarjeta', 'Apuestas con tarjeta', now, unit), GrossWin: 8 * unit },
  { ...earned('cashbackpresencial', 'Cashback en local', now, unit), GrossWin: 24 * unit },
];
