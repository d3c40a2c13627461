import type { GlobalVars } from '../core/global-vars';
import { encodeValues, get, post, silently, background } from '../core/http/server-request';
import type { Operation } from '../core/http/server-request';
import { bonusPlatform } from '../core/operations/casino-platform';
import type { AffiliateData } from '../core/page-scripts';
import { list, optional, number, withDefault, record, text } from '../core/read';
import type { Reader } from '../core/read';

export enum BonusState {
  Issue = 1,
  Accepted = 2,
  Active = 3,
  Waiting = 4,
  Declined = 7,
}

/** The reason for which a bonus is given. Tracking uses the names. */
export enum BonusTriggerType {
  SignUp = 1,
  Deposit = 2,
  PromotionCode = 3,
  CustomEvent = 4,
  BuyBonus = 5,
  Campaign = 7,
  Gameplay = 8,
}

export interface CasinoBonus {
  BonusId: string;
  BonusName: string;
  MarketingName?: string;
  /** The platform that gives the bonus. Without one the bonus can be neither accepted nor declined. */
  ProviderId?: string;
  StateKey?: BonusState;
  TriggerType?: BonusTriggerType;
  /** Identifies this grant of the bonus to the customer. */
  BonusInstanceCode?: string;
  /** The games for which the bonus is valid; empty if for all. */
  SelectedGames: string[];
}

const readBonus = record<CasinoBonus>({
  BonusId: withDefault(text, ''),
  BonusName: withDefault(text, ''),
  MarketingName: text,
  ProviderId: text,
  StateKey: number,
  TriggerType: number,
  BonusInstanceCode: text,
  SelectedGames: list(withDefault(text, '')),
});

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

const customerQuery = ({ user, isMobile }: GlobalVars) => ({ mobile: isMobile, userName: user.username });

export const playerBonuses = (state: GlobalVars) => {
  const path = `/${bonusPlatform(state)}/SearchPlayerBonuses`;
  return get('casinoBonuses', path, customerQuery(state), list(readBonus));
};
/** The reply is only passed on to the promotions site. */
export const availableBonuses = (state: GlobalVars) =>
  get<unknown>('casinoBonuses', '/playtech/SearchAvailableBonuses', customerQuery(state));

export const bonusDetails =
  ({ BonusId: bonusId }: CasinoBonus) =>
  ({ user, isMobile }: GlobalVars) =>
    get('casinoBonuses', '/bonusdetailiframe', { bonusId, userName: user.username, mobile: isMobile });

export const cancelSportBonus = (acceptedBonusInstanceCode: string): Operation<CancelledSportBonus | null> =>
  background(get('casinoBonuses', '/playtech/cancelSportBonusIfNeeded', { acceptedBonusInstanceCode }));
export interface CancelledSportBonus {
  ProcessDescription?: string;
}

export const balanceChange = background(get('casinoBonuses', '/home/NotifyBalanceChange'));

/** The server expects an "&" before the first value of these two operations. */
const depositOperation =
  <Reply>(
    path: string,
    transactionCode: string,
    firstDeposit: boolean,
    read: Reader<Reply>,
    amount?: number,
  ) =>
  ({ user }: GlobalVars) => {
    const values = { userName: user.username, transactionCode, firstDeposit, amount: amount || undefined };
    return silently(get('casinoBonuses', `${path}?&${encodeValues(values)}`, {}, read));
  };

/** Returns the bonuses that the deposit has triggered. */
export const triggerDepositBonus = (transactionCode: string, firstDeposit: boolean) =>
  background(depositOperation('/Playtech/TriggerDepositBonus', transactionCode, firstDeposit, list(Object)));

export enum FdbRedeemResult {
  Created = 0,
  ErrorMinAmount = 1,
  ErrorMaxAmount = 2,
  NoPromoAvailable = 3,
  OtherErrors = 4,
}
export interface Redemption {
  Result?: FdbRedeemResult;
  /** The highest deposit for which a bonus is given, if this one was higher. */
  Amount?: number;
}
const readRedemption = record<Redemption>({ Result: number, Amount: number });

export const redeemDepositPromotion = (transactionCode: string, firstDeposit: boolean, amount?: number) =>
  depositOperation('/Iforium/RedeemDepositPromotion', transactionCode, firstDeposit, readRedemption, amount);
/** The customer's promotion code for a bonus on the first deposit, if there is one. */
export const firstDepositPromotion = background(
  get('casinoBonuses', '/iforium/GetUserActiveFdbPromo', {}, optional(text)),
);

/** Any content means that a bonus is available; without one the reply is empty. */
export const signUpPromotion = get('casinoBonuses', '/Iforium/GetUserActiveSubPromo');
export const declineSignUpPromotion = background(get('casinoBonuses', '/Iforium/DeclineSubPromo'));
export const redeemSignUpPromotion = background(
  get('casinoBonuses', '/Iforium/RedeemSignUpPromotion', {}, readRedemption),
);
