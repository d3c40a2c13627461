// The operator's tracking library: a plain script, which the application loads after its first page is shown. It also
// runs on other pages of the operator, and communicates with the application through the global names below.
import type { CookieConsent } from '../app/core/globals';
import { bootConfiguration } from '../app/core/globals';
import { addScript } from '../app/platform/external-files';
import { detectGlobals } from '../boot/platform';
import { affiliate } from './affiliate';
import { appInfo } from './application';
import { readConsent, setConsent } from './consent';
import { constants } from './constants';
import { cookies } from './cookies';
import { geolocation, redirectAndTrack } from './countries';
import { eventBus } from './event-bus';
import type { TrackedEvent, Tracker } from './event-types';
import { genericTracker } from './generic-tracker';
import { logging } from './logging';
import { md5 } from './md5';
import { dynamicYield, personalisation } from './personalisation';
import { regionalTrackers } from './regional';
import { ajax, pixels } from './requests';
import { isTestHost } from './settings';
import { solitics } from './solitics';

readConsent();
const configuration = bootConfiguration();
configuration.LICENSE_TYPE ||= geolocation.getLicenseTypeFromUri();
configuration.DOMAIN ||= location.origin;
configuration.DEVICE_TYPE ||= 'web';
if (!configuration.PLATFORM) detectGlobals();

/** Every event is passed to each tracker, in this order. */
const trackers: Record<string, Tracker> = {
  Generic: genericTracker,
  CustomDynamicYield: personalisation,
  TolvanEventBus: eventBus,
  ...regionalTrackers(),
};

function initCustomInsightsTrackers(consent?: CookieConsent): void {
  if (consent) setConsent(consent);
  for (const tracker of Object.values(trackers)) tracker.init();
}

Object.assign(globalThis, {
  initCustomInsightsTrackers,
  customInsights: {
    trackEvent(...event: TrackedEvent): void {
      for (const tracker of Object.values(trackers)) tracker.track(...event);
    },
    loadScript: (url: string, callback?: () => void, id?: string) =>
      void addScript(url, id).then(callback, () => undefined),
    MD5: md5,
    redirectAndTrack,
  },
  tolvanSharedJS: {
    constants,
    ajax,
    logging,
    cookies,
    geolocation,
    debug: { isQA: isTestHost },
    pixels,
    zunda: affiliate,
    dynamicYield,
    solitics,
    appInfo,
  },
});

initCustomInsightsTrackers();
