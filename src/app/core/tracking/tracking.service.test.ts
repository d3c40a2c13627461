/*
 * Checks what reaches telemetry, the handlers and the tracking library for each way of reporting.
 * The service finds the page's scripts as globals, so the tests put mocks there before they create
 * the service, and then compare the arguments that each receiver got. The mocks are shared by all
 * tests and are reset before each one, as some tests make them throw. The affiliate script only
 * records its callback, so a test decides when the affiliate becomes known.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../global-vars';
import { testServer } from '../http/testing';
import { provideTexts } from '../language.service';
import { EventName } from './event-names';
import { EventDetails, TrackingService } from './tracking.service';

describe('TrackingService', () => {
  const client = { trackEvent: vi.fn(), trackPageView: vi.fn(), trackTrace: vi.fn() };
  const library = { trackEvent: vi.fn() };
  const zunda = {
    getZundaInternalCookieInfo: vi.fn(),
    // A missing cookie gives null, so no advertiser is found and `clickSource` falls back to
    // "Organic".
    getZundaCookieInfoFromCookieValue: (value: string | null) => value && { advertiser: value },
  };
  const handler = { handleEvent: vi.fn() };
  let tracking: TrackingService;

  beforeEach(() => {
    testServer({ PLATFORM: 'Desktop', APP_VERSION: '7' }, provideTexts());
    vi.resetAllMocks();
    Object.assign(globalThis, {
      appInsights: client,
      customInsights: library,
      tolvanSharedJS: { zunda },
    });
    tracking = TestBed.inject(TrackingService);
    tracking.handlers.push(handler);
  });

  // The cookie outlives a test. A click left behind would replace the "Organic" sources that
  // `record` expects.
  afterEach(() => {
    document.cookie = 'banner_click=;max-age=0';
    Object.assign(globalThis, { appInsights: '', customInsights: undefined, tolvanSharedJS: undefined });
  });

  const record = (values: object) => ({
    App: 'WebAppV2PC',
    ApplicationState: 'MiniRuletaOff&StreamingOff',
    AppVersion: '7',
    clickSource: 'Organic',
    sourceTLV: 'Organic',
    ...values,
  });

  // Names with a number in `AnalyticsEventType` reach the handlers and the library as that number,
  // such as 5 for `FirstDeposit`, while telemetry gets the name back as `key`. Other names pass
  // unchanged. In the `betCompleted` row, the JSON for telemetry loses `password` and `cardNumber`
  // but keeps the card's type. A game start has its category as a field of its own instead of the
  // JSON.
  it.each<[EventName, EventDetails | undefined, values: unknown[], telemetry: object]>([
    [
      'FirstDeposit',
      { id: 'me', data: { data: { amount: 5 } } },
      [5, 'me', '', ''],
      { id: 'me', additionalData: '{"data":{"amount":5}}' },
    ],
    [
      'InitGameSlots',
      { data: { gameCategoryName: 'Reels' } },
      ['InitGameSlots', '', '', ''],
      { gameCategoryName: 'Reels' },
    ],
    [
      'betCompleted',
      { data: { password: 'x', card: { cardNumber: '4111', type: 'VISA' } } },
      ['betCompleted', '', '', ''],
      { additionalData: '{"card":{"type":"VISA"}}' },
    ],
    [
      'AccessToLanguage',
      { description: 'Idioma' },
      ['AccessToLanguage', '', '', 'Idioma'],
      { description: 'Idioma' },
    ],
    ['Lead', undefined, [3, '', '', ''], {}],
  ])('reports %s with %o to telemetry, the handlers and the library', (name, details, values, telemetry) => {
    tracking.event(name, details);
    expect(client.trackEvent).toHaveBeenCalledExactlyOnceWith(
      name,
      record({ key: name, id: '', secondParameter: '', description: '', ...telemetry }),
    );
    for (const receiver of [handler.handleEvent, library.trackEvent])
      expect(receiver).toHaveBeenCalledExactlyOnceWith(...values, 'event', details?.data);
  });

  it.each(['pageView', undefined])(
    'records an event of type %o as a page view, but only in telemetry',
    (type) => {
      tracking.trackEvent(['Directos', '', 'En vivo', 'Todos', type]);
      const values = { key: 'Directos', id: '', secondParameter: 'En vivo', description: 'Todos' };
      expect(client.trackPageView).toHaveBeenCalledExactlyOnceWith(
        'Todos',
        'Directos/En%20vivo/Todos',
        record(values),
        undefined,
        expect.any(Number),
      );
      expect(client.trackEvent).not.toHaveBeenCalled();
      // The type only selects the kind of record in telemetry. The library is given "event" even
      // for a page view.
      expect(library.trackEvent.mock.calls[0][4]).toBe('event');
    },
  );

  it('calculates the duration of a page view from the last report', () => {
    vi.useFakeTimers();
    // Sets the time of the last report on the fake clock. The first page view then lasts 1000 ms
    // and, as it moves that time forward, the second lasts 500 ms and not 1500.
    tracking.trackEvent(['AddBet', '', '', '', 'event']);
    vi.advanceTimersByTime(1000);
    tracking.trackPageView('https://tolvan.test/home', 'Home page');
    vi.advanceTimersByTime(500);
    tracking.trackPageView('https://tolvan.test/live', 'Live');
    vi.useRealTimers();
    expect(client.trackPageView.mock.calls.map((call) => call[4])).toEqual([1000, 500]);
  });

  it('waits for the affiliate of a logged-in customer, and reports it separately from the last banner click', () => {
    document.cookie = 'banner_click=today';
    tracking.trackEvent(['A', '', '', '', 'event']);
    TestBed.inject(GlobalVars).user.logged = true;
    // The customer is logged in now, so this event is held back until the callback runs, and the
    // count stays at 1. Event A was sent at once without an affiliate: its source is "none" rather
    // than "Organic", because there is a banner click.
    tracking.trackEvent(['B', '', '', '', 'event']);
    expect(client.trackEvent).toHaveBeenCalledTimes(1);
    zunda.getZundaInternalCookieInfo.mock.calls[0][0]({ advertiser: 'then' });
    expect(
      client.trackEvent.mock.calls.map(([, { clickSource, sourceTLV }]) => [clickSource, sourceTLV]),
    ).toEqual([
      ['today', 'none'],
      ['today', 'then'],
    ]);
  });

  it('still reports to the other receivers when one fails or is missing', () => {
    const next = { handleEvent: vi.fn() };
    tracking.handlers.push(next);
    client.trackEvent.mockImplementation(() => {
      throw new Error('offline');
    });
    handler.handleEvent.mockImplementation(() => {
      throw new Error('broken');
    });
    tracking.trackEvent(['A', '', '', '', 'event']);
    // The handlers run in one guarded loop, so the first that throws ends it for those after it.
    // The library has a guard of its own and still gets the event.
    expect(next.handleEvent).not.toHaveBeenCalled();
    expect(library.trackEvent).toHaveBeenCalledOnce();

    // When asking for the affiliate throws, the event is reported without one instead of being
    // lost.
    TestBed.inject(GlobalVars).user.logged = true;
    zunda.getZundaInternalCookieInfo.mockImplementation(() => {
      throw new Error('broken');
    });
    tracking.trackEvent(['A', '', '', '', 'event']);
    expect(library.trackEvent).toHaveBeenCalledTimes(2);

    Object.assign(globalThis, { appInsights: '', customInsights: undefined, tolvanSharedJS: undefined });
    tracking.trackEvent(['A', '', '', '', 'event']);
    tracking.trackPageView('/', 'Home');
    // One call for each of the three `trackEvent` calls; `trackPageView` doesn't inform the
    // handlers.
    expect(handler.handleEvent).toHaveBeenCalledTimes(3);
  });

  // A key that starts with a number is sent as a number, and falsy values such as '' and 0 become
  // undefined. "Login" can't be parsed, so it stays as it is.
  it.each([
    [
      ['5', '', 0, 'x', 'event', { a: 1 }],
      [5, undefined, undefined, 'x', 'event', { a: 1 }],
    ],
    [['Login'], ['Login', undefined, undefined, undefined, undefined, undefined]],
  ])('passes the external event %o only to the library', (list, values) => {
    tracking.customTrackEvent(list);
    expect(library.trackEvent).toHaveBeenCalledExactlyOnceWith(...values);
    expect(client.trackEvent).not.toHaveBeenCalled();
  });

  // The code may be a string or a number. Without a code, or with 0, the deposit is reported;
  // 754310001 is not in the list, so it is not.
  it.each([
    ['754310002', true],
    [754310010, true],
    [0, true],
    [undefined, true],
    [754310001, false],
  ])('a deposit by %o is reported: %o', (code, reported) =>
    expect(tracking.mustTrackEvent(code)).toBe(reported),
  );
});
