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
/** The platform that runs the casino's bonuses, where the licence has one. */
export const bonusPlatform = ({ licenseType }: GlobalVars) => platforms[licenseType];

export const getCasinoBalanceDetails = (state: GlobalVars) =>
  get<CasinoBalanceDetails>('casinoBonuses', `/${bonusPlatform(state)}/GetCasinoBalanceDetails`, {
    userName: state.user.username,
  });

/** How many bonuses wait for the customer. */
export const getUserBonusCount = (userId: string, isDesktop: boolean) =>
  background(get('casinoBonuses', '/home/GetMBonuses', { userId, mobile: !isDesktop }, number));
