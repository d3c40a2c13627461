import type { ParsedRequest } from './requests.ts';
import type { Session } from './sessions.ts';
import type { World } from './world.ts';

/** A request with its session and the world in which it is answered. */
export interface Call extends ParsedRequest {
  session: Session;
  world: World;
  /** The origin of the operator's pages, for addresses in replies. */
  origin: string;
}

/** A call whose operation has been found. `rest` is the part of the path that matched a final "*". */
export interface OperationCall extends Call {
  rest: string;
}

/** Returns the reply: a `Reply`, or a value that is sent as JSON. `undefined` sends an empty body. */
export type Operation = (call: OperationCall) => unknown;
/** The operations of one area, by "METHOD /path" in any letter case. A final "*" matches any rest of the path. */
export type Operations = Record<string, Operation>;

export class Reply {
  /** Sends nothing and leaves the connection open. */
  static readonly noResponse = new Reply('');

  readonly status: number;
  readonly text: string;
  readonly type: string;
  /** Whether browsers may cache the reply for a day. */
  readonly cacheable: boolean;

  constructor(text: string, { status = 200, type = 'text/html; charset=utf-8', cacheable = false } = {}) {
    this.status = status;
    this.text = text;
    this.type = type;
    this.cacheable = cacheable;
  }

  /** The value as JSON; `undefined` gives an empty body. */
  static json(value: unknown, status?: number): Reply {
    const text = value === undefined ? '' : JSON.stringify(value);
    return new Reply(text, { status, type: 'application/json; charset=utf-8' });
  }
}

/** Finds and runs the operation of a request. The application mixes letter cases and doubles slashes in its paths. */
export class Operator {
  readonly #exact = new Map<string, Operation>();
  readonly #wildcards: [start: string, operation: Operation][] = [];
  /** Replies to requests with an id, so that a repeated request has no second effect. */
  readonly #repliesById = new WeakMap<Session, Map<string, Reply>>();

  constructor(areas: readonly Operations[]) {
    for (const [name, operation] of areas.flatMap((area) => Object.entries(area))) {
      const key = name.toLowerCase();
      if (this.#exact.has(key)) throw new Error(`two operations for ${name}`);
      if (key.endsWith('*')) this.#wildcards.push([key.slice(0, -1), operation]);
      else this.#exact.set(key, operation);
    }
  }

  /**
   * Answers a call; undefined when no operation has its path. Browsers repeat a request when its connection closes: a
   * request with a known id is not run again, but gets its first reply.
   */
  answer(call: Call): Reply | undefined {
    const { requestId } = call.query;
    if (!requestId) return this.#answer(call);
    const answers = this.#repliesById.get(call.session) ?? new Map<string, Reply>();
    this.#repliesById.set(call.session, answers);
    const answer = answers.get(requestId) ?? this.#answer(call);
    if (answer) answers.set(requestId, answer);
    return answer;
  }

  #answer(call: Call): Reply | undefined {
    const address = `${call.method} ${call.path}`.replace(/\/{2,}/g, '/');
    const key = address.toLowerCase();
    const exact = this.#exact.get(key);
    const wildcard = exact ? undefined : this.#wildcards.find(([start]) => key.startsWith(start));
    const operation = exact ?? wildcard?.[1];
    if (!operation) return undefined;
    const { faultyReplies } = call.world;
    switch (faultyReplies?.serviceState(call.path)) {
      case 'error':
        return new Reply('', { status: 500 });
      case 'gone':
        return new Reply('', { status: 410 });
      case 'silent':
        return Reply.noResponse;
    }
    const value = operation({ ...call, rest: wildcard ? address.slice(wildcard[0].length) : '' });
    if (value instanceof Reply) return value;
    return Reply.json(faultyReplies ? faultyReplies.rewrite(call.path, value) : value);
  }
}
