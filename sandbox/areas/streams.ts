import { Reply } from '../operator.ts';
import type { Call, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';
import { otherSite } from './provider.ts';

/** All streaming providers show the same short clips: one of horses, one of dogs and one of a match. */
function raceClip({ origin, world }: Call, id = ''): string {
  const isOfDogs = world.offer.event(Number(id))?.league.sport === 'greyhound_racing';
  return `${origin}/streams/${isOfDogs ? 'dogs' : 'race'}.webm`;
}
const matchClip = ({ origin }: Call) => `${origin}/streams/match.webm`;

/** The time before a race at which its stream starts. */
const streamLeadTime = 15 * 60_000;

function raceStream(call: Call) {
  const event = call.world.offer.event(Number(call.query.idEvent));
  const isLive = event !== undefined && event.start - streamLeadTime <= call.world.now();
  return { isLive, url: isLive ? raceClip(call, call.query.idEvent) : '' };
}

/** The access data for providers that need a permission from the operator. */
function accessData(call: Call) {
  const { statisticsId: id = '', provider } = call.query;
  if (provider === 'img') return { success: true, token: 'demo', timestamp: String(call.world.now()), id };
  return { success: true, url: provider === 'watchbet' ? `${id}@demo+key` : matchClip(call) };
}

const formats = (call: Call) =>
  new Reply(
    `<eventInfo><availableMediaFormats>${['iPhonewabsec', 'iPhonewab']
      .map(
        (alias) =>
          `<mediaFormat><playerAlias>${alias}</playerAlias><stream><streamLaunchCode><![CDATA[${matchClip(call)}]]></streamLaunchCode></stream></mediaFormat>`,
      )
      .join('')}</availableMediaFormats></eventInfo>`,
    { type: 'text/xml; charset=utf-8' },
  );

/** The page of a provider that brings its own video player. */
const page = () =>
  webPage(
    'Vídeo en directo',
    '<video src="/streams/race.webm" autoplay muted loop playsinline></video>',
    'body { margin: 0; padding: 0; background: #000 } video { display: block; width: 100vw; height: 100vh }',
  );

export const streams: Operations = {
  'GET /tvexonline/home/GetStreamingUrl': accessData,
  'GET /StreamingApi/api/Streaming/GetBetRadarStreamingInfo': (call) => ({
    isLive: true,
    url: matchClip(call),
  }),
  'GET /StreamingApi/api/Streaming/GetSMSStreamingURL': raceStream,
  'GET /StreamingApi/api/Streaming/GetXbNetStreamingURL': ({ origin }) => ({
    success: true,
    url: `${otherSite(origin)}/streams/page`,
  }),
  'GET /StreamingApi/api/Streaming/GetStreamingURL': (call) => raceClip(call, call.query.statisticsId),
  'GET /streams/page': page,
  'GET /imgstream/api/v2/streaming/events/*': (call) => ({ hlsUrl: matchClip(call) }),
  'GET /watchbet/streaming/wab/multiformat/index.html': formats,
};
