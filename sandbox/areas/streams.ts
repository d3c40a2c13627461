import type { Operations } from '../operator.ts';

const noStream = () => ({ success: false, isLive: false, url: '' });

/** The stand-in has no pictures to send. */
export const streams: Operations = {
  'GET /tvexonline/home/GetStreamingUrl': noStream,
  'GET /StreamingApi/api/Streaming/GetBetRadarStreamingInfo': noStream,
  'GET /StreamingApi/api/Streaming/GetSMSStreamingURL': noStream,
  'GET /StreamingApi/api/Streaming/GetXbNetStreamingURL': noStream,
  'GET /StreamingApi/api/Streaming/GetStreamingURL': () => '',
};
