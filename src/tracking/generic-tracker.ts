/*
 * Decides by its key how an event of the application is reported to the services that all licences
 * use. `track` looks the key up in `handlers`. Page views, leads, games and suggested bets go
 * straight to the services, while logins, sign-ups and deposits pass through `trackConversion`.
 * This runs `sendConversion`, then the affiliate's pixel if the conversion has one, and finally
 * reports the outcome to telemetry.
 */
import { bootConfiguration } from '../app/core/globals';
import { LicenseType } from '../app/core/licence';
import { telemetry } from '../app/core/telemetry';
import { trackAttribution } from './attribution';
import { conversions, hitTag, conversionData, sendAffiliatePixel, sendConversion } from './conversions';
import { cookies } from './cookies';
import { AnalyticsEventType } from '../app/core/tracking/analytics-event-type';
import type { TrackedKey, TrackedEvent, Tracker } from './event-types';
import { dynamicYield } from './personalisation';
import { isAllowed } from './scripts';
import { services, startBingAds, startServices } from './services';
import { licence, licenceIds } from './settings';
import { saveVisitorIds } from './visitor-ids';
import { queueUntilLoaded } from './call-queue';

const { Nacional, Madrid, Mexico, Colombia, Panama } = LicenseType;
const supportedLicences = [Nacional, Madrid, Mexico, Colombia, Panama];

/**
 * Both functions must exist before a queued call runs, which is why `trackPageLoad` can call
 * `trackPid` without a check.
 */
const whenTwitterLoaded = queueUntilLoaded(
  'twttr',
  () => Boolean(services.twttr?.conversion?.trackPid && services.twttr.conversion.trackPidBase),
  () => isAllowed('twitter'),
);

function trackPageLoad(): void {
  services.ga('send', 'pageview');
  if (licence() === Mexico) services.ga('googleMX.send', 'pageview');
  services.fbq('track', 'PageView');
  const id = licenceIds().twitter?.[AnalyticsEventType.PageLoad];
  const noSale = { tw_sale_amount: 0, tw_order_quantity: 0 };
  // The id is checked before the queue, so a licence without one starts no timer. `services.twttr`
  // is read inside the call, because it may not exist yet when the view is queued.
  if (id) whenTwitterLoaded(() => services.twttr!.conversion!.trackPid!(id, noSale));
}

/**
 * A lead also counts as a page view, since it ends with `trackPageLoad`.
 */
function trackLead(): void {
  services.ga('send', 'event', 'Lead');
  services.fbq('track', 'Lead');
  dynamicYield.trackGenericEvent('Lead', {});
  trackPageLoad();
}

/** Dynamic Yield models an opened game as a product that is added to the shopping cart. */
function trackGame(id: unknown): void {
  const tags: Partial<Record<LicenseType, string>> = { [Colombia]: 'casino', [Mexico]: 'qov' };
  // Colombia and Mexico have a fixed tag; elsewhere the current address decides.
  const tag = tags[licence()] ?? (location.href.includes('Casino') ? 'casino' : 'slots');
  dynamicYield.trackDYAPI('spa', {
    context: { type: 'PRODUCT', data: [id] },
    url: `${location.host}/${tag}/${id}`,
    countAsPageview: true,
  });
  dynamicYield.trackDYAPI('event', {
    name: 'OpenCasinoGame',
    properties: { dyType: 'add-to-cart-v1', value: 1, productId: id, quantity: 1 },
  });
}

function trackGameStart(id: unknown, name: unknown): void {
  dynamicYield.trackGenericEvent('initGame', { gameName: name });
  hitTag('Init-Game', { name });
  trackGame(id);
}

function trackConversion(...[key, id, secondParameter, description, type, trackingData]: TrackedEvent): void {
  const conversion = conversions.get(key)!;
  const isSignUp = key === 'FinishRegister';
  // Only a sign-up that succeeded counts; one with `KO` sends nothing, not even telemetry.
  if (isSignUp && id !== 'OK') return;
  if (key === AnalyticsEventType.FirstDeposit) {
    if (cookies.getCookie('isFirstDeposit') === 'false') return;
    // Set before anything is sent, so while the cookie lasts, a repeated event stops at the check
    // above, even if a service failed the first time.
    cookies.setCookie('isFirstDeposit', 'false', 365);
  }
  const { HCP_VERSION, APPSFLYER_APPID } = bootConfiguration();
  // A sign-up carries the new customer's id in `secondParameter`, and its tracking data is not
  // used here.
  const customer = conversionData(
    key,
    conversion,
    isSignUp ? { userId: String(secondParameter) } : (trackingData ?? {}),
  );
  // Building the record also does the sending: `sendConversion` runs in it and adds fields such as
  // `sentToTwitter`.
  const record = {
    eventType: conversion.name,
    ...{ id, secondParameter, type },
    // At a registration, `description` is the customer's e-mail address, which must not be reported.
    ...(!isSignUp && { description }),
    trackingData_userId: trackingData?.userId,
    trackingData_currency: trackingData?.currencyIsoCode,
    trackingData_data_amount: trackingData?.data?.amount,
    ...(HCP_VERSION && { hcpVersion: HCP_VERSION }),
    ...(APPSFLYER_APPID && { appsFlyerAppId: APPSFLYER_APPID }),
    ...sendConversion(conversion, customer),
  };
  if (isSignUp) {
    startBingAds();
    saveVisitorIds();
  }
  const report = (results: object) =>
    telemetry()?.trackEvent('CustomInsightsTrackingResult', { ...record, ...results });
  // With an affiliate step the report waits for the callback, so that it can include
  // `sentToZunda`. Subsequent deposits have no such step and are reported at once.
  if (!conversion.affiliate) report({});
  else sendAffiliatePixel(conversion.affiliate, customer, (sentToZunda) => report({ sentToZunda }));
}

function trackSuggestedBet(key: TrackedKey, id: unknown): void {
  services.ga('send', {
    hitType: 'event',
    eventCategory: 'Betsense',
    eventAction: key,
    eventLabel: id,
    eventValue: 1,
  });
}

type Handler = (...event: TrackedEvent) => void;

const betCompleted: Handler = (_key, id) => hitTag('Bet-Completed', { ticketID: id });
const gameStarted: Handler = (_key, id, name) => trackGameStart(id, name);
const demoOpened: Handler = (_key, id) => trackGame(id);
/**
 * Gives six keys, from `WidgetEnabled_PreGame` to `BetPlaced_Live`.
 */
const suggestedBets = (['WidgetEnabled', 'BetAdded', 'BetPlaced'] as const).flatMap(
  (event) => [`${event}_PreGame`, `${event}_Live`] as const,
);

/** How each event is reported. Other events and page views are not reported to these services. */
const handlers = new Map<TrackedKey, Handler>([
  [AnalyticsEventType.PageLoad, trackPageLoad],
  ...suggestedBets.map((key) => [key, trackSuggestedBet] as const),
  ...[...conversions.keys()].map((key) => [key, trackConversion] as const),
  ['AccessToRegisterFromButton', trackLead],
  ['AppsFlyer', (_key, id, _second, json) => trackAttribution(String(id), String(json))],
  ['AccessOnlineDeposits', () => hitTag('Open Cashier')],
  ['betCompleted', betCompleted],
  ['FastBetCompleted', betCompleted],
  ['InitGameSlots', gameStarted],
  ['InitGameCasino', gameStarted],
  ['AccessToGameCasinoDemo', demoOpened],
  ['AccessToGameSlotsDemo', demoOpened],
  ['openBetSlip', () => hitTag('Open-Bet-Slip')],
  ['closeBetSlip', () => hitTag('Close-Bet-Slip')],
  ['pushNotificationOpened', () => hitTag('Open-Push-Notification')],
]);

/** Reports to the services that all licences use. */
export const genericTracker: Tracker = {
  init: startServices,
  track(...event) {
    // The licence is read at each event. A key without a handler, such as the address of a page,
    // is ignored.
    if (supportedLicences.includes(licence())) handlers.get(event[0])?.(...event);
  },
};
