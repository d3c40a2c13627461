import { inject, Service } from '@angular/core';
import { catchError, map, Observable, of, switchMap } from 'rxjs';
import { md5 } from '../../../tracking/md5';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { C_Evento } from '../../sportsbook/data/event';
import { SportService } from '../../sportsbook/data/sport.service';
import type { CompleteRace } from '../races/race-operations';
import { ExternalStreams } from './external-streams';
import { betRadarStream, raceStream, smsStream, streamAccess, xbnetStream } from './stream-operations';

export interface Stream {
  readonly address: string;
  /** `address` is a page of the provider, to show in an iframe. */
  readonly isPage?: boolean;
}

/** Emits `undefined` if there is no stream, or not yet. */
export type FoundStream = Observable<Stream | undefined>;

const streamAt = (address: string | undefined) => (address ? { address } : undefined);

interface MediaFormat {
  readonly playerAlias?: string;
  readonly stream?: { readonly streamLaunchCode?: string };
}

/** The provider sends one format, or two, of which "iPhonewabsec" is for pages over HTTPS. */
function launchCodeOf(document: unknown): string | undefined {
  const { eventInfo } = document as { eventInfo?: { availableMediaFormats?: { mediaFormat?: unknown } } };
  const formats = [eventInfo?.availableMediaFormats?.mediaFormat ?? []].flat() as MediaFormat[];
  const isFirst = (formats.at(0)?.playerAlias === 'iPhonewabsec') === (location.protocol !== 'http:');
  const chosen = formats[isFirst || formats.length < 2 ? 0 : 1];
  return chosen?.stream?.streamLaunchCode;
}

/** The id to request the stream of a match with. Some lists of events lack Betradar's own `StreamingId`. */
export function streamIdOf({ StreamingEnabled, NodeId, StreamingId, StatisticsId = '' }: C_Evento): string {
  return StreamingEnabled === 'betradar' ? StreamingId || StatisticsId : NodeId;
}

/** Finds the video streams of matches and races at their providers. */
@Service()
export class Streams {
  readonly #sports = inject(SportService);
  readonly #external = inject(ExternalStreams);
  readonly #globalVars = inject(GlobalVars);
  readonly #events = inject(Events);

  readonly #ofEvents: Partial<Record<string, (id: string, event: C_Evento) => FoundStream>> = {
    img: (id) =>
      this.#sports.send(streamAccess(id, 'img')).pipe(
        switchMap((access) => (access.success ? this.#external.getStreamingImgUrl(access) : of(undefined))),
        map((stream) => streamAt(stream?.hlsUrl)),
      ),
    watchbet: (id) =>
      this.#sports
        .send(streamAccess(id, 'watchbet'))
        .pipe(switchMap(({ success, url = '' }) => (success ? this.#watchBet(url) : of(undefined)))),
    betradar: (id, { StreamingId }) =>
      StreamingId
        ? this.#sports.send(betRadarStream(id)).pipe(map(({ isLive, url }) => streamAt(isLive ? url : '')))
        : this.#sports.send(streamAccess(id)).pipe(map(({ success, url }) => streamAt(success ? url : ''))),
  };

  readonly #ofRaces: Partial<Record<string, (race: CompleteRace) => FoundStream>> = {
    sms: ({ StreamingId = '' }) =>
      this.#sports.send(smsStream(StreamingId)).pipe(map(({ isLive, url }) => streamAt(isLive ? url : ''))),
    xbnet: ({ StatisticsId }) =>
      StatisticsId
        ? this.#sports
            .send(xbnetStream(StatisticsId))
            .pipe(map(({ success, url }) => (success && url ? { address: url, isPage: true } : undefined)))
        : of(undefined),
    sis: ({ StatisticsId, CountryCode }) =>
      this.#sports
        .send(raceStream(StatisticsId || 'statisticsId', 'SIS', CountryCode || 'ES'))
        .pipe(map(streamAt)),
  };

  ofEvent(event: C_Evento): FoundStream {
    return this.#withoutFailure(this.#ofEvents[event.StreamingEnabled ?? '']?.(streamIdOf(event), event));
  }

  ofRace(race: CompleteRace): FoundStream {
    const { StreamingEnabled: provider = '' } = race;
    return this.#withoutFailure(this.#ofRaces[/^sis$/i.test(provider) ? 'sis' : provider]?.(race));
  }

  /** Treats a failure as no stream: the failed request has already reported it. */
  #withoutFailure(stream: FoundStream = of(undefined)): FoundStream {
    return stream.pipe(catchError(() => of(undefined)));
  }

  /** `access` contains the id of the event at the provider and a key, separated by "@". */
  #watchBet(access: string): FoundStream {
    const [id, key = ''] = access.split('@');
    const user = md5((this.#globalVars.user.username ?? '').toLowerCase());
    return this.#external.getStreamingWatchBetUrl(id, user, encodeURIComponent(key)).pipe(
      map((document) => {
        const address = launchCodeOf(document);
        if (!address) this.#events.publish('watchbetStreamingFail');
        return streamAt(address);
      }),
    );
  }
}
