/*
 * Collects a visitor's ids from cookies, telemetry and the services' globals, joins them into one
 * text and sends it in a GET request. Each source names the consent it needs and is read only when
 * saveVisitorIds runs, so the consent and cookies of that moment count. A source that throws is
 * skipped through attempt, and the others are still sent.
 */
import { attempt } from '../app/core/attempt';
import { bootConfiguration } from '../app/core/globals';
import type { CookieConsent } from '../app/core/globals';
import { telemetry } from '../app/core/telemetry';
import { affiliate } from './affiliate';
import { consent } from './consent';
import { cookies } from './cookies';
import { ajax } from './requests';
import { services } from './services';

type Ids = Record<string, unknown>;

/**
 * Maps each name sent to the server to its field in the data of the appsflyer_data cookie.
 */
const installFields = {
  appsflyerafstatus: 'af_status',
  appsflyerafmessage: 'af_message',
  appsflyermediasource: 'media_source',
  appsflyerclickid: 'clickid',
  appsflyerafsiteid: 'af_siteid',
  appsflyerafsub1: 'af_sub1',
  appsflyerafsub2: 'af_sub2',
  appsflyerafsub3: 'af_sub3',
  appsflyerafsub4: 'af_sub4',
  appsflyerafsub5: 'af_sub5',
  appsflyerafkeywords: 'af_keywords',
  appsflyerclicktime: 'click_time',
  appsflyeragency: 'agency',
  appsflyerisfirstlaunch: 'is_first_launch',
  appsflyerisfb: 'is_fb',
  appsflyeradid: 'ad_id',
  appsflyercampaignid: 'campaign_id',
  appsflyeradset: 'adset',
  appsflyeradsetid: 'adset_id',
  appsflyerorigcost: 'orig_cost',
  appsflyercostcentsUSD: 'cost_cents_USD',
};

function affiliateIds(): Ids {
  const click = cookies.getCookie('banner_click');
  const data = affiliate.getZundaCookieInfoFromCookieValue(click);
  if (!data) return {};
  const cookieName = affiliate.getZundaInternalCookieName();
  // Reading the ids has this side effect: the click is also stored under the internal cookie name,
  // if there is one.
  if (cookieName) cookies.setCookie(cookieName, click, 365);
  return {
    ZundaAdvertiser: data.advertiser,
    ZundaAquisitionSource: data.adquisitionSource,
    ZundaProfileID: data.profileId,
    ZundaID9: data.bannerId,
    ZundaBTAG: data.btagInfo?.BTAG,
    ZundaID2: data.btagInfo?.ID2,
    ZundaID3: data.btagInfo?.ID3,
  };
}

function installIds(): Ids {
  const json = cookies.getCookie('appsflyer_data');
  // An empty or malformed cookie makes JSON.parse throw, so this source then gives no ids.
  const { data } = JSON.parse(json) as { data?: Ids };
  if (!data) return {};
  // Absent fields become undefined here and are dropped by saveVisitorIds.
  const fields = Object.entries(installFields).map(([name, field]) => [name, data[field]]);
  return { ...Object.fromEntries(fields), appsflyerfulljson: json };
}

/** The ids that services have given to this visitor, and the consent that each of them requires. */
const sources: [requiredConsent: keyof CookieConsent | undefined, read: () => Ids][] = [
  // The server expects the platform as `DeviceType` and the device type as `Platform`.
  [
    undefined,
    () => ({ DeviceType: bootConfiguration().PLATFORM, Platform: bootConfiguration().DEVICE_TYPE }),
  ],
  ['advertismentOK', () => ({ ZundaProduct: cookies.getCookie('prd') })],
  ['analyticsOK', () => ({ GoogleAnalytics: cookies.getCookie('_ga') })],
  [undefined, () => ({ AzureuserID: telemetry()?.context?.user?.id })],
  ['advertismentOK', () => ({ Facebook: services._fbq!.getState!().pixels[0].id })],
  ['advertismentOK', affiliateIds],
  ['advertismentOK', installIds],
];

/** Sends the visitor's ids to the operator's server after a sign-up. */
export function saveVisitorIds(): void {
  const ids = sources
    .filter(([category]) => !category || consent[category])
    .flatMap(([, read]) => Object.entries(attempt(read) ?? {}))
    .filter(([, value]) => value)
    .map(([key, value]) => `${key}|@_@|${value}`);
  if (!ids.length) return;
  // Encoding is needed because a value such as the cookie's JSON may contain & or #, which would
  // cut the parameter short.
  const info = encodeURIComponent(ids.join('@|_|@'));
  const { DOMAIN } = bootConfiguration();
  ajax.get(`${DOMAIN}/checkreceivemailmvc/home/SaveTrackers?trackersInfo=${info}`, () => undefined);
}
