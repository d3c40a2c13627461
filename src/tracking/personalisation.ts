/*
 * Turns tracked events into calls of DY.API. The tracker at the end sorts them by type: page views
 * go through trackPage, and keys of events are looked up in a table that gives the service's event
 * name and a builder for its properties. Whatever is reported ends in trackDYAPI, which hands the
 * call to whenLoaded and adds the customer's source just before sending.
 */
import type { AffiliateData } from '../app/core/page-scripts';
import { affiliate } from './affiliate';
import { cookies } from './cookies';
import type { TrackedKey, TrackedEvent, Tracker, TrackingData } from './event-types';
import { logging } from './logging';
import { isAllowed } from './scripts';
import { services } from './services';
import { queueUntilLoaded } from './call-queue';

type Properties = Record<string, unknown>;
interface CallData {
  name?: string;
  properties?: Properties;
  [more: string]: unknown;
}

const whenLoaded = queueUntilLoaded(
  'DY.API',
  () => services.DY?.API !== undefined,
  () => isAllowed('dynamicYield'),
);

/** The source of the customer, which every call contains. */
function sourceOf(stored: AffiliateData | null): Properties {
  // With no stored advertiser, sourceTLV is 'none' if this cookie has a value and 'Organic' if it
  // is empty.
  const click = cookies.getCookie('banner_click');
  const clicked = affiliate.getZundaCookieInfoFromCookieValue(click);
  return {
    clickSource: clicked?.advertiser || 'Organic',
    sourceTLV: stored?.advertiser || (click ? 'none' : 'Organic'),
  };
}

/** Dynamic Yield: the service that chooses offers by the customer's behaviour. */
export const dynamicYield = {
  trackDYAPI(type: 'event' | 'spa', data: CallData = {}): void {
    whenLoaded(() =>
      affiliate.getZundaInternalCookieInfo((stored) => {
        // The source is spread last, so it wins over equally named properties of the caller.
        // Missing properties spread to nothing.
        const properties = { ...data.properties, ...sourceOf(stored) };
        services.DY.API!(type, { ...data, properties });
      }),
    );
  },

  trackGenericEvent: (name: string, properties?: Properties): boolean =>
    logging.guard(() => dynamicYield.trackDYAPI('event', { name, properties })),

  trackPageView: (url: string): boolean =>
    logging.guard(() =>
      dynamicYield.trackDYAPI('spa', { context: { type: 'OTHER' }, url, countAsPageview: true }),
    ),

  trackUserEvent: (name: string, dyType: string, { userId }: TrackingData): boolean =>
    logging.guard(() => {
      // The hash is taken before trackDYAPI is called. If DYO is not defined, this throws, and
      // guard logs the error and returns false.
      const hashedEmail = services.DYO!.dyhash.sha256(userId);
      dynamicYield.trackDYAPI('event', { name, properties: { dyType, hashedEmail } });
    }),

  trackUserAmountEvent: (name: string, { data, currencyIsoCode, betId }: TrackingData): boolean =>
    logging.guard(() => {
      // Without data this throws. The guard logs it and returns false, so track can go on.
      const properties = { value: data!.amount, currency: currencyIsoCode, betId };
      dynamicYield.trackDYAPI('event', { name, properties });
    }),
};

interface EventData {
  id: unknown;
  secondParameter: unknown;
  data: TrackingData;
}
type EventReport = [name: string, properties?: (event: EventData) => Properties];

const removed: EventReport = ['RemoveSelectionFromBetslip'];
const added: EventReport = ['addToBetslip', () => ({})];
const miniCasino = (state: string): EventReport => ['UseMiniCasinoTab', () => ({ useMiniCasinoTab: state })];
const payment = ({ paymentMethod, amount, currencyIsoCode }: TrackingData) => ({
  paymentMethodName: paymentMethod,
  amount,
  currency: currencyIsoCode,
});

/**
 * The builders run in track before guard is entered, so an error in one would reach the caller of
 * track. Keys may share a name: a first click in AccessPaymentMethod is sent as
 * SelectPaymentMethod with pageNum 1.
 */
const eventReports = new Map<TrackedKey, EventReport>([
  [
    'DepositSelectPaymentMethod',
    [
      'SelectPaymentMethod',
      ({ id, secondParameter }) => ({ paymentMethodName: id, pageNum: Number(secondParameter) }),
    ],
  ],
  [
    'AccessPaymentMethod',
    [
      'SelectPaymentMethod',
      ({ id, data }) => ({ paymentMethodName: id, pageNum: data.isFirstClick ? 1 : 2 }),
    ],
  ],
  [
    'DepositClickAmount',
    ['DepositAmountButtonSelection', ({ data }) => ({ ...payment(data), buttonID: data.buttonIndex })],
  ],
  ['DepositClickDeposit', ['ClickCashierDepositButton', ({ data }) => payment(data)]],
  ['ClickOpenDeposit', ['ClickOpenCashierButton', ({ id }) => ({ clickLocation: id })]],
  ['DeleteElementOfTicket', removed],
  ['DeleteElementGorHOfTicket', removed],
  [
    'FreeBetToogle',
    ['ClickFreeBetsToggle', ({ data }) => ({ useFreeBetsStatus: data.freeBetActivated ? 'on' : 'off' })],
  ],
  ['MiniCasinoOpen', miniCasino('on')],
  ['MiniCasinoClose', miniCasino('off')],
  ['addBet', added],
  ['addBetLive', added],
  ['AccessOnlineDeposits', ['CashierOpen', () => ({})]],
]);

/**
 * Neither key is in the table above, so a placed bet is reported only as 'bet'.
 */
const placedBets: TrackedKey[] = ['betCompleted', 'FastBetCompleted'];
let isFirstPage = true;

/**
 * The flag is shared by the whole module: after page views of '/a' and '/b', only '/b' has been
 * sent.
 */
function trackPage(address: string): void {
  // The service itself counts the page on which its script is loaded.
  if (!isFirstPage) dynamicYield.trackPageView(address);
  isFirstPage = false;
}

export const personalisation: Tracker = {
  init: () => undefined,
  track(...[key, id, secondParameter, , type, trackingData]: TrackedEvent): void {
    if (type === 'pageView') return trackPage(String(key));
    if (type !== 'event') return;
    // The empty object lets the builders read fields as undefined when an event has no tracking
    // data.
    const data = trackingData ?? {};
    if (placedBets.includes(key)) dynamicYield.trackUserAmountEvent('bet', data);
    // An unlisted key gives an empty pair, so name is undefined and nothing is sent below.
    const [name, properties] = eventReports.get(key) ?? [];
    if (name) dynamicYield.trackGenericEvent(name, properties?.({ id, secondParameter, data }));
  },
};
