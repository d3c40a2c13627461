import type { GlobalVars } from '../frame/global-vars';
import { get, post, silently } from '../frame/http/server-request';
import { LicenseType } from '../frame/licence';
import type { AffiliateData } from '../frame/page-scripts';

/** The parts of a casino balance. */
export interface CasinoBalanceDetails {
  TotalBalance: number;
  WithdrawableBalance: number;
  CasinoBalance: number;
  BonusAndWinningsBalance: number;
  RingfencedBalance: number;
}

const noAffiliate: AffiliateData = {
  advertiser: '',
  bannerId: '',
  profileId: '',
  btagInfo: { BTAG: '', ID2: '', ID3: '' },
};

export const signInPlaytech = (affiliate: AffiliateData | null | undefined) => (state: GlobalVars) => {
  const { advertiser, bannerId, profileId, btagInfo: { BTAG, ID2, ID3 } = {} } = affiliate ?? noAffiliate;
  return post('casinoBonuses', '/playtech/SignInUser', {
    userName: state.user.username,
    mobile: state.isMobile,
    ...{ advertiser, bannerId, profileId },
    crefererItems: { BTAG, ID2, ID3 },
  });
};
export const signInIforium = ({ user, isMobile }: GlobalVars) =>
  post('casinoBonuses', '/iforium/SignInUser', { userName: user.username, mobile: isMobile });

export const storePromotions =
  (cookie: string) =>
  ({ user }: GlobalVars) =>
    post<string>('casinoBonuses', '/iforium/StorePromosFromCookie', { userName: user.username, cookie });

export const casinoBalanceDetails = ({ licenseType, user }: GlobalVars) => {
  const platform = licenseType === LicenseType.Mexico ? '/iforium' : '/playtech';
  return get<CasinoBalanceDetails>('casinoBonuses', `${platform}/GetCasinoBalanceDetails`, {
    userName: user.username,
  });
};

export const bonusCount = (userId: string, mobile: boolean) =>
  silently(get<number | string>('casinoBonuses', '/home/GetMBonuses', { userId, mobile }));

export const balanceChange = silently(get('casinoBonuses', '/home/NotifyBalanceChange'));
