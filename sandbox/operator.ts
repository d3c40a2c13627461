import type { World } from './world.ts';
import type { Session } from './sessions.ts';

/** A request as the operator's servers see it, whatever carried it here. */
export interface Call {
  method: string;
  path: string;
  query: Record<string, string>;
  /** The fields of a form or JSON body. */
  body: unknown;
  session: Session;
  world: World;
}

/** What an operation answers: a value (sent as JSON; nothing gives an empty body) or a `Reply`. */
export type Operation = (call: Call) => unknown;
/** The operations of one area: "METHOD /path" in any letter case. A final "*" stands for any rest. */
export type Operations = Record<string, Operation>;

export class Reply {
  readonly status: number;
  readonly text: string;
  readonly type: string;

  constructor(text: string, { status = 200, type = 'text/html; charset=utf-8' } = {}) {
    this.status = status;
    this.text = text;
    this.type = type;
  }
}

/** All operations of the operator, found by method and path without regard to letter case. */
export class Operator {
  readonly #exact = new Map<string, Operation>();
  readonly #open: [start: string, operation: Operation][] = [];

  constructor(areas: readonly Operations[]) {
    for (const [name, operation] of areas.flatMap((area) => Object.entries(area))) {
      const key = name.toLowerCase();
      if (this.#exact.has(key)) throw new Error(`two operations for ${name}`);
      if (key.endsWith('*')) this.#open.push([key.slice(0, -1), operation]);
      else this.#exact.set(key, operation);
    }
  }

  find(method: string, path: string): Operation | undefined {
    const key = `${method} ${path}`.toLowerCase();
    return this.#exact.get(key) ?? this.#open.find(([start]) => key.startsWith(start))?.[1];
  }

  /** The answer of one call, ready to send. */
  answer(operation: Operation, call: Call): Reply {
    const value = operation(call);
    if (value instanceof Reply) return value;
    const text = value === undefined ? '' : JSON.stringify(value);
    return new Reply(text, { type: 'application/json; charset=utf-8' });
  }
}

/** The form in which the servers send dates. */
export function serverDate(time: number): string {
  return `/Date(${time})/`;
}
