/*
 * Checks the full addresses of the requests that `ExternalStreams` sends, in which plain values
 * get encoded and values that arrive encoded stay as they are.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { ExternalStreams } from './external-streams';

const settings = {
  IMG_STREAMING_URL: 'https://img.test/',
  WATCHBET_URL: '//wab.test/',
  WATCHBET_PARTNER_ID: '12',
};

it('sends tokens and keys to the video services as the server has encoded them', () => {
  const server = testServer(settings);
  // The operator id is read when the address is built, so it must be set before the call.
  Object.assign(TestBed.inject(GlobalVars).features, { IMGOperatorId: '7' });
  const streams = TestBed.inject(ExternalStreams);
  // The slash of the id becomes `%2F`, but encoding the token again would turn `a%2Bb` into
  // `a%252Bb`.
  streams.getStreamingImgUrl({ id: '5/6', token: 'a%2Bb', timestamp: '9' }).subscribe();
  streams.getStreamingWatchBetUrl('5', 'a b', 'k%3D').subscribe();
  expect(server.match(() => true).map(({ request }) => request.url)).toEqual([
    'https://img.test/api/v2/streaming/events/5%2F6/stream/?operatorId=7&auth=a%2Bb&timestamp=9&format=json&hlsv2=true',
    '//wab.test/streaming/wab/multiformat/index.html?partnerId=12&eventId=5&userId=a%20b&key=k%3D',
  ]);
});
