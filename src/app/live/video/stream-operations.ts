import type { GlobalVars } from '../../core/global-vars';
import { get } from '../../core/http/server-request';
import * as read from '../../core/read';

/** The address of a stream, or the data to request it with. Each provider uses some of the fields. */
export interface StreamAccess {
  readonly success?: boolean;
  /** For "watchbet": the id of the event and a key, separated by "@". */
  readonly url?: string;
  readonly token?: string;
  readonly timestamp?: string;
  readonly id?: string;
}

export interface LiveStream {
  readonly isLive?: boolean;
  readonly url?: string;
}

const readAccess = read.record<StreamAccess>({
  success: read.flag,
  url: read.text,
  token: read.text,
  timestamp: read.text,
  id: read.text,
});
const readStream = read.record<LiveStream>({ isLive: read.flag, url: read.text });

export const streamAccess =
  (statisticsId: string, provider = 'betradar') =>
  ({ isMobile }: GlobalVars) =>
    get(
      'main',
      'home/GetStreamingUrl',
      { statisticsId, provider, mobile: provider === 'betradar' || isMobile },
      readAccess,
    );

export const betRadarStream =
  (eventId: string) =>
  ({ isMobile }: GlobalVars) =>
    get('streaming', 'api/Streaming/GetBetRadarStreamingInfo', { eventId, isMobile }, readStream);

export const smsStream =
  (idEvent: string) =>
  ({ isMobile }: GlobalVars) =>
    get('streaming', 'api/Streaming/GetSMSStreamingURL', { isMobile, idEvent }, readStream);

/** The address is a page to show in an iframe. */
export const xbnetStream = (statisticsId: string) =>
  get('streaming', 'api/Streaming/GetXbNetStreamingURL', { statisticsId }, readAccess);

/** The address of the stream of a race, or an empty text if there is none. */
export const raceStream = (statisticsId: string, provider: string, country: string) =>
  get(
    'streaming',
    'api/Streaming/GetStreamingURL',
    { statisticsId, provider, country },
    read.withDefault(read.text, ''),
  );
