import type { GlobalVars } from '../frame/global-vars';
import { get, post, silently } from '../frame/http/server-request';
import { LicenseType } from '../frame/licence';

/** The parts of a casino balance. */
export interface CasinoBalanceDetails {
  TotalBalance: number;
  WithdrawableBalance: number;
  CasinoBalance: number;
  BonusAndWinningsBalance: number;
  RingfencedBalance: number;
}

/** Each licence has its casino-bonus platform. */
const platformOf = (licence: LicenseType) => (licence === LicenseType.Mexico ? '/iforium' : '/playtech');

export const casinoBalanceDetails = ({ licenseType, user }: GlobalVars) =>
  get<CasinoBalanceDetails>('casinoBonuses', `${platformOf(licenseType)}/GetCasinoBalanceDetails`, {
    userName: user.username,
  });
export const bonusCount = (userId: string, mobile: boolean) =>
  silently(get<number | string>('casinoBonuses', '/home/GetMBonuses', { userId, mobile }));
export const storePromotions = (userName: string | undefined, cookie: string) =>
  post<string>('casinoBonuses', '/iforium/StorePromosFromCookie', { userName, cookie });
