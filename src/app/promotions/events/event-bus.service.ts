import { Service } from '@angular/core';
import { noop, Observable, of, tap } from 'rxjs';
import { BaseService } from '../../core/http/base.service';
import { serverAddress } from '../../core/http/server-bases';
import { get, putJson, background } from '../../core/http/server-request';
import { list, optional, withDefault, record, text } from '../../core/read';
import type { Reader } from '../../core/read';

type Fields = Record<string, unknown>;

/** An event of the customer that happened on a server, such as a deposit that another page has paid. */
export interface PendingBusEvent {
  id: string;
  eventData: {
    /** A number for events of `AnalyticsEventType`, otherwise a text. */
    eventType: number | string;
    id?: string;
    secondParameter?: string;
    description?: string;
    type?: string;
    trackingData?: Fields & { data?: Fields };
  };
}

const readFields: Reader<Fields> = (sent) => ({ ...Object(sent) }) as Fields;
const readPending = list(
  record<PendingBusEvent>({
    id: withDefault(text, ''),
    eventData: record<PendingBusEvent['eventData']>({
      eventType: (sent) => (typeof sent === 'number' ? sent : String(sent ?? '')),
      id: text,
      secondParameter: text,
      description: text,
      type: text,
      trackingData: optional(readFields),
    }),
  }),
);

const eventsPath = (user: string) => `/users/${encodeURIComponent(user)}/events`;

/** Loads events from the operator's event bus, which the application has to track for the servers. */
@Service()
export class TolvanEventBusService extends BaseService {
  /** Marks the events as processed before returning them, so that no other device tracks them again. */
  getPendingEvents(): Observable<PendingBusEvent[]> {
    const { logged, username = '' } = this.globalVars.user;
    if (!logged || !serverAddress('eventBus')) return of([]);
    const events = eventsPath(username);
    return this.send(background(get('eventBus', `${events}/pending`, {}, readPending))).pipe(
      tap((pending) => {
        for (const { id } of pending) {
          const request = putJson('eventBus', `${events}/${encodeURIComponent(id)}/markAsProcessed`, true);
          this.send(background(request)).subscribe({ error: noop });
        }
      }),
    );
  }
}
