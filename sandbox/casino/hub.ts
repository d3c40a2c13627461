import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { WebSocket } from 'ws';
import type { World } from '../world.ts';
import { amountOf, jackpots, provider } from './jackpots.ts';
import { lastNumbers, openTables, playersAt, messageFields } from './live-tables.ts';

/** A message that the hub sends to its clients. */
export interface HubMessage {
  readonly type: string;
  readonly payload: unknown;
}

/** The path of the hub, which the application takes from a feature flag. */
export const hubPath = '/casinohub';

/** Ends each record of the SignalR protocol. */
const recordSeparator = '\u001e';
const pingType = 6;
const invocationType = 1;

function currentMessages({ now, licence }: World): HubMessage[] {
  const time = now();
  return [
    ...jackpots.map((jackpot) => ({
      type: 'JackpotTicker',
      payload: {
        JackpotId: jackpot.id,
        JackpotProvider: provider,
        CurrentAmount: amountOf(jackpot, licence.unit, time),
      },
    })),
    ...openTables.flatMap((table) => [
      {
        type: 'RouletteRound',
        payload: { ...messageFields(table, time), LastNumbers: lastNumbers(table, time) },
      },
      {
        type: 'PlayerCount',
        payload: { ...messageFields(table, time), PlayerCount: playersAt(table, time) },
      },
    ]),
  ];
}

/** The content of a message without its time stamp, to detect changes. */
const contentOf = ({ type, payload }: HubMessage) =>
  JSON.stringify({ type, ...(payload as object), UnixUtcTimeStamp: undefined });

/** Sends the changes of jackpots and live tables to the casino lobbies, through a SignalR hub. */
export class CasinoHub {
  readonly #world: () => World;
  readonly #server = new WebSocketServer({ noServer: true });
  /** Clients that have completed the handshake. A client closes the connection if another message arrives earlier. */
  readonly #ready = new Set<WebSocket>();

  constructor(world: () => World) {
    this.#world = world;
  }

  accept(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    if (!request.url?.startsWith(hubPath)) return void socket.destroy();
    this.#server.handleUpgrade(request, socket, head, (client) => this.#handshake(client));
  }

  /** Sends a message to all clients. */
  push(message: HubMessage): void {
    for (const client of this.#ready) send(client, message);
  }

  close(): void {
    for (const client of this.#server.clients) client.terminate();
  }

  /** Replies to the client's handshake, then sends every change. */
  #handshake(client: WebSocket): void {
    client.once('message', () => {
      client.send(`{}${recordSeparator}`);
      this.#ready.add(client);
      const sent = new Set<string>();
      const sendChanges = () => {
        const messages = currentMessages(this.#world());
        const changed = messages.filter((message) => !sent.has(contentOf(message)));
        sent.clear();
        for (const message of messages) sent.add(contentOf(message));
        for (const message of changed) send(client, message);
      };
      sendChanges();
      const changeTimer = setInterval(sendChanges, 500);
      const pingTimer = setInterval(
        () => client.send(JSON.stringify({ type: pingType }) + recordSeparator),
        10_000,
      );
      client.on('close', () => {
        this.#ready.delete(client);
        [changeTimer, pingTimer].forEach(clearInterval);
      });
    });
  }
}

function send(client: WebSocket, { type, payload }: HubMessage): void {
  client.send(JSON.stringify({ type: invocationType, target: type, arguments: [payload] }) + recordSeparator);
}
