import { inject, Service } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';
import { Observable, retry, share, timer } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { siteAddress } from '../../core/site-addresses';
import { HubMessage, readers } from './hub-messages';

/** The longest pause before the next attempt to reach the hub. */
const longestPause = 30_000;
/** How long it may take to answer, in milliseconds. */
const patience = 10_000;

/** Hears what the casino's server tells by itself. */
@Service()
export class SignalRService {
  readonly #globalVars = inject(GlobalVars);

  /** There is one connection, and only while somebody listens; a lost one is made anew. Panama has no hub. */
  readonly broadcaster = new Observable<HubMessage>((listener) => {
    const address = this.#globalVars.features.SignalRCasino;
    if (!address || this.#globalVars.licenseType === LicenseType.Panama) return;
    let connection: HubConnection | undefined;
    const connect = async () => {
      const { HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
      if (listener.closed) return;
      connection = new HubConnectionBuilder()
        .withUrl(siteAddress(address), { timeout: patience })
        .configureLogging(LogLevel.None)
        .build();
      for (const [type, read] of Object.entries(readers)) {
        connection.on(type, (payload: unknown) =>
          listener.next({ type, payload: read(payload) } as HubMessage),
        );
      }
      connection.onclose((reason) => listener.error(reason));
      await connection.start();
    };
    connect().catch((reason: unknown) => listener.error(reason));
    return () => void connection?.stop();
  }).pipe(
    retry({
      delay: (_reason, attempt) => timer(Math.min(500 * 2 ** attempt, longestPause)),
      resetOnSuccess: true,
    }),
    share(),
  );
}
