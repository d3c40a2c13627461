/*
 * Checks which stream `Streams` finds for matches and races, and which id `EventVideo` reports.
 * Each table row gives a provider, the replies in the order of the requests, and the one value
 * that must be emitted. `findStream` plays the replies through a test server, so a row also fixes
 * which requests are sent and that there are no others.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { testServer } from '../../core/http/testing';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { C_Evento } from '../../sportsbook/data/event';
import type { CompleteRace } from '../races/race-operations';
import { EventVideo } from './event-video';
import { Stream, Streams } from './streams';

const video = 'https://tv.test/1';
const playing = { address: video };
/**
 * The ids differ so that the path in a row shows which one was sent: `statisticsId=1` carries the
 * `NodeId`, `eventId=3` the `StreamingId`.
 */
const numbers = { NodeId: '1', StatisticsId: '2', StreamingId: '3' };

const format = (alias: string, address = video) =>
  `<mediaFormat><playerAlias>${alias}</playerAlias><stream><streamLaunchCode><![CDATA[${address}]]></streamLaunchCode></stream></mediaFormat>`;
const formats = (...list: string[]) =>
  `<eventInfo><availableMediaFormats>${list.join('')}</availableMediaFormats></eventInfo>`;

/**
 * `path` is any part of the address, including its query, that picks out one pending request.
 */
type Answer = readonly [path: string, reply: object | string];
type Case = readonly [what: string, provider: string, answers: readonly Answer[], stream: Stream | undefined];

const img: Answer = ['statisticsId=1&provider=img', { success: true, token: 't', timestamp: '9', id: '5' }];
/**
 * The text before the "@" becomes the event id of the second request, hence `eventId=5` in the
 * rows below.
 */
const watchbet: Answer = ['statisticsId=1&provider=watchbet', { success: true, url: '5@key' }];

/**
 * The row with two formats relies on the tests running at an `http:` address: the first alias is
 * the one for HTTPS, so the second format is chosen.
 */
const ofMatches: readonly Case[] = [
  ['in two steps', 'img', [img, ['events/5/stream', { hlsUrl: video }]], playing],
  ['in two steps, of which the second finds nothing', 'img', [img, ['events/5/stream', {}]], undefined],
  ['refused', 'img', [['provider=img', { success: false }]], undefined],
  ['in its only format', 'watchbet', [watchbet, ['eventId=5', formats(format('any'))]], playing],
  [
    'in the format for pages without HTTPS',
    'watchbet',
    [watchbet, ['eventId=5', formats(format('iPhonewabsec', 'https://other.test'), format('iPhonewab'))]],
    playing,
  ],
  ['in no format', 'watchbet', [watchbet, ['eventId=5', formats()]], undefined],
  ['running', 'betradar', [['eventId=3', { isLive: true, url: video }]], playing],
  ['not yet running', 'betradar', [['eventId=3', { isLive: false, url: video }]], undefined],
  ['of an unknown provider', 'other', [], undefined],
];

/**
 * Only "sis" is matched in any case and sent as `SIS`, while "SMS" counts as unknown. The races
 * have no `CountryCode`, so `ES` is sent.
 */
const ofRaces: readonly Case[] = [
  ['running', 'sms', [['idEvent=3', { isLive: true, url: video }]], playing],
  ['not yet running', 'sms', [['idEvent=3', { isLive: false, url: video }]], undefined],
  ['on a page', 'xbnet', [['statisticsId=2', { success: true, url: video }]], { ...playing, isPage: true }],
  [
    'from a reply that is only an address',
    'SIS',
    [['statisticsId=2&provider=SIS&country=ES', JSON.stringify(video)]],
    playing,
  ],
  ['that does not exist', 'sis', [['provider=SIS', '""']], undefined],
  ['of an unknown provider', 'SMS', [], undefined],
];

function findStream(answers: readonly Answer[], load: (streams: Streams) => ReturnType<Streams['ofRace']>) {
  const server = testServer({ IMG_STREAMING_URL: 'https://img.test/', WATCHBET_URL: 'https://wab.test/' });
  const found: (Stream | undefined)[] = [];
  load(TestBed.inject(Streams)).subscribe((stream) => found.push(stream));
  for (const [path, reply] of answers) {
    const request = server.expectOne(({ urlWithParams }) => urlWithParams.includes(path));
    // Texts are sent unchanged, as they are XML or already JSON: `""` in quotes is an empty
    // address, which gives no stream.
    request.flush(typeof reply === 'string' ? reply : JSON.stringify(reply));
  }
  // Fails if a request is left over, so a refusal must not lead to a second request, and an
  // unknown provider must not cause one.
  server.verify();
  return found;
}

it.each(ofMatches)('finds the stream of a match %s (%s)', (_, StreamingEnabled, answers, stream) => {
  const match = { ...numbers, StreamingEnabled } as C_Evento;
  // The list must hold exactly one entry: finding nothing still emits `undefined` once, which
  // differs from emitting nothing.
  expect(findStream(answers, (streams) => streams.ofEvent(match))).toEqual([stream]);
});

it.each(ofRaces)('finds the stream of a race %s (%s)', (_, StreamingEnabled, answers, stream) => {
  const race = { ...numbers, StreamingEnabled } as unknown as CompleteRace;
  expect(findStream(answers, (streams) => streams.ofRace(race))).toEqual([stream]);
});

// For "betradar", `StreamingId` comes first and `StatisticsId` replaces it if missing. The other
// provider uses `NodeId`.
it.each([
  ['img', numbers, '1'],
  ['betradar', numbers, '3'],
  ['betradar', { ...numbers, StreamingId: undefined }, '2'],
])('reports a video of %s with the id that was used for the request', (StreamingEnabled, ids, id) => {
  // Overrides must come before the first `inject`, which creates the test module. With an empty
  // template no stream is requested, so the test calls `track` itself.
  TestBed.overrideComponent(EventVideo, { set: { template: '', imports: [] } });
  testServer();
  const report = vi.spyOn(TestBed.inject(TrackingService), 'event').mockReturnValue();
  const match = { ...ids, StreamingEnabled, Name: 'A - B', SportHandle: 'soccer' } as C_Evento;
  const fixture = TestBed.createComponent(EventVideo, {
    bindings: [inputBinding('event', () => match)],
  });
  fixture.detectChanges();
  fixture.componentInstance['track'](playing);
  expect(report).toHaveBeenCalledWith('GetVideoStreaming', {
    id,
    second: 'A - B',
    description: 'soccer',
  });
});
