/*
 * Checks which services the generic tracker calls, in which order and with what values. `start`
 * puts recording functions in the place of the services' globals, sets licence and consent, and
 * starts the tracker. The tests then track events and read `received`, where each call begins with
 * the name of its service. Cookies outlive a test, so they are reset around each one.
 */
import type { CookieConsent } from '../app/core/globals';
import { setConsent } from './consent';
import { AnalyticsEventType } from '../app/core/tracking/analytics-event-type';
import type { TrackedEvent, TrackedKey } from './event-types';
import { genericTracker } from './generic-tracker';
import { md5 } from './md5';
import { pixels } from './requests';
import { services } from './services';

const everything: CookieConsent = { customOK: true, analyticsOK: true, advertismentOK: true };
const deposit = { userId: 'Jdoe', currencyIsoCode: 'EUR', data: { amount: 50.75 } };
const firstDeposit: TrackedEvent = [AnalyticsEventType.FirstDeposit, '', '', '', 'event', deposit];
/**
 * Lower case, because `conversionData` lowers `Jdoe` before hashing.
 */
const hash = md5('jdoe');

/**
 * The keys 1 and 5 are event numbers: page load and first deposit.
 */
const ids = {
  googleAds: { 'AW-1': { 5: 'first' } },
  adform: 7,
  twitter: { 1: 'page', 5: 'first' },
  affiliatePixel: 'https://tolvan.test/notifyPixel',
};

describe('generic tracker', () => {
  const received = vi.fn();
  const telemetry = { trackEvent: vi.fn() };
  const pixel = vi.spyOn(pixels, 'loadPixelByImg');
  const calls = () => Object.fromEntries(received.mock.calls.map(([service, ...call]) => [service, call]));

  function start(licence: number, consent: Partial<CookieConsent>): void {
    const of =
      (service: string) =>
      (...call: unknown[]) =>
        void received(service, ...call);
    // Only licence 0 gets ids, so a start with another licence covers the case without them.
    Object.assign(globalThis, {
      GLOBALS: { LICENSE_TYPE: licence, PLATFORM: 'Desktop', TRACKERS: { licences: { 0: ids } } },
      appInsights: telemetry,
      dataLayer: undefined,
      ga: of('analytics'),
      fbq: of('facebook'),
      adf: { track: of('adform'), container: of('adform') },
      twttr: { conversion: { trackPid: of('twitter'), trackPidBase: of('twitter') } },
      AppsFlyerOutZone: of('attribution'),
      XtremePush: { hitTag: of('push') },
      DY: { API: of('offers') },
    });
    setConsent(consent);
    genericTracker.init();
    // Drops any calls made while the services start, so tests see only those of their own events.
    received.mockClear();
  }

  beforeEach(() => {
    vi.clearAllMocks();
    pixel.mockReturnValue();
    vi.spyOn(console, 'log').mockReturnValue();
    document.cookie = 'banner_click=a,b,c,d,BTAG:h;path=/';
    // A test that reports a first deposit leaves this cookie as `false`, which would suppress the
    // deposit in the next test.
    document.cookie = 'isFirstDeposit=;max-age=0;path=/';
  });
  // Test files share the document's cookies.
  afterEach(() => void (document.cookie = 'banner_click=;max-age=0;path=/'));

  it('reports a first deposit once, to each service in its own format', () => {
    start(0, everything);
    genericTracker.track(...firstDeposit);
    // The first call has set `isFirstDeposit`, so this one returns before anything is sent.
    genericTracker.track(...firstDeposit);
    // The order is that of the rows in `senders`. AdWords is absent because its call ends up in
    // `dataLayer`, which is checked below.
    expect(received.mock.calls.map(([service]) => service)).toEqual([
      'analytics',
      'facebook',
      'twitter',
      'adform',
      'attribution',
      'offers',
      'push',
    ]);
    expect(calls()).toMatchObject({
      analytics: ['send', 'event', { eventAction: 'Jdoe - 50.75 EUR', eventValue: 50 }],
      facebook: ['track', 'Purchase', { content_ids: 'Jdoe', currency: 'EUR', value: 50.75 }],
      twitter: ['first', { tw_sale_amount: 50.75, tw_order_quantity: 1 }],
      adform: [7, 'FirstDeposit', { sales: 50.75, orderid: `FD-${hash}`, sv1: hash }],
      push: ['First-Deposit', '{"userId":"Jdoe"}'],
    });
    expect(Array.from(services.dataLayer.at(-1) as ArrayLike<unknown>)).toMatchObject([
      'event',
      'conversion',
      { send_to: 'AW-1/first', value: 50.75 },
    ]);
    expect(pixel.mock.calls[0][0]).toContain(
      `?actiontype=FirstDeposit&admap=h&affiliate=a&currency=EUR&amount=50&event=FirstDeposit&userid=${hash}&`,
    );
    expect(telemetry.trackEvent).toHaveBeenCalledExactlyOnceWith(
      'CustomInsightsTrackingResult',
      expect.objectContaining({ sentToTwitter: true, sentToSolitics: false, sentToZunda: true }),
    );
  });

  // The push service appears in each row, as its calls do not depend on these consents.
  it.each<[Partial<CookieConsent>, expected: string[]]>([
    [{}, ['push']],
    [{ analyticsOK: true }, ['analytics', 'offers', 'push']],
    [{ advertismentOK: true }, ['facebook', 'twitter', 'adform', 'attribution', 'push']],
  ])('reports only to services that the consent %o covers', (consent, expected) => {
    start(0, consent);
    genericTracker.track(...firstDeposit);
    expect(received.mock.calls.map(([service]) => service)).toEqual(expected);
    expect(pixel).toHaveBeenCalledTimes(consent.advertismentOK ? 1 : 0);
  });

  // Licence 2 is not among the supported ones, whereas 22 is but has no ids, which removes Twitter
  // and Adform. The text `5` finds no handler, because a `Map` does not equate it with the number
  // 5.
  it.each<[string, licence: number, TrackedEvent, string[]]>([
    ['a licence without trackers', 2, firstDeposit, []],
    [
      'an event number that arrives as a text',
      0,
      ['5' as string as TrackedKey, '', '', '', 'event', deposit],
      [],
    ],
    ['a failed sign-up', 0, ['FinishRegister', 'KO', 'E7', '', 'event'], []],
    ['a licence without ids', 22, firstDeposit, ['analytics', 'facebook', 'attribution', 'offers', 'push']],
  ])('reports to the right services for %s', (_what, licence, event, expected) => {
    start(licence, everything);
    genericTracker.track(...event);
    expect(received.mock.calls.map(([service]) => service)).toEqual(expected);
  });

  it('queues events for a script that loads late, with a single timer', () => {
    // Must come before the first event, or the queue would start a real interval that the test
    // cannot advance.
    vi.useFakeTimers();
    start(0, everything);
    const { twttr } = services;
    services.twttr = undefined;
    for (let view = 0; view < 5; view++) genericTracker.track(AnalyticsEventType.PageLoad);
    expect(vi.getTimerCount()).toBe(1);
    services.twttr = twttr;
    // One interval of the queue is 500 ms, enough to send all five views and then stop the timer.
    vi.advanceTimersByTime(500);
    expect(received.mock.calls.filter(([service]) => service === 'twitter')).toHaveLength(5);
    expect(vi.getTimerCount()).toBe(0);
    vi.useRealTimers();
  });
});
