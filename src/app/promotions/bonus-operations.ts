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

/** What a bonus is given for. Reports use the names. */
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
  /** The platform that gives it. One without can be neither accepted nor declined. */
  ProviderId?: string;
  StateKey?: BonusState;
  TriggerType?: BonusTriggerType;
  /** Names this grant of the bonus. */
  BonusInstanceCode?: string;
  /** The games it is for; none where it is for all. */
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

const customer = ({ user, isMobile }: GlobalVars) => ({ mobile: isMobile, userName: user.username });

export const playerBonuses = (state: GlobalVars) => {
  const path = `/${bonusPlatform(state)}/SearchPlayerBonuses`;
  return get('casinoBonuses', path, customer(state), list(readBonus));
};
/** Read by the promotions' site alone. */
export const availableBonuses = (state: GlobalVars) =>
  get<unknown>('casinoBonuses', '/playtech/SearchAvailableBonuses', customer(state));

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

/** These two operations want a "&" before the first value. */
const ofDeposit =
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

/** Answers the bonuses that the deposit brings. */
export const triggerDepositBonus = (transactionCode: string, firstDeposit: boolean) =>
  background(ofDeposit('/Playtech/TriggerDepositBonus', transactionCode, firstDeposit, list(Object)));

export enum FdbRedeemResult {
  Created = 0,
  ErrorMinAmount = 1,
  ErrorMaxAmount = 2,
  NoPromoAvailable = 3,
  OtherErrors = 4,
}
export interface Redemption {
  Result?: FdbRedeemResult;
  /** The most that a bonus is given for, when the deposit was higher. */
  Amount?: number;
}
const readRedemption = record<Redemption>({ Result: number, Amount: number });

export const redeemDepositPromotion = (transactionCode: string, firstDeposit: boolean, amount?: number) =>
  ofDeposit('/Iforium/RedeemDepositPromotion', transactionCode, firstDeposit, readRedemption, amount);
/** The customer's code for a bonus on the first deposit, if he has one. */
export const firstDepositPromotion = background(
  get('casinoBonuses', '/iforium/GetUserActiveFdbPromo', {}, optional(text)),
);

/** Whatever it answers, a bonus waits; without one the answer is empty. */
export const signUpPromotion = get('casinoBonuses', '/Iforium/GetUserActiveSubPromo');
export const declineSignUpPromotion = background(get('casinoBonuses', '/Iforium/DeclineSubPromo'));
export const redeemSignUpPromotion = background(
  get('casinoBonuses', '/Iforium/RedeemSignUpPromotion', {}, readRedemption),
);
