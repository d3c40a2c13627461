// The plain script of both hosting pages. It runs after the operator's `config.js` and before the application, which
// uses it only through the global names below.
import './missing-functions';
import { logoOf } from '../app/pages/loading/logo';
import { pageScripts } from '../app/core/page-scripts';
import { sleep } from '../app/platform/idle';
import { checkCountry } from '../tracking/countries';
import { prefetch, prefetchBanners } from './prefetch';
import { androidFunctions } from './android-functions';
import { completeConfiguration } from './configuration';
import { activateUrlChangerClick, updateNative } from './device-type';
import { showEarlyCookieNotice } from './early-cookie-notice';
import { getToken } from './form-token';
import { loadExternalScript } from './external-script';
import { waitForShell } from './wait-for-shell';
import { detectPlatform } from './platform';
import { mainCommonJS } from './start-up';
import { reportErrors } from './telemetry-client';
import { temporaryPromotion } from './temporary-promotion';

/** Written into the script by the build. */
declare const BUILD_STAMP: string;

const settings = completeConfiguration();
// In the native shells, the shell itself provides the version.
if (settings.CORDOVA === 0) settings.APP_VERSION ??= BUILD_STAMP;

const logo = Object.assign(new Image(), { src: logoOf(settings.LICENSE_TYPE), alt: '' });
document.getElementById('placeholder')?.append(logo);

// Loads the font before the first text is shown. Otherwise the text would change its font while it is read.
const font = document.fonts.load('1em "Inter Variable"', 'a').catch(() => undefined);

/** After this time the platform is detected by the user agent, without the device-detection script. */
const detectionTimeoutMs = 1500;

async function detect(): Promise<void> {
  const script = loadExternalScript(settings.DEVICE_DETECTION_URL);
  await Promise.race([script, sleep(detectionTimeoutMs)]);
  if (settings.CORDOVA === 1) await waitForShell();
  detectPlatform(settings.CORDOVA === 1);
  if (new URLSearchParams(location.search).getAll('mobile').at(-1) === 'true')
    settings.PLATFORM = 'smartphone';
}

reportErrors();
updateNative();
const platformDetected = detect();
Object.assign(globalThis, {
  platformDetected,
  mainCommonJS,
  getToken,
  updateNative,
  activateUrlChangerClick,
  temporaryPromotionConfig: temporaryPromotion(settings),
  ...androidFunctions,
});
// In the native shells the server's address is known only later, so nothing can be prefetched.
const texts = settings.CORDOVA === 0 ? prefetch(settings) : undefined;
// Runs early, so that a redirect to another country's site comes before the customer uses the page.
void mainCommonJS().then(checkCountry);
if (texts) void platformDetected.then(() => prefetchBanners(settings));
if (texts) pageScripts.firstContentShown = showEarlyCookieNotice(settings, texts, font);

if (settings.cookies.advertismentOK) void loadExternalScript(settings.ADVERTISING_TAG_URL);
if (settings.ADVERTISING_PIXEL_URL) new Image().src = settings.ADVERTISING_PIXEL_URL;

// A service worker that the push SDK has registered is removed at the next start of the web page.
void navigator.serviceWorker
  ?.getRegistrations()
  .then((workers) => Promise.all(workers.map((worker) => worker.unregister())));
