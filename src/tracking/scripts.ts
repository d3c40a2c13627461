import type { CookieConsent } from '../app/core/globals';
import { bootConfiguration } from '../app/core/globals';
import { stringFormat } from '../app/core/string-format';
import type { TrackerScript } from '../app/core/tracking/tracker-settings';
import { addScript } from '../app/platform/external-files';
import { consent } from './consent';

type Category = keyof CookieConsent;

/** What the customer must have agreed to before a service's script is loaded. */
const needed: Readonly<Record<TrackerScript, readonly Category[]>> = {
  googleAnalytics: ['analyticsOK'],
  googleAds: ['analyticsOK', 'advertismentOK'],
  dynamicYield: ['analyticsOK'],
  dynamicYieldStatic: ['analyticsOK'],
  facebook: ['advertismentOK'],
  twitter: ['advertismentOK'],
  adform: ['advertismentOK'],
  adformPoint: ['advertismentOK'],
  bingAds: ['advertismentOK'],
  // Keeps stolen cards away.
  sift: [],
};

export function isAllowed(script: TrackerScript): boolean {
  return needed[script].every((category) => consent[category]);
}

const loaded = new Set<TrackerScript>();

/** Loads a service's script once, if the customer agrees and the service has an address and its id. */
export function load(script: TrackerScript, id: string | number | undefined = '', run?: () => void): void {
  const address = bootConfiguration().TRACKER_SCRIPTS?.[script];
  if (!address || !isAllowed(script) || loaded.has(script)) return;
  if (address.includes('{0}') && !id) return;
  loaded.add(script);
  addScript(stringFormat(address, [id]))
    .then(run)
    .catch(() => undefined);
}
