import type { GlobalVars } from '../core/global-vars';
import { sidesOf } from '../core/format/names';
import { LicenseType } from '../core/licence';
import type { TrackingService } from '../core/tracking/tracking.service';
import { BetHistoryDetail, BetHistoryInfo, betStates, CashOutOffer } from './bet-records';

/** Whether the bet can be cashed out in general. Free bets cannot. */
export const canCashOut = ({ TicketStatusNumber, VoucherCode }: BetHistoryInfo): boolean =>
  TicketStatusNumber === betStates.open && VoucherCode === undefined;

/** Whether the server offers a cash-out now. False until the offer has been loaded. */
export const hasCashOutOffer = (
  bet: BetHistoryInfo,
  offer: CashOutOffer | null | undefined,
): offer is CashOutOffer => canCashOut(bet) && offer?.StatusCode === 0 && offer.Amount > 0;

/** Whether to show the bonus for accumulators. Mexico does not show it separately, and free bets have none. */
export const hasBoost = (
  { PotentialWinnings, PotentialWinningsOriginal, VoucherCode }: BetHistoryInfo,
  { licenseType }: GlobalVars,
) => PotentialWinningsOriginal !== PotentialWinnings && !VoucherCode && licenseType !== LicenseType.Mexico;

/** The label of `PotentialWinnings`, which the server sets to the amount paid once a bet is won or cashed out. */
export const winningsLabel = ({ TicketStatusNumber: state }: BetHistoryInfo) =>
  state === betStates.won || state === betStates.cashedOut ? 'hDetailsGan' : 'compapuestaP2';

/** The total odds of the bet. Undefined after a cash-out, whose amount does not depend on them. */
export function totalOdds(bet: BetHistoryInfo): number | undefined {
  if (bet.TicketStatusNumber === betStates.cashedOut) return undefined;
  return (bet.VoucherCode ? bet.PotentialWinningsOriginal : bet.PotentialWinnings) / bet.Stake;
}

/** Splits the name of an event into its two sides. Some names have no spaces around the dash. */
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
