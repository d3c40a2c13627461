/*
 * Checks how a promotion from the server becomes the values of a card, how far its bar is filled
 * and how much a gross win returns. Each case changes a few fields of one valid promotion and
 * passes the time explicitly, so the results do not depend on the clock.
 */
import type { DepositFreebet } from '../../core/operations/promotions';
import { calcFreebetEur, formatFb, progressOf } from './promotion-card';

/**
 * Months count from zero in Date.UTC, so these are 10 and 20 January.
 */
const [start, end] = [Date.UTC(2027, 0, 10), Date.UTC(2027, 0, 20)];
const onServer = (time: number) => `/Date(${time}+0100)/`;

/**
 * The target is 50 × 4 = 200, below the cap of 60 × 5 = 300, so 200 has to be bet. With MaxBets at
 * 30 the cap drops to 150 and wins.
 */
const promotion = (own: Partial<DepositFreebet> = {}): DepositFreebet => ({
  PromoName: 'Freebet por depósito',
  PromoType: 'depsitoonline',
  GrossWin: 0,
  FreebetsAmount: 100,
  DepositAmount: 50,
  ConversionRate: 4,
  MaxBets: 60,
  MaxBonusMultiplier: 5,
  MinOdds: 1.5,
  ValidBets: 25,
  DateLimit: onServer(end),
  StartDate: onServer(start),
  LastGrossWinUpdate: '',
  VoucherMultiplier: 0.5,
  ...own,
});

it.each<[Partial<DepositFreebet>, object]>([
  [{}, { TotalBets: 200, pendingAmount: 175, PercentDev: 50, dateGW: undefined }],
  [{ MaxBets: 30 }, { TotalBets: 150, pendingAmount: 125 }],
  [{ ValidBets: 230 }, { pendingAmount: -30 }],
  [{ GrossWin: -12 }, { GrossWin: 0 }],
  [{ VoucherMultiplier: 0.07 }, { PercentDev: 7 }],
  [{ LastGrossWinUpdate: onServer(start) }, { dateGW: undefined }],
  [{ LastGrossWinUpdate: onServer(start + 1) }, { dateGW: onServer(start + 1) }],
])('a promotion with %o shows %o', (own, shown) => {
  expect(formatFb(promotion(own), start)).toMatchObject(shown);
});

it.each([
  [start - 1, 'Inactivo'],
  [start, 'Activo'],
  [end, 'Activo'],
  [end + 1, 'Inactivo'],
])('at %i it is "%s"', (now, active) => {
  expect(formatFb(promotion(), now).active).toBe(active);
});

it('is not active when the server sends no dates', () => {
  expect(formatFb(promotion({ StartDate: '', DateLimit: '' }), start).active).toBe('Inactivo');
});

// One of 3 is 33.3 per cent and rounds up to 34. For 7 of 100, floating point gives slightly more
// than 7, which would become 8 without the rounding in percent.
it.each([
  [25, 100, 25],
  [1, 3, 34],
  [0.01, 100, 1],
  [7, 100, 7],
  [30, 10, 300],
  [5, 0, undefined],
])('%d bet for a free bet of %d fill %s %% of the bar', (ValidBets, FreebetsAmount, progress) => {
  expect(progressOf(formatFb(promotion({ ValidBets, FreebetsAmount }), start))).toBe(progress);
});

it.each([
  [0, 0],
  [19.99, 0],
  [20, 10],
  [35.5, 17.75],
])('a gross win of %d gives %d in free bets', (grossWin, freeBets) => {
  expect(calcFreebetEur(grossWin)).toBe(freeBets);
});
