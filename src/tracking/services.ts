import { LicenseType } from '../app/core/licence';
import { startTelemetry } from '../boot/telemetry-client';
import { consent } from './consent';
import { cookies } from './cookies';
import { isAllowed, load } from './scripts';
import { licence, licenceIds, settings } from './settings';

export type Call = (...values: unknown[]) => void;

/** The global names of the services, defined by their scripts or by the placeholders below. */
interface Services {
  ga: Call & { q?: unknown[]; l?: number };
  GoogleAnalyticsObject?: string;
  dataLayer: unknown[];
  gtag: Call;
  fbq: Call;
  _fbq?: { getState?(): { pixels: { id: string }[] } };
  twttr?: { conversion?: { trackPid?: Call; trackPidBase?: Call } };
  adf: { track: Call; container: Call };
  DY: { API?: Call; recommendationContext?: { type: string } };
  DYO?: { dyhash: { sha256(text?: string): string | undefined } };
  uetq?: unknown[];
  UET?: new (options: { ti: string; q: unknown[] }) => unknown[];
  AppsFlyerOutZone(name: string, values: object): void;
  XtremePush: { hitTag(tag: string, value: string | null): void };
  _sift?: unknown[];
  _adftrack?: unknown;
}

export const services = globalThis as unknown as Services;

/** Replaces a service's function when the customer has not consented to that service. */
const blocked = (name: string) => () => console.log(`${name} no disponible por la política de cookies`);

function startGoogleAnalytics(): void {
  if (!consent.analyticsOK) {
    services.ga = blocked('ga');
    return;
  }
  services.GoogleAnalyticsObject = 'ga';
  services.ga ??= (...values) => (services.ga.q ??= []).push(values);
  services.ga.l = Date.now();
  load('googleAnalytics');
  const { googleAnalytics, googleAnalyticsMexico } = settings();
  const tracked = [LicenseType.Nacional, LicenseType.Madrid, LicenseType.Mexico].includes(licence());
  if (googleAnalytics && tracked) services.ga('create', googleAnalytics, 'auto');
  if (googleAnalyticsMexico && licence() === LicenseType.Mexico)
    services.ga('create', googleAnalyticsMexico, 'auto', 'googleMX');
  // The pages of the native shells are loaded from `file:` addresses, which the service would otherwise refuse.
  services.ga('set', 'checkProtocolTask', null);
}

function startFacebook(): void {
  const { facebook } = settings();
  if (!consent.advertismentOK) {
    services.fbq = blocked('fbq');
    return;
  }
  if (!services.fbq) {
    const queue: unknown[] = [];
    const fbq: Call & { callMethod?: Call } = (...values) =>
      fbq.callMethod ? fbq.callMethod(...values) : queue.push(values);
    services.fbq = Object.assign(fbq, { push: fbq, loaded: true, version: '2.0', queue });
    services._fbq ??= fbq as Services['_fbq'];
    load('facebook');
  }
  if (facebook) services.fbq('init', facebook);
}

function startGoogleAds(): void {
  const accounts = Object.keys(licenceIds().googleAds ?? {});
  if (accounts.length) load('googleAds', accounts[0]);
  services.dataLayer ??= [];
  // The service's script recognises commands only if they are `arguments` objects, not arrays.
  services.gtag = function () {
    // eslint-disable-next-line prefer-rest-params
    services.dataLayer.push(arguments);
  };
  services.gtag('js', new Date());
  // The service counts each `config` call as a page view.
  if (isAllowed('googleAds')) for (const account of accounts) services.gtag('config', account);
}

function startAdform(): void {
  const { adform } = licenceIds();
  if (!consent.advertismentOK) {
    services.adf = Object.assign(blocked('adf'), { track: blocked('adf.track'), container: blocked('adf') });
  } else if (adform) {
    load('adform', adform, () => services.adf.container(adform, 'Master Tag'));
  }
}

function startDynamicYield(): void {
  const { dynamicYield } = licenceIds();
  services.DY ??= {};
  services.DY.recommendationContext = { type: 'HOMEPAGE' };
  if (!consent.analyticsOK) {
    const sha256 = blocked('DYO.dyhash.sha256') as () => undefined;
    services.DYO = { dyhash: { sha256 } };
  } else if (dynamicYield) {
    load('dynamicYield', dynamicYield);
    load('dynamicYieldStatic', dynamicYield);
  }
}

/** Starts the services that the consent allows. Placeholders replace the others, and missing scripts. */
export function startServices(): void {
  startTelemetry(licenceIds().telemetryKey, cookies.getCookieDomain());
  startGoogleAnalytics();
  startFacebook();
  load('twitter');
  startGoogleAds();
  startAdform();
  services.AppsFlyerOutZone ??= () => undefined;
  startDynamicYield();
  services.XtremePush ??= { hitTag: () => undefined };
}

/** Starts the conversion tag that is needed only after a sign-up. */
export function startBingAds(): void {
  const { bingAds } = licenceIds();
  if (!bingAds || !isAllowed('bingAds')) return;
  services.uetq ??= [];
  load('bingAds', bingAds, () => {
    if (!services.UET) return;
    services.uetq = new services.UET({ ti: bingAds, q: services.uetq ?? [] });
    services.uetq.push('pageLoad');
  });
}
