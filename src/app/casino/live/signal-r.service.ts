import { inject, Service } from '@angular/core';
import type { HubConnection } from '@microsoft/signalr';
import { Observable, retry, share, timer } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { siteAddress } from '../../core/site-addresses';
import { HubMessage, readers } from './hub-messages';

/** The longest delay before the next attempt to connect, in milliseconds. */
const maxDelayMs = 30_000;
/** The timeout of the connection, in milliseconds. */
const timeoutMs = 10_000;

/** Receives the messages that the casino's server pushes. */
@Service()
export class SignalRService {
  readonly #globalVars = inject(GlobalVars);

  /**
   * Shares one connection between all subscribers, closes it after the last one, and reconnects when it is lost. Panama
   * has no hub.
   */
  readonly broadcaster = new Observable<HubMessage>((subscriber) => {
    const address = this.#globalVars.features.SignalRCasino;
    if (!address || this.#globalVars.licenseType === LicenseType.Panama) return;
    let connection: HubConnection | undefined;
    const connect = async () => {
      const { HubConnectionBuilder, LogLevel } = await import('@microsoft/signalr');
      if (subscriber.closed) return;
      connection = new HubConnectionBuilder()
        .withUrl(siteAddress(address), { timeout: timeoutMs })
        .configureLogging(LogLevel.None)
        .build();
      for (const [type, read] of Object.entries(readers)) {
        connection.on(type, (payload: unknown) =>
          subscriber.next({ type, payload: read(payload) } as HubMessage),
        );
      }
      connection.onclose((reason) => subscriber.error(reason));
      await connection.start();
    };
    connect().catch((reason: unknown) => subscriber.error(reason));
    return () => void connection?.stop();
  }).pipe(
    retry({
      delay: (_reason, attempt) => timer(Math.min(500 * 2 ** attempt, maxDelayMs)),
      resetOnSuccess: true,
    }),
    share(),
  );
}
