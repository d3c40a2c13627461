/*
 * Drives AppsFlyerTrackingService through a fake SDK. Each test starts the service, then calls the
 * callbacks that it gave to the SDK or the functions that it put on the global object. The results
 * are read from the mocks for page navigation, tracking and the SDK itself.
 */
import { TestBed } from '@angular/core/testing';
import type { AttributionSdk } from '../../platform/native-platform';
import { GlobalVars } from '../global-vars';
import { bootConfiguration } from '../globals';
import { testServer } from '../http/testing';
import type { RootScope } from '../root-scope';
import { AppsFlyerTrackingService } from './apps-flyer-tracking.service';
import { TrackingService } from './tracking.service';

describe('AppsFlyerTrackingService', () => {
  // Without getVersion, this object counts as an old SDK, so events go to trackEvent.
  const sdk = {
    start: vi.fn<AttributionSdk['start']>(),
    onAppOpened: vi.fn<AttributionSdk['onAppOpened']>(),
    setCurrencyCode: vi.fn(),
    handleOpenUrl: vi.fn(),
    trackEvent: vi.fn(),
  };
  const tryToGoPage = vi.fn();
  const track = vi.fn();

  function start(devKey = 'key'): void {
    testServer();
    const globalVars = TestBed.inject(GlobalVars);
    globalVars.rootScope = { tryToGoPage } as Partial<RootScope> as RootScope;
    globalVars.features = { AppsFlyerDevKey: devKey, AppsFlyerAppId: 'id1' };
    vi.spyOn(TestBed.inject(TrackingService), 'track').mockImplementation(track);
    TestBed.inject(AppsFlyerTrackingService).init();
  }

  beforeEach(() => {
    vi.resetAllMocks();
    vi.stubGlobal('nativePlatform', { isPluginShell: true, attribution: sdk });
  });

  afterEach(() => vi.unstubAllGlobals());

  // Encoded slashes must be decoded before the split, or the whole address would count as the page
  // name.
  const dp = 'tolvan%3A%2F%2Fapp%2FCasinoPage';

  // An installation opens its page only on the first launch. For an opening, host wins over af_dp,
  // so HomePage is chosen and not CasinoPage. A link alone opens nothing, since neither
  // af_deeplink nor af_dp is present. Text that is no JSON opens nothing either.
  it.each([
    ['install', { is_first_launch: 'true', af_dp: dp }, 'CasinoPage'],
    ['install', { is_first_launch: 'false', af_dp: dp }, undefined],
    ['opening', { af_deeplink: 'true', host: 'a/HomePage', af_dp: dp }, 'HomePage'],
    ['opening', { af_dp: '100%/TodayPage' }, 'TodayPage'],
    ['opening', { af_deeplink: 'true' }, undefined],
    ['opening', { link: 'a/HomePage' }, undefined],
    ['opening', undefined, undefined],
  ])('after an %s with %o it opens %s', (kind, data, page) => {
    start();
    const text = data ? JSON.stringify({ data }) : 'no JSON';
    // The install callback is the second argument of start; the one for openings is the first
    // argument of onAppOpened.
    if (kind === 'install') sdk.start.mock.calls[0][1](text);
    else sdk.onAppOpened.mock.calls[0][0](text);
    expect(tryToGoPage.mock.calls).toEqual(page ? [[page]] : []);
    // The raw text is tracked once in every row, even when it cannot be parsed.
    expect(track).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ description: text }));
  });

  it('sends the events of the tracking library to old and new versions of the SDK', () => {
    start();
    const host = globalThis as unknown as { AppsFlyerOutZone(name: string, values: object): void };
    host.AppsFlyerOutZone('af_login', { af_content_id: 'me' });
    expect(sdk.trackEvent).toHaveBeenCalledWith('af_login', { af_content_id: 'me' });
    // The presence of getVersion alone marks the newer SDK, whose method is logEvent.
    const newer = { ...sdk, trackEvent: undefined, logEvent: vi.fn(), getVersion: vi.fn() };
    vi.stubGlobal('nativePlatform', { attribution: newer });
    // A second start in the same test needs a new injector, and with it a new service.
    TestBed.resetTestingModule();
    start();
    host.AppsFlyerOutZone('af_login', {});
    expect(newer.logEvent).toHaveBeenCalledWith('af_login', {});
  });

  it('passes the store id only on iOS, and does not start without the key', () => {
    start('');
    expect(sdk.start).not.toHaveBeenCalled();
    TestBed.resetTestingModule();
    start();
    expect(bootConfiguration().APPSFLYER_APPID).toBeUndefined();
    TestBed.resetTestingModule();
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('iPhone');
    start();
    expect(bootConfiguration().APPSFLYER_APPID).toBe('id1');
    // Two calls, not three: the start with an empty key returned before it reached the SDK.
    expect(sdk.start.mock.calls.map(([options]) => (options as { appId: string }).appId)).toEqual([
      '',
      'id1',
    ]);
    vi.restoreAllMocks();
  });
});
