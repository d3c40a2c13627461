import { inject, Service } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { md5 } from '../../../tracking/md5';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { C_Evento } from '../../sportsbook/data/event';
import { SportService } from '../../sportsbook/data/sport.service';
import type { CompleteRace } from '../races/race-operations';
import { OutsideStreams } from './outside-streams';
import { betRadarStream, raceStream, smsStream, streamAccess, xbnetStream } from './stream-operations';

export interface Stream {
  readonly address: string;
  /** The provider plays it on a page of its own. */
  readonly isPage?: boolean;
}

/** Nothing when there is no stream, or none yet. */
export type FoundStream = Observable<Stream | undefined>;

const at = (address: string | undefined) => (address ? { address } : undefined);

interface MediaFormat {
  readonly playerAlias?: string;
  readonly stream?: { readonly streamLaunchCode?: string };
}

/** The provider tells one format, or one for pages over HTTPS beside another. */
function launchCodeOf(document: unknown): string | undefined {
  const { eventInfo } = document as { eventInfo?: { availableMediaFormats?: { mediaFormat?: unknown } } };
  const formats = [eventInfo?.availableMediaFormats?.mediaFormat ?? []].flat() as MediaFormat[];
  const isFirst = (formats.at(0)?.playerAlias === 'iPhonewabsec') === (location.protocol !== 'http:');
  const chosen = formats[isFirst || formats.length < 2 ? 0 : 1];
  return chosen?.stream?.streamLaunchCode;
}

/** The id by which the stream of a match is asked for. Not every list tells Betradar's own. */
export function streamIdOf({ StreamingEnabled, NodeId, StreamingId, StatisticsId = '' }: C_Evento): string {
  return StreamingEnabled === 'betradar' ? StreamingId || StatisticsId : NodeId;
}

/** Asks the providers for the pictures of matches and races. */
@Service()
export class Streams {
  readonly #sports = inject(SportService);
  readonly #outside = inject(OutsideStreams);
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);

  readonly #ofEvents: Partial<Record<string, (id: string, event: C_Evento) => FoundStream>> = {
    img: (id) =>
      this.#sports.send(streamAccess(id, 'img')).pipe(
        switchMap((access) => (access.success ? this.#outside.getStreamingImgUrl(access) : of(undefined))),
        map((stream) => at(stream?.hlsUrl)),
      ),
    watchbet: (id) =>
      this.#sports
        .send(streamAccess(id, 'watchbet'))
        .pipe(switchMap(({ success, url = '' }) => (success ? this.#watchBet(url) : of(undefined)))),
    betradar: (id, { StreamingId }) =>
      StreamingId
        ? this.#sports.send(betRadarStream(id)).pipe(map(({ isLive, url }) => at(isLive ? url : '')))
        : this.#sports.send(streamAccess(id)).pipe(map(({ success, url }) => at(success ? url : ''))),
  };

  readonly #ofRaces: Partial<Record<string, (race: CompleteRace) => FoundStream>> = {
    sms: ({ StreamingId = '' }) =>
      this.#sports.send(smsStream(StreamingId)).pipe(map(({ isLive, url }) => at(isLive ? url : ''))),
    xbnet: ({ StatisticsId }) =>
      StatisticsId
        ? this.#sports
            .send(xbnetStream(StatisticsId))
            .pipe(map(({ success, url }) => (success && url ? { address: url, isPage: true } : undefined)))
        : of(undefined),
    sis: ({ StatisticsId, CountryCode }) =>
      this.#sports.send(raceStream(StatisticsId || 'statisticsId', 'SIS', CountryCode || 'ES')).pipe(map(at)),
  };

  ofEvent(event: C_Evento): FoundStream {
    return this.#found(this.#ofEvents[event.StreamingEnabled ?? '']?.(streamIdOf(event), event));
  }

  ofRace(race: CompleteRace): FoundStream {
    const { StreamingEnabled: provider = '' } = race;
    return this.#found(this.#ofRaces[/^sis$/i.test(provider) ? 'sis' : provider]?.(race));
  }

  /** The customer is told of a failure where it is noticed. */
  #found(stream: FoundStream = of(undefined)): FoundStream {
    return stream.pipe(catchError(() => of(undefined)));
  }

  /** The operator's answer is an event of the provider and a key to it. */
  #watchBet(access: string): FoundStream {
    const [id, key = ''] = access.split('@');
    const user = md5((this.#globalVars.user.username ?? '').toLowerCase());
    return this.#outside.getStreamingWatchBetUrl(id, user, encodeURIComponent(key)).pipe(
      map((document) => {
        const address = launchCodeOf(document);
        if (!address) this.#events.publish('watchbetStreamingFail');
        return at(address);
      }),
    );
  }
}
