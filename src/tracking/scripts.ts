import type { CookieConsent } from '../app/core/globals';
import { bootConfiguration } from '../app/core/globals';
import { stringFormat } from '../app/core/string-format';
import type { TrackerScript } from '../app/core/tracking/tracker-settings';
import { addScript } from '../app/platform/external-files';
import { consent } from './consent';

type Category = keyof CookieConsent;

/** The consent that each service's script requires. */
const requiredConsent: Readonly<Record<TrackerScript, readonly Category[]>> = {
  googleAnalytics: ['analyticsOK'],
  googleAds: ['analyticsOK', 'advertismentOK'],
  dynamicYield: ['analyticsOK'],
  dynamicYieldStatic: ['analyticsOK'],
  facebook: ['advertismentOK'],
  twitter: ['advertismentOK'],
  adform: ['advertismentOK'],
  adformPoint: ['advertismentOK'],
  bingAds: ['advertismentOK'],
  // Fraud detection needs no consent.
  sift: [],
};

export function isAllowed(script: TrackerScript): boolean {
  return requiredConsent[script].every((category) => consent[category]);
}

const loaded = new Set<TrackerScript>();

/** Loads a service's script once, if the consent allows it and the script's address and the operator's id are set. */
export function load(script: TrackerScript, id: string | number | undefined = '', onLoad?: () => void): void {
  const address = bootConfiguration().TRACKER_SCRIPTS?.[script];
  if (!address || !isAllowed(script) || loaded.has(script)) return;
  if (address.includes('{0}') && !id) return;
  loaded.add(script);
  addScript(stringFormat(address, [id]))
    .then(onLoad)
    .catch(() => undefined);
}
