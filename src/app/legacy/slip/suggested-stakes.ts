import { LicenseType } from '../../frame/licence';
import { betTypes, C_TicketApuestas } from '../../betslip/ticket';

interface Steps {
  /** What a bet adds to the least suggestion, by itself and within a system. */
  readonly single?: number;
  readonly system: number;
  readonly least: number;
  readonly most: number;
}

const steps: Partial<Record<LicenseType, Steps>> = {
  [LicenseType.Mexico]: { system: 1, least: 10, most: 500 },
  [LicenseType.Colombia]: { system: 1000, least: 1000, most: 30_000 },
  [LicenseType.Panama]: { system: 0.2, least: 0.2, most: 100 },
};
const spanishSteps: Steps = { single: 1, system: 0.2, least: 0.2, most: 100 };

/** Products of decimals end in binary dust. */
const cents = (amount: number) => Math.round(amount * 100) / 100;

function leastSuggestion({ single, system, least }: Steps, type: number, bets: number): number {
  if (type === betTypes.single) return single ? bets * single : least;
  const stake = cents(bets * system);
  return stake < least ? stake * Math.ceil(least / stake) : stake;
}

/** Stakes for a ticket of so many bets, which share them evenly. */
export function suggestedStakes(
  { BetType, TotalBets }: Pick<C_TicketApuestas, 'BetType' | 'TotalBets'>,
  licence: LicenseType,
): number[] {
  if (!TotalBets) return [];
  const licenceSteps = steps[licence] ?? spanishSteps;
  const unit = leastSuggestion(licenceSteps, BetType, TotalBets);
  const largest = cents(Math.floor(cents(licenceSteps.most / unit)) * unit);
  const isRound = BetType === betTypes.single && [LicenseType.Nacional, LicenseType.Madrid].includes(licence);
  if (isRound && unit < 2) return [5, 10, 20, 50, largest];
  const factors = isRound ? [3, 6, 12, 30] : [1, 3, 5, 10];
  return [...factors.map((factor) => cents(factor * unit)), largest];
}
