/*
 * Stands in for the external tracking services: it answers their requests, gives the application
 * its tracker settings and sorts logged requests by service. The settings direct the scripts and
 * pixels to addresses below /trackers. The function `trackerCalls` later finds the service in
 * those same paths, so both must keep the same form of address.
 */
import { Reply } from '../operator.ts';
import type { Operations } from '../operator.ts';
import type { LoggedRequest } from '../requests.ts';

const pixel = '<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>';

/** The external tracking services. They accept all requests. */
export const tracking: Operations = {
  'GET /checkreceivemailmvc/home/GetTrackers': () => ({}),
  'GET /checkreceivemailmvc/home/SaveTrackers': () => ({ success: true }),
  'POST /trackers/*': () => undefined,
  'GET /trackers/pixels/*': () => new Reply(pixel, { type: 'image/svg+xml' }),
  'GET /trackers/country/ips/currentRequestCountryIsoCode': ({ world }) =>
    new Reply(world.licence.country, { type: 'text/plain' }),
};

/** The data that each tracking service has received, from the calls of its script and the addresses of its pixels. */
export function trackerCalls(requests: readonly LoggedRequest[]): Record<string, unknown[]> {
  const calls: Record<string, unknown[]> = {};
  for (const { method, path, query, body } of requests) {
    // The path "/trackers/pixels/taboola/x" gives the service "taboola" and the rest "/x"; the
    // part "pixels/" is optional. For other paths the empty list leaves `service` undefined.
    const [, service, pixel] = /^\/trackers\/(?:pixels\/)?(\w+)(.*)$/.exec(path) ?? [];
    // The country lookup and the loading of a script are no tracking data, although their paths
    // begin in the same way.
    if (!service || service === 'country' || path.endsWith('.js')) continue;
    // A POST has its data in the body. A pixel has it in the rest of the path and in the query,
    // which are joined into one object.
    (calls[service] ??= []).push(method === 'POST' ? body : { address: pixel, ...query });
  }
  return calls;
}

/** The operator's ids at the tracking services. */
const ids = {
  telemetryKey: 'telemetry',
  googleAds: { 'AW-1': { 2: 'login', FinishRegister: 'sign-up', 5: 'first-deposit', 6: 'deposit' } },
  adform: 1000001,
  dynamicYield: '1000002',
  twitter: { 1: 'page', FinishRegister: 'signup', 5: 'first', 6: 'later' },
  bingAds: '10000003',
};

/**
 * Each name becomes a key of `TRACKER_SCRIPTS` and also the query of the script's address, by
 * which the shared script can tell the services apart.
 */
const services = [
  ...['googleAnalytics', 'googleAds', 'dynamicYield'],
  ...['facebook', 'twitter', 'adform', 'bingAds', 'sift'],
];

/** The settings of the trackers. All services use the same script, which records their calls. */
export function trackerSettings(origin: string) {
  const pixels = `${origin}/trackers/pixels`;
  // Licences 0, 4 and 21 share this one object, so a change to it applies to all three. Licence 22
  // has its own, with two services.
  const own = { ...ids, affiliatePixel: `${pixels}/affiliate` };
  const activity = (category: string) => ({ group: 'tolvan', category });
  return {
    TRACKER_SCRIPTS: Object.fromEntries(
      services.map((service) => [service, `${origin}/trackers/recorder.js?${service}`]),
    ),
    TRACKERS: {
      licences: { 0: own, 4: own, 21: own, 22: { telemetryKey: 'telemetry', dynamicYield: '1000002' } },
      googleAnalytics: 'UA-1',
      googleAnalyticsMexico: 'UA-2',
      facebook: '1000004',
      adformPoint: 1000005,
      sift: '0123456789',
      doubleClick: {
        host: `${pixels}/doubleClick`,
        advertiser: '1000006',
        activities: {
          home: activity('home'),
          deposit: activity('deposit'),
          cashier: activity('cashier'),
          signUp: activity('sign-up'),
          registration: activity('registration'),
        },
      },
      veInteractive: { host: `${pixels}/veInteractive`, journey: 'journey' },
      occ: { host: `${pixels}/occ` },
      antevenio: { host: `${pixels}/antevenio`, offer: '1', event: '2' },
      taboola: { host: `${pixels}/taboola`, firstDeposit: '1000007', offer: '1000008' },
      countryService: `${origin}/trackers/country`,
    },
  };
}
