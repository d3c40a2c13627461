import { Service, signal } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { BaseService } from '../../core/http/base.service';
import { get, background } from '../../core/http/server-request';
import { list, number, withDefault, record, text } from '../../core/read';
import { reactive } from '../../core/reactive';
import type { HubMessage, TableMessage } from './hub-messages';

/** The state of a live table when the lobby opens. */
interface LiveRoulette {
  tolvanGameId: string;
  playersInTable: number;
  minLimit?: number;
  maxLimit?: number;
}

interface LiveCasinoStatus {
  roulettes: LiveRoulette[];
}

const readStatus = record<LiveCasinoStatus>({
  roulettes: list(
    record({
      tolvanGameId: withDefault(text, ''),
      playersInTable: withDefault(number, 0),
      minLimit: number,
      maxLimit: number,
    }),
  ),
});

export const liveStatus = ({ isMobile: mobile }: GlobalVars) =>
  get('domain', '/LiveGameData/games/initialstatus', { mobile }, readStatus);

/** How many results fit on the widest tile. */
const maxResults = 11;

const isResult = (value: number) => Number.isInteger(value) && value >= 0 && value <= 36;

/**
 * The state of a live roulette table. The fields are reactive, so that an update renders only the tiles of the table.
 */
export class LiveTable {
  @reactive accessor players = 0;
  @reactive accessor min: number | undefined;
  @reactive accessor max: number | undefined;
  /** The last results, the latest first. */
  @reactive accessor numbers: readonly number[] = [];
  /** The number of results since the first message. */
  @reactive accessor rounds = 0;
  #lastTime = -Infinity;

  /** Adds the results of a message, which contains either all of the last results or only the latest. */
  addRound(sent: readonly number[], time: number): void {
    const results = sent.filter(isResult);
    if (!results.length || time <= this.#lastTime) return;
    this.#lastTime = time;
    const isComplete = results.length > 1 && results.length >= this.numbers.length;
    const numbers = (isComplete ? results : [results[0], ...this.numbers]).slice(0, maxResults);
    // After a reconnect the hub repeats results that are known already.
    if (isComplete && String(numbers) === String(this.numbers)) return;
    if (this.numbers.length) this.rounds += 1;
    this.numbers = numbers;
  }
}

/** The open live tables, by the ids of their games. */
@Service()
export class C_SocketCasino extends BaseService {
  readonly #tables = signal<ReadonlyMap<string, LiveTable>>(new Map());

  /** Returns undefined for a closed table. */
  table(gameId: string): LiveTable | undefined {
    return this.#tables().get(gameId);
  }

  /** Loads which tables are open, with their players and limits. */
  load(): void {
    this.send(background(liveStatus)).subscribe({
      next: ({ roulettes }) => this.#open(roulettes),
      error: (error: unknown) => console.log('livegamedata api error', error),
    });
  }

  onMessage(message: HubMessage): void {
    if (message.type === 'JackpotTicker') return;
    const table = this.#findOrAdd(this.#idIn(message.payload));
    if (message.type === 'PlayerCount') table.players = message.payload.PlayerCount;
    else table.addRound(message.payload.LastNumbers, message.payload.UnixUtcTimeStamp);
  }

  #idIn({ MobileGameId, PcGameId }: TableMessage): string {
    return this.globalVars.isMobile ? MobileGameId : PcGameId;
  }

  /** A message about an unknown table means that the table has opened since the last load. */
  #findOrAdd(gameId: string): LiveTable {
    const known = this.#tables().get(gameId);
    if (known) return known;
    const table = new LiveTable();
    this.#tables.update((tables) => new Map([...tables, [gameId, table]]));
    return table;
  }

  #open(roulettes: readonly LiveRoulette[]): void {
    const known = this.#tables();
    this.#tables.set(
      new Map(
        roulettes.map(({ tolvanGameId, playersInTable: players, minLimit: min, maxLimit: max }) => {
          const table = known.get(tolvanGameId) ?? new LiveTable();
          return [tolvanGameId, Object.assign(table, { players, min, max })];
        }),
      ),
    );
  }
}
