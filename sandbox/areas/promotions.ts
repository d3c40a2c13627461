/*
 * Keeps track of which promotions a customer has joined, lists free bets and hands out campaign
 * tokens. Apart from the plain list of promotions, the operations run through requiresLogin and so
 * work on the session's customer. Choices are stored on that customer, where the promotions page
 * reads them back.
 */
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { requiresLogin } from './requires-login.ts';

/**
 * The order here is the order of the cards on the promotions page, and a new id also needs its
 * text there.
 */
export const promotions = ['bienvenida', 'combinada-semanal', 'ruleta-viernes'];

/**
 * A customer with idWYB 7 gets campaign-7, which differs from the '0' that campaign pages take as
 * logged out.
 */
const campaignToken = requiresLogin(({ idWYB }) => ({
  token: `campaign-${idWYB}`,
  isPromotable: true,
  errors: [],
}));

/** Opts the customer in to a promotion, or out of it. */
const join = (joined: boolean) =>
  requiresLogin(({ promotions: own }, { body }: Call) => {
    // Unknown ids are refused before the write. Opting out stores false instead of removing the
    // key.
    const { promoId } = body as { promoId?: string };
    if (!promoId || !promotions.includes(promoId)) return { success: false };
    own[promoId] = joined;
    return { success: true };
  });

/** The code that the operator would send by SMS. */
const phoneCode = '123456';

/**
 * A voucher that expires exactly now is left out, and one without minimum odds gets an empty list
 * of conditions.
 */
const freeBets = requiresLogin(({ vouchers, earning, phoneUnconfirmed }, { query, world }) => {
  // Vouchers stay hidden until CheckPhoneFB receives the right code and clears this flag.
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

/** Operations for promotions and campaigns. */
export const promotionOperations: Operations = {
  'GET /UserServiceApi/promotions': () => ({ promotions: promotions.map((promoId) => ({ promoId })) }),
  'GET /UserServiceApi/promotions/ispromotable': requiresLogin(() => ({
    isPromotable: true,
    promotableErrors: [],
  })),
  'POST /UserServiceApi/promotions/OptIn': join(true),
  'POST /UserServiceApi/promotions/OptOut': join(false),
  'GET /UserServiceApi/tolvanmillion/authenticate': campaignToken,
  'GET /UserServiceApi/copaamerica/authenticate': campaignToken,
  'GET /tvexonline/orderform/GetUserActiveVouchers': freeBets,
  'GET /CheckReceiveMailMvc/orderform/GetUserActiveVouchers': freeBets,
  'GET /tvexonline/account/CheckPhoneFB': requiresLogin((customer, { query }) => {
    // A wrong code leaves the flag untouched, so the customer can try again.
    const success = query.c === phoneCode;
    if (success) customer.phoneUnconfirmed = false;
    return { success };
  }),
  'GET /tvexonline/account/checkresendsMs': requiresLogin(() => ({ success: true })),
};
