import type { Call, Operations } from '../operator.ts';

/** An order form without selections. */
function emptyOrder({ session }: Call) {
  return {
    LineItems: [],
    GreyhoundHorsebets: [],
    BetType: 0,
    MultipleChoice: false,
    MaxCombinations: 0,
    NumberOfResults: 0,
    NumberOfBanks: 0,
    Combinations: 2,
    TotalBets: 0,
    Total: 1,
    Odd: 0,
    TotalPotentialWin: 0,
    TotalPotentialWinWithoutBoost: 0,
    TicketNumber: '',
    OrderErrors: {},
    OrderErrorMessages: [],
    OrderBonusMessages: [],
    Default: true,
    LanguageCode: session.language,
    HasPrice: true,
    Tax: 0,
  };
}

export const orderForm: Operations = {
  'GET /tvexonline/NoSessionTimeout/getOrder': emptyOrder,
  'GET /tvexonline/orderform/Clearorder': emptyOrder,
};
