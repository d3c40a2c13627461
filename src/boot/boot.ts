// The plain script of both hosting pages. It runs after the operator's `config.js` and before the application, which
// knows it only by the global names below.
import { logoOf } from '../app/pages/loading/logo';
import { pageScripts } from '../app/core/page-scripts';
import { sleep } from '../app/platform/idle';
import { checkCountry } from '../tracking/countries';
import { prefetch, prefetchBanners } from './prefetch';
import { androidEntries } from './android-entries';
import { completeConfiguration } from './configuration';
import { activateUrlChangerClick, updateNative } from './device-type';
import { showFirstNotice } from './first-notice';
import { getToken } from './form-token';
import { loadKit } from './kits';
import { shellKnown } from './late-shell';
import { detectPlatform } from './platform';
import { mainCommonJS } from './start-up';
import { reportErrors } from './telemetry-client';
import { temporaryPromotion } from './temporary-promotion';

/** Written into the script by the build. */
declare const BUILD_STAMP: string;

const settings = completeConfiguration();
// The shells read the version of their content from the shell.
if (settings.CORDOVA === 0) settings.APP_VERSION ??= BUILD_STAMP;

const logo = Object.assign(new Image(), { src: logoOf(settings.LICENSE_TYPE), alt: '' });
document.getElementById('placeholder')?.append(logo);

// Before the first words need it, so that they do not change their shape while they are read.
const font = document.fonts.load('1em "Inter Variable"', 'a').catch(() => undefined);

/** The device-detection kit gets this long to answer; then the user agent decides. */
const patience = 1500;

async function detect(): Promise<void> {
  const kit = loadKit(settings.DEVICE_DETECTION_URL);
  await Promise.race([kit, sleep(patience)]);
  if (settings.CORDOVA === 1) await shellKnown();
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
  ...androidEntries,
});
// The shells ask once they know which server is theirs.
const texts = settings.CORDOVA === 0 ? prefetch(settings) : undefined;
// Whoever is led to the site of his country goes before he has begun to press anything.
void mainCommonJS().then(checkCountry);
if (texts) void platformDetected.then(() => prefetchBanners(settings));
if (texts) pageScripts.firstContentShown = showFirstNotice(settings, texts, font);

if (settings.cookies.advertismentOK) void loadKit(settings.ADVERTISING_TAG_URL);
if (settings.ADVERTISING_PIXEL_URL) new Image().src = settings.ADVERTISING_PIXEL_URL;

// A worker that the push kit has registered lives only until the next start of the web page.
void navigator.serviceWorker
  ?.getRegistrations()
  .then((workers) => Promise.all(workers.map((worker) => worker.unregister())));
