import type { GlobalVars } from '../../frame/global-vars';
import { get } from '../../frame/http/server-request';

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

export const streamAccess =
  (statisticsId: string, provider = 'betradar') =>
  ({ isMobile }: GlobalVars) =>
    get<StreamAccess>('main', 'home/GetStreamingUrl', {
      statisticsId,
      provider,
      mobile: provider === 'betradar' || isMobile,
    });

export const betRadarStream =
  (eventId: string) =>
  ({ isMobile }: GlobalVars) =>
    get<LiveStream>('streaming', 'api/Streaming/GetBetRadarStreamingInfo', { eventId, isMobile });

export const smsStream =
  (idEvent: string) =>
  ({ isMobile }: GlobalVars) =>
    get<LiveStream>('streaming', 'api/Streaming/GetSMSStreamingURL', { isMobile, idEvent });

/** A page that is shown in a frame. */
export const xbnetStream = (statisticsId: string) =>
  get<StreamAccess>('streaming', 'api/Streaming/GetXbNetStreamingURL', { statisticsId });

/** The stream of a race. */
export const raceStream = (statisticsId: string, provider: string, country: string) =>
  get<string>('streaming', 'api/Streaming/GetStreamingURL', { statisticsId, provider, country });
