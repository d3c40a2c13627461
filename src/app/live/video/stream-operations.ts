import type { GlobalVars } from '../../core/global-vars';
import { get } from '../../core/http/server-request';
import * as read from '../../core/read';

/** Where a stream is shown from; a provider fills in what it needs. */
export interface StreamAccess {
  readonly success?: boolean;
  /** Of "watchbet" an event id and a key, joined by an at sign. */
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

/** A page that is shown in a frame. */
export const xbnetStream = (statisticsId: string) =>
  get('streaming', 'api/Streaming/GetXbNetStreamingURL', { statisticsId }, readAccess);

/** The address of a race's stream; empty when it has none. */
export const raceStream = (statisticsId: string, provider: string, country: string) =>
  get(
    'streaming',
    'api/Streaming/GetStreamingURL',
    { statisticsId, provider, country },
    read.withDefault(read.text, ''),
  );
