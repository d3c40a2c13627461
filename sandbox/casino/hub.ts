import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';
import type { WebSocket } from 'ws';
import type { World } from '../world.ts';
import { amountOf, jackpots, provider } from './jackpots.ts';
import { lastNumbers, openTables, playersAt, tableNow } from './live-tables.ts';

/** One message of the hub: its name, and what comes with it. */
export interface News {
  readonly type: string;
  readonly payload: unknown;
}

/** Where the hub is: named by a feature flag. */
export const hubPath = '/casinohub';

/** What ends each record of the protocol. */
const end = '\u001e';
const sign = 6;
const invocation = 1;

function newsOf({ now, licence }: World): News[] {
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
        payload: { ...tableNow(table, time), LastNumbers: lastNumbers(table, time) },
      },
      {
        type: 'PlayerCount',
        payload: { ...tableNow(table, time), PlayerCount: playersAt(table, time) },
      },
    ]),
  ];
}

/** What of a message is new when it comes again. */
const contentOf = ({ type, payload }: News) =>
  JSON.stringify({ type, ...(payload as object), UnixUtcTimeStamp: undefined });

/** Tells the casino's lobbies what happens at its tables and to its jackpots, as the operator's hub does. */
export class CasinoHub {
  readonly #world: () => World;
  readonly #server = new WebSocketServer({ noServer: true });
  /** Clients give up a connection on which anything comes before the answer to their greeting. */
  readonly #greeted = new Set<WebSocket>();

  constructor(world: () => World) {
    this.#world = world;
  }

  accept(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    if (!request.url?.startsWith(hubPath)) return void socket.destroy();
    this.#server.handleUpgrade(request, socket, head, (client) => this.#greet(client));
  }

  /** Tells everybody something at once. */
  push(news: News): void {
    for (const client of this.#greeted) tell(client, news);
  }

  close(): void {
    for (const client of this.#server.clients) client.terminate();
  }

  /** The client says which protocol it speaks; from then on it is told what is new. */
  #greet(client: WebSocket): void {
    client.once('message', () => {
      client.send(`{}${end}`);
      this.#greeted.add(client);
      const told = new Set<string>();
      const tellNews = () => {
        const news = newsOf(this.#world());
        const fresh = news.filter((one) => !told.has(contentOf(one)));
        told.clear();
        for (const one of news) told.add(contentOf(one));
        for (const one of fresh) tell(client, one);
      };
      tellNews();
      const clock = setInterval(tellNews, 500);
      const life = setInterval(() => client.send(JSON.stringify({ type: sign }) + end), 10_000);
      client.on('close', () => {
        this.#greeted.delete(client);
        [clock, life].forEach(clearInterval);
      });
    });
  }
}

function tell(client: WebSocket, { type, payload }: News): void {
  client.send(JSON.stringify({ type: invocation, target: type, arguments: [payload] }) + end);
}
