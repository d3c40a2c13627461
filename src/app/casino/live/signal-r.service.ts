import { inject, Service } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';
import { Observable, share } from 'rxjs';
import { GlobalVars } from '../../frame/global-vars';
import { LicenseType } from '../../frame/licence';
import { LogService } from '../../frame/log.service';
import { HubMessage, readers } from './hub-messages';

/** The longest pause before the next attempt to reach the hub again. */
const longestPause = 30_000;

/** Hears what the casino's server tells by itself. */
@Service()
export class SignalRService {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);

  /** There is one connection, and only while somebody listens. Panama has no hub. */
  readonly broadcaster = new Observable<HubMessage>((listener) => {
    const address = this.#globalVars.features.SignalRCasino;
    if (!address || this.#globalVars.licenseType === LicenseType.Panama) return;
    let connection: HubConnection | undefined;
    const connect = async () => {
      const { HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
      if (listener.closed) return;
      connection = new HubConnectionBuilder()
        .withUrl(address)
        .withAutomaticReconnect({
          nextRetryDelayInMilliseconds: ({ previousRetryCount }) =>
            Math.min(1000 * 2 ** previousRetryCount, longestPause),
        })
        .configureLogging(LogLevel.None)
        .build();
      for (const [type, read] of Object.entries(readers)) {
        connection.on(type, (payload: unknown) =>
          listener.next({ type, payload: read(payload) } as HubMessage),
        );
      }
      await connection.start();
    };
    connect().catch((error: unknown) => {
      // It stops by itself when the customer is gone before it stands.
      if (!listener.closed) this.#log.error('The casino hub is out of reach', error);
    });
    return () => void connection?.stop();
  }).pipe(share());
}
