import type { GlobalVars } from '../core/global-vars';
import { sidesOf } from '../core/format/names';
import { LicenseType } from '../core/licence';
import type { TrackingService } from '../core/tracking/tracking.service';
import { BetHistoryDetail, BetHistoryInfo, betStates, CashOutOffer } from './bet-records';

/** Whether the bet can be cashed out at all. Free bets are not paid out. */
export const canBeSold = ({ TicketStatusNumber, VoucherCode }: BetHistoryInfo): boolean =>
  TicketStatusNumber === betStates.open && VoucherCode === undefined;

/** Whether the server pays for the bet now. Until it has told its price there is none. */
export const isForSale = (
  bet: BetHistoryInfo,
  offer: CashOutOffer | null | undefined,
): offer is CashOutOffer => canBeSold(bet) && offer?.StatusCode === 0 && offer.Amount > 0;

/** A prize that has grown with the number of legs. Mexico does not tell it apart, and free bets have none. */
export const hasBoost = (
  { PotentialWinnings, PotentialWinningsOriginal, VoucherCode }: BetHistoryInfo,
  { licenseType }: GlobalVars,
) => PotentialWinningsOriginal !== PotentialWinnings && !VoucherCode && licenseType !== LicenseType.Mexico;

/** The label of `PotentialWinnings`, which the server sets to the amount paid once a bet is won or cashed out. */
export const winningsLabel = ({ TicketStatusNumber: state }: BetHistoryInfo) =>
  state === betStates.won || state === betStates.cashedOut ? 'hDetailsGan' : 'compapuestaP2';

/** The odds of the whole bet; what a cash-out has paid does not follow from them. */
export function totalOdds(bet: BetHistoryInfo): number | undefined {
  if (bet.TicketStatusNumber === betStates.cashedOut) return undefined;
  return (bet.VoucherCode ? bet.PotentialWinningsOriginal : bet.PotentialWinnings) / bet.Stake;
}

/** The name of an event on its two lines. Some come without the blanks around the mark. */
export function linesOf(eventName: string): readonly string[] {
  const sides = sidesOf(eventName);
  const lines = sides.length > 1 ? sides : eventName.split('-', 2);
  return lines.map((line) => line.trim()).filter(Boolean);
}

export function reportCashOutAbility(
  tracking: TrackingService,
  { BetHistoryInfo: bet }: BetHistoryDetail,
): void {
  if (bet.TicketStatusNumber !== betStates.open) return;
  if (bet.CashOutAmount === 0)
    tracking.event('EarlyCashOutNoAbility', { description: 'Cerrar apuesta no disponible (EarlyCashOut)' });
  else tracking.event('EarlyCashOutAbility', { description: 'Cerrar apuesta disponible (EarlyCashOut)' });
}
