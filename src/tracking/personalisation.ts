import type { AffiliateData } from '../app/core/page-scripts';
import { affiliate } from './affiliate';
import { cookies } from './cookies';
import type { TrackedKey, TrackedEvent, Tracker, TrackingData } from './event-types';
import { logging } from './logging';
import { isAllowed } from './scripts';
import { services } from './services';
import { waitingCalls } from './waiting-calls';

type Properties = Record<string, unknown>;
interface CallData {
  name?: string;
  properties?: Properties;
  [more: string]: unknown;
}

const whenLoaded = waitingCalls(
  'DY.API',
  () => services.DY?.API !== undefined,
  () => isAllowed('dynamicYield'),
);

/** Where the customer came from, as every call tells it. */
function sourceOf(known: AffiliateData | null): Properties {
  const click = cookies.getCookie('banner_click');
  const clicked = affiliate.getZundaCookieInfoFromCookieValue(click);
  return {
    clickSource: clicked?.advertiser || 'Organic',
    sourceTLV: known?.advertiser || (click ? 'none' : 'Organic'),
  };
}

/** The service that chooses offers by what customers do. */
export const dynamicYield = {
  trackDYAPI(type: 'event' | 'spa', data: CallData = {}): void {
    whenLoaded(() =>
      affiliate.getZundaInternalCookieInfo((known) => {
        const properties = { ...data.properties, ...sourceOf(known) };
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
      const hashedEmail = services.DYO!.dyhash.sha256(userId);
      dynamicYield.trackDYAPI('event', { name, properties: { dyType, hashedEmail } });
    }),

  trackUserAmountEvent: (name: string, { data, currencyIsoCode, betId }: TrackingData): boolean =>
    logging.guard(() => {
      const properties = { value: data!.amount, currency: currencyIsoCode, betId };
      dynamicYield.trackDYAPI('event', { name, properties });
    }),
};

interface Told {
  id: unknown;
  secondParameter: unknown;
  data: TrackingData;
}
type Row = [name: string, properties?: (event: Told) => Properties];

const removed: Row = ['RemoveSelectionFromBetslip'];
const added: Row = ['addToBetslip', () => ({})];
const miniCasino = (state: string): Row => ['UseMiniCasinoTab', () => ({ useMiniCasinoTab: state })];
const payment = ({ paymentMethod, amount, currencyIsoCode }: TrackingData) => ({
  paymentMethodName: paymentMethod,
  amount,
  currency: currencyIsoCode,
});

const rows = new Map<TrackedKey, Row>([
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

const placedBets: TrackedKey[] = ['betCompleted', 'FastBetCompleted'];
let isFirstPage = true;

function trackPage(address: string): void {
  // The service counts the page it is loaded in by itself.
  if (!isFirstPage) dynamicYield.trackPageView(address);
  isFirstPage = false;
}

export const personalisation: Tracker = {
  init: () => undefined,
  track(...[key, id, secondParameter, , type, trackingData]: TrackedEvent): void {
    if (type === 'pageView') return trackPage(String(key));
    if (type !== 'event') return;
    const data = trackingData ?? {};
    if (placedBets.includes(key)) dynamicYield.trackUserAmountEvent('bet', data);
    const [name, properties] = rows.get(key) ?? [];
    if (name) dynamicYield.trackGenericEvent(name, properties?.({ id, secondParameter, data }));
  },
};
