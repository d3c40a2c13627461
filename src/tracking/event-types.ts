/** The events that the trackers know. A number must arrive as a number. */
export const EventTypes = {
  PageLoad: 1,
  Login: 2,
  Registration: 'FinishRegister',
  FirstDeposit: 5,
  SubsequentDeposit: 6,
  AccessToRegisterFromButton: 'AccessToRegisterFromButton',
  AppsFlyer: 'AppsFlyer',
  BetCompleted: 'betCompleted',
  FastBetCompleted: 'FastBetCompleted',
  AccessOnlineDeposits: 'AccessOnlineDeposits',
  AccessPaymentMethod: 'AccessPaymentMethod',
  DepositPaymentOK: 'DepositPaymentOK',
  DepositOnline: 'DepositOnline',
  InitGameSlots: 'InitGameSlots',
  InitGameCasino: 'InitGameCasino',
  AccessToGameCasinoDemo: 'AccessToGameCasinoDemo',
  AccessToGameSlotsDemo: 'AccessToGameSlotsDemo',
  OpenBetSlip: 'openBetSlip',
  CloseBetSlip: 'closeBetSlip',
  PushNotificationOpened: 'pushNotificationOpened',
  LoadHomePage: 'loadHomePage',
  AddBet: 'addBet',
  AddBetLive: 'addBetLive',
  DeleteElementOfTicket: 'DeleteElementOfTicket',
  DeleteElementGorHOfTicket: 'DeleteElementGorHOfTicket',
  ClickOpenDeposit: 'ClickOpenDeposit',
  DepositSelectPaymentMethod: 'DepositSelectPaymentMethod',
  DepositClickAmount: 'DepositClickAmount',
  DepositClickDeposit: 'DepositClickDeposit',
  FreeBetToogle: 'FreeBetToogle',
  MiniCasinoOpen: 'MiniCasinoOpen',
  MiniCasinoClose: 'MiniCasinoClose',
} as const;

export type EventKey = string | number;

/** What the application adds to an event. */
export interface TrackingData {
  userId?: string;
  currencyIsoCode?: string;
  betId?: string;
  data?: { amount?: number };
  amount?: unknown;
  paymentMethod?: unknown;
  buttonIndex?: unknown;
  isFirstClick?: boolean;
  freeBetActivated?: boolean;
}

/** One event of the application, or the view of one of its pages, whose address is then the key. */
export type TrackedEvent = [
  key: EventKey,
  id?: unknown,
  secondParameter?: unknown,
  description?: unknown,
  type?: string,
  trackingData?: TrackingData | null,
];

export interface Tracker {
  init(): void;
  track(...event: TrackedEvent): void;
}
