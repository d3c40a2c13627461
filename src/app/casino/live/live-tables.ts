import { Service, signal } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { BaseService } from '../../core/http/base.service';
import { get, background } from '../../core/http/server-request';
import { list, number, withDefault, record, text } from '../../core/read';
import { reactive } from '../../core/reactive';
import type { HubMessage, TableMessage } from './hub-messages';

/** A live table when the lobby opens. */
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
const shown = 11;

const isResult = (value: number) => Number.isInteger(value) && value >= 0 && value <= 36;

/** What happens at a live roulette table. Writing it changes what its tiles show, and nothing else. */
export class LiveTable {
  @reactive accessor players = 0;
  @reactive accessor min: number | undefined;
  @reactive accessor max: number | undefined;
  /** What the ball has fallen on, the latest first. */
  @reactive accessor numbers: readonly number[] = [];
  /** How many results have come in since the first. */
  @reactive accessor rounds = 0;
  #lastTime = -Infinity;

  /** The table tells its last results each time, or the latest alone. */
  takeRound(sent: readonly number[], time: number): void {
    const results = sent.filter(isResult);
    if (!results.length || time <= this.#lastTime) return;
    this.#lastTime = time;
    const isWhole = results.length > 1 && results.length >= this.numbers.length;
    const numbers = (isWhole ? results : [results[0], ...this.numbers]).slice(0, shown);
    // Whoever connects anew is told again what he knows.
    if (isWhole && String(numbers) === String(this.numbers)) return;
    if (this.numbers.length) this.rounds += 1;
    this.numbers = numbers;
  }
}

/** Knows the live tables that are open, by the ids of their games. */
@Service()
export class C_SocketCasino extends BaseService {
  readonly #tables = signal<ReadonlyMap<string, LiveTable>>(new Map());

  /** Nothing for a table that is closed. */
  table(gameId: string): LiveTable | undefined {
    return this.#tables().get(gameId);
  }

  /** Asks which tables are open, and how they stand. */
  load(): void {
    this.send(background(liveStatus)).subscribe({
      next: ({ roulettes }) => this.#open(roulettes),
      error: (error: unknown) => console.log('livegamedata api error', error),
    });
  }

  hear(message: HubMessage): void {
    if (message.type === 'JackpotTicker') return;
    const table = this.#spokenOf(this.#idIn(message.payload));
    if (message.type === 'PlayerCount') table.players = message.payload.PlayerCount;
    else table.takeRound(message.payload.LastNumbers, message.payload.UnixUtcTimeStamp);
  }

  #idIn({ MobileGameId, PcGameId }: TableMessage): string {
    return this.globalVars.isMobile ? MobileGameId : PcGameId;
  }

  /** A table that plays is open, whatever the server has said of it before. */
  #spokenOf(gameId: string): LiveTable {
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
