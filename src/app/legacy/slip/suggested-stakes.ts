import { LicenseType } from '../../core/licence';
import { betTypes, C_TicketApuestas } from '../../betslip/ticket';

interface Steps {
  /** The amount that each bet of a system adds to the lowest suggestion. */
  readonly system: number;
  readonly min: number;
  readonly max: number;
}

const steps: Partial<Record<LicenseType, Steps>> = {
  [LicenseType.Mexico]: { system: 1, min: 10, max: 500 },
  [LicenseType.Colombia]: { system: 1000, min: 1000, max: 30_000 },
  [LicenseType.Panama]: { system: 0.2, min: 0.2, max: 100 },
};
const spanishSteps: Steps = { system: 0.2, min: 0.2, max: 100 };

/** Fixed suggestions for single bets. */
const singleStakes: Partial<Record<LicenseType, readonly number[]>> = {
  [LicenseType.Nacional]: [5, 10, 20, 50, 100],
  [LicenseType.Madrid]: [5, 10, 20, 50, 100],
  [LicenseType.PaisVasco]: [1, 3, 5, 10, 100],
  [LicenseType.Extremadura]: [1, 3, 5, 10, 100],
};

/** Rounds off floating-point errors. */
const roundToCents = (amount: number) => Math.round(amount * 100) / 100;

function minForSystem({ system, min }: Steps, bets: number): number {
  const stake = roundToCents(bets * system);
  return stake < min ? stake * Math.ceil(min / stake) : stake;
}

/**
 * Returns the suggested stakes: for each of several single bets, or for the whole ticket, whose bets share the stake
 * equally.
 */
export function suggestedStakes(
  { BetType, TotalBets }: Pick<C_TicketApuestas, 'BetType' | 'TotalBets'>,
  licence: LicenseType,
): readonly number[] {
  if (!TotalBets) return [];
  const isSingle = BetType === betTypes.single;
  const fixedStakes = isSingle ? singleStakes[licence] : undefined;
  if (fixedStakes) return fixedStakes;
  const licenceSteps = steps[licence] ?? spanishSteps;
  const unit = isSingle ? licenceSteps.min : minForSystem(licenceSteps, TotalBets);
  const largest = roundToCents(Math.floor(roundToCents(licenceSteps.max / unit)) * unit);
  return [...[1, 3, 5, 10].map((factor) => roundToCents(factor * unit)), largest];
}
