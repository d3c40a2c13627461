import { inject, Service } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { bootConfiguration } from '../../core/globals';
import { BaseService } from '../../core/http/base.service';
import { encodeValues } from '../../core/http/server-request';
import { TrackingService } from '../../core/tracking/tracking.service';
import type { StreamAccess } from './stream-operations';

/** Sends requests to external video services, whose refusals do not end the customer's session. */
@Service()
export class ExternalStreams extends BaseService {
  readonly #tracking = inject(TrackingService);

  getStreamingImgUrl({ id = '', token, timestamp }: StreamAccess): Observable<{ hlsUrl?: string }> {
    const { IMG_STREAMING_URL } = bootConfiguration();
    const operator = encodeValues({ operatorId: this.globalVars.features.IMGOperatorId ?? '' });
    // The operator's server has already URL-encoded the token.
    const access = `auth=${token}&timestamp=${timestamp}`;
    return this.imgGet(
      `${IMG_STREAMING_URL}api/v2/streaming/events/${encodeURIComponent(id)}/stream/?${operator}&${access}&format=json&hlsv2=true`,
    );
  }

  /** `key` must be URL-encoded. The reply is the provider's XML document. */
  getStreamingWatchBetUrl(eventId: string, userId: string, key: string): Observable<unknown> {
    const { WATCHBET_URL, WATCHBET_PARTNER_ID: partnerId } = bootConfiguration();
    const query = encodeValues({ partnerId, eventId, userId });
    return this.watchbetGet(`${WATCHBET_URL}streaming/wab/multiformat/index.html?${query}&key=${key}`).pipe(
      tap(() => this.#tracking.event('WatchAndBetServerResponse')),
    );
  }
}
