import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { privately } from './privately.ts';

export const promotions = ['bienvenida', 'combinada-semanal', 'ruleta-viernes'];

const campaignToken = privately(({ idWYB }) => ({
  token: `campaign-${idWYB}`,
  isPromotable: true,
  errors: [],
}));

/** Joins a promotion or leaves it. */
const join = (joined: boolean) =>
  privately(({ promotions: own }, { body }: Call) => {
    const { promoId } = body as { promoId?: string };
    if (!promoId || !promotions.includes(promoId)) return { success: false };
    own[promoId] = joined;
    return { success: true };
  });

/** The code that an SMS would bring. */
const phoneCode = '123456';

const freeBets = privately(({ vouchers, earning, phoneUnconfirmed }, { query, world }) => {
  if (phoneUnconfirmed) return { success: false };
  return {
    success: true,
    data: vouchers
      .filter(({ expires }) => expires > world.now())
      .map(({ code, name, amount, minimumOdds, expires, inShops }) => ({
        VoucherCode: code,
        Name: name,
        Amount: amount,
        ExpirationDate: serverDate(expires),
        BonusOfferId: 1,
        IsRedeemable: true,
        IsTerminalVoucher: inShops ?? false,
        Conditions: minimumOdds
          ? [{ Condition: 1, ConditionValueDecimal: minimumOdds, ConditionValueInt: 0 }]
          : [],
      })),
    availableDepositFbs: query.checkDepositsFB === 'true' ? earning : [],
  };
});

/** Promotions and campaigns. */
export const promotionOperations: Operations = {
  'GET /UserServiceApi/promotions': () => ({ promotions: promotions.map((promoId) => ({ promoId })) }),
  'GET /UserServiceApi/promotions/ispromotable': privately(() => ({
    isPromotable: true,
    promotableErrors: [],
  })),
  'POST /UserServiceApi/promotions/OptIn': join(true),
  'POST /UserServiceApi/promotions/OptOut': join(false),
  'GET /UserServiceApi/tolvanmillion/authenticate': campaignToken,
  'GET /UserServiceApi/copaamerica/authenticate': campaignToken,
  'GET /tvexonline/orderform/GetUserActiveVouchers': freeBets,
  'GET /CheckReceiveMailMvc/orderform/GetUserActiveVouchers': freeBets,
  'GET /tvexonline/account/CheckPhoneFB': privately((customer, { query }) => {
    const success = query.c === phoneCode;
    if (success) customer.phoneUnconfirmed = false;
    return { success };
  }),
  'GET /tvexonline/account/checkresendsMs': privately(() => ({ success: true })),
};
