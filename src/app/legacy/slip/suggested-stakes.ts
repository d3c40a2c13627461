import { LicenseType } from '../../core/licence';
import { betTypes, C_TicketApuestas } from '../../betslip/ticket';

interface Steps {
  /** What each bet of a system adds to the least suggestion. */
  readonly system: number;
  readonly least: number;
  readonly most: number;
}

const steps: Partial<Record<LicenseType, Steps>> = {
  [LicenseType.Mexico]: { system: 1, least: 10, most: 500 },
  [LicenseType.Colombia]: { system: 1000, least: 1000, most: 30_000 },
  [LicenseType.Panama]: { system: 0.2, least: 0.2, most: 100 },
};
const spanishSteps: Steps = { system: 0.2, least: 0.2, most: 100 };

/** For a single bet, where these do not follow from the steps. */
const forSingles: Partial<Record<LicenseType, readonly number[]>> = {
  [LicenseType.Nacional]: [5, 10, 20, 50, 100],
  [LicenseType.Madrid]: [5, 10, 20, 50, 100],
  [LicenseType.PaisVasco]: [1, 3, 5, 10, 100],
  [LicenseType.Extremadura]: [1, 3, 5, 10, 100],
};

/** Products of decimals end in binary dust. */
const cents = (amount: number) => Math.round(amount * 100) / 100;

function leastForSystem({ system, least }: Steps, bets: number): number {
  const stake = cents(bets * system);
  return stake < least ? stake * Math.ceil(least / stake) : stake;
}

/** Stakes to choose from: for each of several singles, or for a ticket of so many bets, which share them evenly. */
export function suggestedStakes(
  { BetType, TotalBets }: Pick<C_TicketApuestas, 'BetType' | 'TotalBets'>,
  licence: LicenseType,
): readonly number[] {
  if (!TotalBets) return [];
  const isSingle = BetType === betTypes.single;
  const known = isSingle ? forSingles[licence] : undefined;
  if (known) return known;
  const licenceSteps = steps[licence] ?? spanishSteps;
  const unit = isSingle ? licenceSteps.least : leastForSystem(licenceSteps, TotalBets);
  const largest = cents(Math.floor(cents(licenceSteps.most / unit)) * unit);
  return [...[1, 3, 5, 10].map((factor) => cents(factor * unit)), largest];
}
