import { attempt } from '../app/core/attempt';
import { decodeText } from '../app/core/decode-text';
import { bootConfiguration } from '../app/core/globals';
import type { AffiliateData } from '../app/core/page-scripts';
import { appInfo } from './application';
import { consent } from './consent';
import { cookies } from './cookies';
import { logging } from './logging';
import { ajax } from './requests';

type Callback = (data: AffiliateData | null) => void;

/** The server's record of a customer's affiliate. */
type ServerRecord = Partial<Record<(typeof affiliateFields)[number] | 'ZundaProduct', string>>;

/** A customer has an affiliate if any of these fields is filled. */
const affiliateFields = [
  'ZundaAdvertiser',
  'ZundaAquisitionSource',
  'ZundaProfileID',
  'ZundaID9',
  'ZundaBTAG',
  'ZundaID2',
  'ZundaID3',
] as const;

const cookieName = (prefix: string) => {
  const user = appInfo.getUserName();
  return user ? prefix + user : undefined;
};

function valueOf(record: ServerRecord): string {
  const text = (key: keyof ServerRecord) => record[key] || '';
  return [
    ...[text('ZundaAdvertiser'), text('ZundaAquisitionSource'), text('ZundaProfileID'), text('ZundaID9')],
    text('ZundaProduct'),
    `BTAG:${text('ZundaBTAG')};ID2:${text('ZundaID2')};ID3:${text('ZundaID3')}`,
  ].join(',');
}

/** Callbacks that wait for the reply, by user name: simultaneous events share one request. */
const pendingCallbacks = new Map<string, Callback[]>();

function loadFromServer(user: string, callback: Callback): void {
  const others = pendingCallbacks.get(user);
  if (others) return void others.push(callback);
  pendingCallbacks.set(user, [callback]);
  const end = (data: AffiliateData | null) => {
    const callbacks = pendingCallbacks.get(user) ?? [];
    pendingCallbacks.delete(user);
    for (const each of callbacks) logging.guard(() => each(data));
  };
  // The names are fixed now, since another customer may be logged in when the reply arrives.
  const dataCookie = `ZundaData_${user}`;
  const loadedCookie = `TrackersLoaded_${user}`;
  ajax.get(
    `${bootConfiguration().DOMAIN}/checkreceivemailmvc/home/GetTrackers`,
    (text) => {
      const record = attempt(() => JSON.parse(text) as ServerRecord | null);
      if (!record || typeof record !== 'object') {
        logging.error(new Error('The affiliate data cannot be read'));
        end(null);
      } else if (affiliateFields.some((key) => record[key])) {
        const value = valueOf(record);
        cookies.setCookie(dataCookie, value, 365);
        end(affiliate.getZundaCookieInfoFromCookieValue(value));
      } else {
        cookies.setCookie(loadedCookie, 'true', 7);
        end(null);
      }
    },
    () => end({ advertiser: 'Unknown' }),
  );
}

/** The affiliate whose banner led the customer to the operator. */
export const affiliate = {
  getZundaInternalCookieName: () => cookieName('ZundaData_'),
  getTrackersLoadedCookieName: () => cookieName('TrackersLoaded_'),

  /** Always calls `callback` exactly once: events, bonuses and the casino sign-up wait for it. */
  getZundaInternalCookieInfo(callback: Callback): void {
    const parse = affiliate.getZundaCookieInfoFromCookieValue;
    if (!appInfo.isUserLogged()) return callback(parse(cookies.getCookie('banner_click')));
    const user = appInfo.getUserName();
    const stored = user && cookies.getCookie(`ZundaData_${user}`);
    if (stored) return callback(parse(stored));
    if (!user || cookies.getCookie(`TrackersLoaded_${user}`) || !consent.advertismentOK)
      return callback(null);
    loadFromServer(user, callback);
  },

  /** The cookie of a banner has five parts, the one made from the server's record has six. */
  getZundaCookieInfoFromCookieValue(value: string | null | undefined): AffiliateData | null {
    const parts = decodeText(value ?? '').split(',');
    const fromBanner = parts[4]?.startsWith('BTAG');
    if (parts.length < (fromBanner ? 5 : 6)) return null;
    const [advertiser, adquisitionSource, profileId, bannerId, product] = parts;
    const tags = (fromBanner ? product : parts[5]).split(';').filter(Boolean);
    return {
      ...{ advertiser, adquisitionSource, profileId, bannerId },
      ...(!fromBanner && { product }),
      btagInfo: Object.fromEntries(tags.map((tag) => tag.split(':').slice(0, 2))),
    };
  },

  /** Day/month/year, URL-encoded, as the affiliate pixel expects the date. */
  getDateZundaFormat(date: Date): string {
    const two = (value: number) => String(value).padStart(2, '0');
    return [two(date.getDate()), two(date.getMonth() + 1), date.getFullYear()].join('%2F');
  },
};
