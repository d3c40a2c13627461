import { attempt } from '../app/core/attempt';
import { decodeText } from '../app/core/decode-text';
import { bootConfiguration } from '../app/core/globals';
import type { AffiliateData } from '../app/core/page-scripts';
import { appInfo } from './application';
import { consent } from './consent';
import { cookies } from './cookies';
import { logging } from './logging';
import { ajax } from './requests';

type Answer = (data: AffiliateData | null) => void;

/** What the server keeps of a customer's affiliate. */
type ServerRecord = Partial<Record<(typeof decisive)[number] | 'ZundaProduct', string>>;

const decisive = [
  'ZundaAdvertiser',
  'ZundaAquisitionSource',
  'ZundaProfileID',
  'ZundaID9',
  'ZundaBTAG',
  'ZundaID2',
  'ZundaID3',
] as const;

const nameFor = (start: string) => {
  const user = appInfo.getUserName();
  return user ? start + user : undefined;
};

function valueOf(record: ServerRecord): string {
  const text = (key: keyof ServerRecord) => record[key] || '';
  return [
    ...[text('ZundaAdvertiser'), text('ZundaAquisitionSource'), text('ZundaProfileID'), text('ZundaID9')],
    text('ZundaProduct'),
    `BTAG:${text('ZundaBTAG')};ID2:${text('ZundaID2')};ID3:${text('ZundaID3')}`,
  ].join(',');
}

/** Who is waiting for the server's word, by customer: many events at once make one request. */
const waiting = new Map<string, Answer[]>();

function askServer(user: string, answer: Answer): void {
  const others = waiting.get(user);
  if (others) return void others.push(answer);
  waiting.set(user, [answer]);
  const end = (data: AffiliateData | null) => {
    const answers = waiting.get(user) ?? [];
    waiting.delete(user);
    for (const each of answers) logging.guard(() => each(data));
  };
  // Somebody else may be logged in when the answer comes.
  const own = `ZundaData_${user}`;
  const asked = `TrackersLoaded_${user}`;
  ajax.get(
    `${bootConfiguration().DOMAIN}/checkreceivemailmvc/home/GetTrackers`,
    (text) => {
      const record = attempt(() => JSON.parse(text) as ServerRecord | null);
      if (!record || typeof record !== 'object') {
        logging.error(new Error('The affiliate data cannot be read'));
        end(null);
      } else if (decisive.some((key) => record[key])) {
        const value = valueOf(record);
        cookies.setCookie(own, value, 365);
        end(affiliate.getZundaCookieInfoFromCookieValue(value));
      } else {
        cookies.setCookie(asked, 'true', 7);
        end(null);
      }
    },
    () => end({ advertiser: 'Unknown' }),
  );
}

/** The affiliate whose banner brought the customer. */
export const affiliate = {
  getZundaInternalCookieName: () => nameFor('ZundaData_'),
  getTrackersLoadedCookieName: () => nameFor('TrackersLoaded_'),

  /** Answers once, whatever happens: events, bonuses and the casino sign-up wait for it. */
  getZundaInternalCookieInfo(answer: Answer): void {
    const parse = affiliate.getZundaCookieInfoFromCookieValue;
    if (!appInfo.isUserLogged()) return answer(parse(cookies.getCookie('banner_click')));
    const user = appInfo.getUserName();
    const own = user && cookies.getCookie(`ZundaData_${user}`);
    if (own) return answer(parse(own));
    if (!user || cookies.getCookie(`TrackersLoaded_${user}`) || !consent.advertismentOK) return answer(null);
    askServer(user, answer);
  },

  /** Banners leave five parts, the server's record has six. */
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

  /** As the pixel's address wants it: day/month/year, encoded. */
  getDateZundaFormat(date: Date): string {
    const two = (value: number) => String(value).padStart(2, '0');
    return [two(date.getDate()), two(date.getMonth() + 1), date.getFullYear()].join('%2F');
  },
};
