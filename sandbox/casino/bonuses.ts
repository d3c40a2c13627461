import { serverDate } from '../server-date.ts';
import { games } from './games.ts';

const day = 24 * 60 * 60 * 1000;

/** The state of a bonus, with the codes that the servers use. */
export const bonusStates = { offered: 1, accepted: 2, active: 3, waiting: 4, declined: 7 };

/** A casino bonus, under the names that the servers use. */
export interface CasinoBonus {
  BonusId: number;
  BonusName: string;
  MarketingName: string;
  ProviderId: string;
  StateKey: number;
  TriggerType: number;
  BonusInstanceCode: string;
  SelectedGames: string[];
  ExpirationDate: string;
  /** What its own page says about it. */
  terms: string;
}

/** A customer, as far as casino bonuses are concerned. */
export interface BonusHolder {
  casinoBonuses: CasinoBonus[];
  /** The next deposit brings a bonus that the customer has to accept. */
  depositBonus: boolean;
  /** Has yet to answer the bonus that came with the sign-up, in Mexico. */
  signUpBonus: boolean;
  /** The promotion code for the first deposit, in Mexico. */
  firstDepositCode: string;
}

export function newBonus(own: Partial<CasinoBonus> & { BonusId: number }, now: number): CasinoBonus {
  const BonusName = own.BonusName ?? 'Bono de casino';
  return {
    BonusName,
    MarketingName: BonusName,
    ProviderId: 'casino-1',
    StateKey: bonusStates.active,
    TriggerType: 7,
    BonusInstanceCode: String(88_000 + own.BonusId),
    SelectedGames: [],
    ExpirationDate: serverDate(now + 12 * day),
    terms: 'Para todos los juegos del casino.',
    ...own,
  };
}

const roulette = games.find(({ name }) => name === 'Ruleta Europea')!;

export const demoBonuses = (now: number): CasinoBonus[] => [
  newBonus(
    {
      BonusId: 1,
      BonusName: 'Fichas doradas de ruleta',
      SelectedGames: [`${roulette.provider.prefix} ${roulette.name}`],
      terms: `10 fichas para ${roulette.name}.`,
    },
    now,
  ),
  newBonus({ BonusId: 2, BonusName: 'Bono del fin de semana', StateKey: bonusStates.accepted }, now),
  newBonus({ BonusId: 3, BonusName: 'Bono de ayer', StateKey: bonusStates.declined }, now),
];
