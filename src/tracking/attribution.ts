import { attempt } from '../app/core/attempt';
import { telemetry } from '../app/core/telemetry';
import { cookies } from './cookies';
import { logging } from './logging';
import { services } from './services';

type Install = Record<string, unknown>;

/** What led to the installation, by the names of the landing pages. */
const notes = {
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

function keep(answer: string): void {
  const parsed = attempt(() => JSON.parse(answer) as { data?: Install } | null);
  if (parsed === undefined) {
    logging.error(new Error(`appsFlyerSetStatusCookie: error parsing json data ${answer}`));
  }
  const install = parsed?.data;
  if (!install) return;
  const isKept = Object.keys(notes).every((name) => cookies.getCookie(name));
  if (install['is_first_launch'] !== 'true' && isKept) return;
  for (const [name, fields] of Object.entries(notes)) {
    const values = Object.entries(fields).map(([label, field]) => `${label}:${install[field] || 'null'}`);
    cookies.setCookie(name, values.join(';'), 365);
    services.ga('send', 'event', 'AppsFlyer', name, values.join(';'));
  }
  cookies.setCookie('appsflyer_data', answer, 365);
}

const reports: Partial<Record<string, string>> = { init: 'AppsFlyerInit', initError: 'AppsFlyerInitError' };

/** What the attribution kit of the native shells has found out when it started. */
export function trackAttribution(step: string, answer: string): void {
  logging.info(`Tracking AppsFlyer event ${step}`);
  const report = reports[step];
  if (!report) return;
  keep(answer);
  const properties = attempt(() => JSON.parse(answer) as Record<string, unknown>) ?? { answer };
  telemetry()?.trackEvent(report, properties);
}
