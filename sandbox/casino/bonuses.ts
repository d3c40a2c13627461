import { serverDate } from '../server-date.ts';
import { games } from './games.ts';

const day = 24 * 60 * 60 * 1000;

/** The codes of bonus states on the servers. */
export const bonusStates = { offered: 1, accepted: 2, active: 3, waiting: 4, declined: 7 };

/** A casino bonus, with the field names of the servers. */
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
  /** The conditions, as shown on the bonus's page. */
  terms: string;
}

/** The part of a customer that casino bonuses need. */
export interface BonusHolder {
  casinoBonuses: CasinoBonus[];
  /** True when the next deposit brings a bonus that the customer must accept or decline. */
  depositBonus: boolean;
  /** True while the customer has not answered the sign-up bonus offer (Mexico only). */
  signUpBonus: boolean;
  /** The promotion code for the first deposit (Mexico only); empty when used. */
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
