import type { Incoming } from './requests.ts';
import type { Session } from './sessions.ts';
import type { World } from './world.ts';

/** A request together with whom it comes from and the world it meets. */
export interface Call extends Incoming {
  session: Session;
  world: World;
  /** Where the operator's pages are, for the addresses in its answers. */
  origin: string;
}

/** A call whose operation has been found; `rest` is what a final "*" in its address stood for. */
export interface OperationCall extends Call {
  rest: string;
}

/** What an operation answers: a value (sent as JSON; nothing gives an empty body) or a `Reply`. */
export type Operation = (call: OperationCall) => unknown;
/** The operations of one area: "METHOD /path" in any letter case. A final "*" stands for any rest. */
export type Operations = Record<string, Operation>;

export class Reply {
  /** The connection stays open, and nothing comes. */
  static readonly never = new Reply('');

  readonly status: number;
  readonly text: string;
  readonly type: string;
  /** Browsers may keep it for a day. */
  readonly lasting: boolean;

  constructor(text: string, { status = 200, type = 'text/html; charset=utf-8', lasting = false } = {}) {
    this.status = status;
    this.text = text;
    this.type = type;
    this.lasting = lasting;
  }

  /** The value as JSON; nothing gives an empty body. */
  static json(value: unknown, status?: number): Reply {
    const text = value === undefined ? '' : JSON.stringify(value);
    return new Reply(text, { status, type: 'application/json; charset=utf-8' });
  }
}

/** All operations of the operator. The application mixes letter cases and doubles slashes in its addresses. */
export class Operator {
  readonly #exact = new Map<string, Operation>();
  readonly #open: [start: string, operation: Operation][] = [];
  /** What was answered to requests that have an id. */
  readonly #answers = new WeakMap<Session, Map<string, Reply>>();

  constructor(areas: readonly Operations[]) {
    for (const [name, operation] of areas.flatMap((area) => Object.entries(area))) {
      const key = name.toLowerCase();
      if (this.#exact.has(key)) throw new Error(`two operations for ${name}`);
      if (key.endsWith('*')) this.#open.push([key.slice(0, -1), operation]);
      else this.#exact.set(key, operation);
    }
  }

  /**
   * The answer to a call, or nothing when its address is no operation. Browsers repeat a request when its connection
   * closes: by its id it is known, does nothing again, and gets its first answer.
   */
  answer(call: Call): Reply | undefined {
    const { requestId } = call.query;
    if (!requestId) return this.#answer(call);
    const answers = this.#answers.get(call.session) ?? new Map<string, Reply>();
    this.#answers.set(call.session, answers);
    const answer = answers.get(requestId) ?? this.#answer(call);
    if (answer) answers.set(requestId, answer);
    return answer;
  }

  #answer(call: Call): Reply | undefined {
    const address = `${call.method} ${call.path}`.replace(/\/{2,}/g, '/');
    const key = address.toLowerCase();
    const exact = this.#exact.get(key);
    const open = exact ? undefined : this.#open.find(([start]) => key.startsWith(start));
    const operation = exact ?? open?.[1];
    if (!operation) return undefined;
    const { badDay } = call.world;
    switch (badDay?.troubleOf(call.path)) {
      case 'broken':
        return new Reply('', { status: 500 });
      case 'closed':
        return new Reply('', { status: 410 });
      case 'silent':
        return Reply.never;
    }
    const value = operation({ ...call, rest: open ? address.slice(open[0].length) : '' });
    if (value instanceof Reply) return value;
    return Reply.json(badDay ? badDay.rewrite(call.path, value) : value);
  }
}
