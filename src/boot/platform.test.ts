/*
 * Checks how the platform and browser code are derived, by running the detection and reading back
 * the two settings that it writes into the shared boot configuration. The table of cases varies
 * only the user agent, while the last test adds the device-detection global and lets a second
 * detection overwrite the first. Configuration, globals and body classes outlive a test, so hooks
 * reset them around each one.
 */
import { bootConfiguration } from '../app/core/globals';
import { detectGlobals, detectPlatform } from './platform';

/**
 * The Edge agent also names Chrome and Safari, and gets `ed` because that pattern is tried first.
 * `otherTablet` is in lower case to slip past the case-sensitive phone pattern, which catches the
 * real iPad.
 */
const agents = {
  chrome: 'Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/90.0 Safari/537.36',
  edge: 'Mozilla/5.0 (Windows NT 10.0) AppleWebKit/537.36 Chrome/64.0 Safari/537.36 Edge/18.17763',
  explorer: 'Mozilla/5.0 (Windows NT 10.0; WOW64; Trident/7.0; rv:11.0) like Gecko',
  safari: 'Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15 Version/14.1 Safari/605.1.15',
  firefox: 'Mozilla/5.0 (X11; Linux x86_64; rv:140.0) Gecko/20100101 Firefox/140.0',
  pixel: 'Mozilla/5.0 (Linux; Android 14; Pixel 7) AppleWebKit/537.36 Chrome/120.0 Mobile Safari/537.36',
  iphone: 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148',
  ipad: 'Mozilla/5.0 (iPad; CPU OS 14_0 like Mac OS X) AppleWebKit/605.1.15 Version/14.0 Safari/604.1',
  otherTablet: 'Reader/1.0 (ipad)',
};

describe('platform detection', () => {
  const detected = () => [bootConfiguration().PLATFORM, bootConfiguration().BROWSER];

  // Detection leaves BROWSER untouched for phones and tablets, so the empty code expected for them
  // is the one set here.
  beforeEach(() => Object.assign(bootConfiguration(), { PLATFORM: undefined, BROWSER: '' }));
  afterEach(() => {
    vi.restoreAllMocks();
    vi.unstubAllGlobals();
    document.body.className = '';
  });

  it.each<[keyof typeof agents, string, string]>([
    ['chrome', 'Desktop', 'gc'],
    ['edge', 'Desktop', 'ed'],
    ['explorer', 'Desktop', 'ie11'],
    ['safari', 'Desktop', 'sa'],
    ['firefox', 'Desktop', 'ff'],
    ['pixel', 'smartphone', ''],
    ['iphone', 'smartphone', ''],
    ['ipad', 'smartphone', ''],
    ['otherTablet', 'tablet', ''],
  ])('%s is a %s (%s)', (agent, platform, browser) => {
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(agents[agent]);
    detectPlatform(false);
    expect(detected()).toEqual([platform, browser]);
  });

  it('prefers the native shell to the device-detection script, and that script to the user agent', () => {
    vi.stubGlobal('WURFL', { form_factor: 'Desktop', complete_device_name: 'Google Chrome 90' });
    detectGlobals();
    expect(detected()).toEqual(['Desktop', 'Chrome']);
    detectPlatform(true);
    expect(detected()).toEqual(['smarthpone', 'cordova']);
    // Classes are only ever added, so the one from the first detection remains.
    expect(document.body.className).toBe('google-browser cordova-browser');
  });
});
