import type { GlobalVars } from '../global-vars';
import { get, post, silently } from '../http/server-request';
import { flag, list, number, withDefault, record, text } from '../read';
import type { SuccessReply } from './replies';

export interface FreebetCondition {
  /** The kind of condition; 1 means minimum odds. */
  Condition: number;
  ConditionValueDecimal: number;
  ConditionValueInt: number;
}

/** A free bet that the customer can use. */
export interface FreebetVoucher {
  Conditions: FreebetCondition[];
  VoucherCode: string;
  Amount: number;
  IsRedeemable?: boolean;
  Name: string;
  /** Whether the free bet is only valid at the betting terminals of the shops. */
  IsTerminalVoucher?: boolean;
}

/** A promotion in which the customer earns free bets by depositing. Dates are server dates. */
export interface DepositFreebet {
  PromoName: string;
  /** Contains "online" for promotions outside of the shops. */
  PromoType: string;
  GrossWin: number;
  FreebetsAmount: number;
  DepositAmount: number;
  ConversionRate: number;
  MaxBets: number;
  MaxBonusMultiplier: number;
  MinOdds: number;
  ValidBets: number;
  DateLimit: string;
  StartDate: string;
  LastGrossWinUpdate: string;
  VoucherMultiplier: number;
  ConditionsUrl?: string;
}

export interface FreeBets {
  /** False if the customer first has to confirm the telephone number. */
  success?: boolean;
  data: FreebetVoucher[];
  availableDepositFbs: DepositFreebet[];
}

const amount = withDefault(number, 0);
const name = withDefault(text, '');

export const readFreeBets = record<FreeBets>({
  success: flag,
  data: list(
    record<FreebetVoucher>({
      Conditions: list(
        record<FreebetCondition>({
          Condition: amount,
          ConditionValueDecimal: amount,
          ConditionValueInt: amount,
        }),
      ),
      VoucherCode: name,
      Amount: amount,
      IsRedeemable: flag,
      Name: name,
      IsTerminalVoucher: flag,
    }),
  ),
  availableDepositFbs: list(
    record<DepositFreebet>({
      PromoName: name,
      PromoType: name,
      GrossWin: amount,
      FreebetsAmount: amount,
      DepositAmount: amount,
      ConversionRate: amount,
      MaxBets: amount,
      MaxBonusMultiplier: amount,
      MinOdds: amount,
      ValidBets: amount,
      DateLimit: name,
      StartDate: name,
      LastGrossWinUpdate: name,
      VoucherMultiplier: amount,
      ConditionsUrl: text,
    }),
  ),
});

export const loadFreeBets =
  (checkDepositsFB = true) =>
  ({ features }: GlobalVars) => {
    const query = { checkDepositsFB };
    return silently(
      features.FreebetFraudFix
        ? get('domain', '/CheckReceiveMailMvc/orderform/GetUserActiveVouchers', query, readFreeBets)
        : get('main', 'orderform/GetUserActiveVouchers', query, readFreeBets),
    );
  };

/** Confirms the customer's phone with the code of an SMS. */
export const checkPhoneFreeBets = (c: string) =>
  silently(get<SuccessReply>('main', 'account/CheckPhoneFB', { c }));
export const resendFBCode = () => silently(get<SuccessReply>('main', 'account/checkresendsMs'));

export const getPromotionsList = () =>
  get(
    'domain',
    '/UserServiceApi/promotions',
    {},
    record<{ promotions: { promoId: string }[] }>({ promotions: list(record({ promoId: name })) }),
  );
/** The reply is passed on to the promotions' site, which is the only one to read it. */
export const getIsPromotionable = () => get<object>('domain', '/UserServiceApi/promotions/ispromotable');
/** The promotion's site creates `promotion` and reads the reply. */
export const setPromotionsOptIn = (promotion: object) =>
  post('domain', '/UserServiceApi/promotions/OptIn', promotion);
export const setPromotionsOptOut = (promotion: object) =>
  post('domain', '/UserServiceApi/promotions/OptOut', promotion);

export const getCopaAmericaToken = ({ features }: GlobalVars) =>
  get<{ token: string }>('domain', features.CopaAmericaAPI ?? '');
export const getTolvanMilloToken = () =>
  get<{ token: string; isPromotable: boolean; errors: unknown }>(
    'domain',
    '/UserServiceApi/tolvanmillion/authenticate',
  );
