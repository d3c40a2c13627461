/*
 * Turns the answer of the attribution SDK into two cookies, an analytics event for each cookie and
 * one telemetry event. `trackAttribution` logs each step but goes on only with those in
 * `eventNames`. It hands the text to `storeInstall`, then parses it again for telemetry, which
 * gets its event even if no cookie was written.
 */
import { attempt } from '../app/core/attempt';
import { telemetry } from '../app/core/telemetry';
import { cookies } from './cookies';
import { logging } from './logging';
import { services } from './services';

type Install = Record<string, unknown>;

/** The cookies that describe the installation's source: the names that the landing pages use, and the SDK's fields. */
const cookieFields = {
  af_status: { af_status: 'af_status', af_message: 'af_message' },
  af_data: {
    appid: 'app_id',
    pid: 'media_source',
    channel: 'af_channel',
    campaign: 'campaign',
    campaign_name: 'campaign_name',
    adset: 'af_adset',
    ad: 'af_ad',
    af_sub5: 'af_sub5',
  },
};

function storeInstall(json: string): void {
  const parsed = attempt(() => JSON.parse(json) as { data?: Install } | null);
  if (parsed === undefined) {
    logging.error(new Error(`appsFlyerSetStatusCookie: error parsing json data ${json}`));
  }
  const install = parsed?.data;
  if (!install) return;
  const isStored = Object.keys(cookieFields).every((name) => cookies.getCookie(name));
  // A first launch overwrites both cookies. On later launches they are written only while at least
  // one is missing.
  if (install['is_first_launch'] !== 'true' && isStored) return;
  for (const [name, fields] of Object.entries(cookieFields)) {
    // A field without a value becomes the word null: with only `media_source` set to `x`,
    // `af_data` starts with `appid:null;pid:x;channel:null`.
    const values = Object.entries(fields).map(([label, field]) => `${label}:${install[field] || 'null'}`);
    cookies.setCookie(name, values.join(';'), 365);
    services.ga('send', 'event', 'AppsFlyer', name, values.join(';'));
  }
  cookies.setCookie('appsflyer_data', json, 365);
}

const eventNames: Partial<Record<string, string>> = {
  init: 'AppsFlyerInit',
  initError: 'AppsFlyerInitError',
};

/** Stores and reports the source of the installation, which the attribution SDK of the native shells returns. */
export function trackAttribution(step: string, json: string): void {
  logging.info(`Tracking AppsFlyer event ${step}`);
  const eventName = eventNames[step];
  if (!eventName) return;
  storeInstall(json);
  // Text that is not JSON is still reported, whole, as `answer`.
  const properties = attempt(() => JSON.parse(json) as Record<string, unknown>) ?? { answer: json };
  telemetry()?.trackEvent(eventName, properties);
}
