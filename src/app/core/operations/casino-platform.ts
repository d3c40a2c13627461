import type { GlobalVars } from '../global-vars';
import { get, background } from '../http/server-request';
import { LicenseType } from '../licence';
import { number } from '../read';

/** The parts of a casino balance. */
export interface CasinoBalanceDetails {
  TotalBalance: number;
  WithdrawableBalance: number;
  CasinoBalance: number;
  BonusAndWinningsBalance: number;
  RingfencedBalance: number;
}

const platforms: Partial<Record<LicenseType, 'playtech' | 'iforium'>> = {
  [LicenseType.Nacional]: 'playtech',
  [LicenseType.Colombia]: 'playtech',
  [LicenseType.Mexico]: 'iforium',
};
/** The platform of the casino's bonuses; undefined for licences without one. */
export const bonusPlatform = ({ licenseType }: GlobalVars) => platforms[licenseType];

export const getCasinoBalanceDetails = (state: GlobalVars) =>
  get<CasinoBalanceDetails>('casinoBonuses', `/${bonusPlatform(state)}/GetCasinoBalanceDetails`, {
    userName: state.user.username,
  });

/** The number of bonuses that the customer can activate. */
export const getUserBonusCount = (userId: string, isDesktop: boolean) =>
  background(get('casinoBonuses', '/home/GetMBonuses', { userId, mobile: !isDesktop }, number));
