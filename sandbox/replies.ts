import { Reply } from './operator.ts';

/** A scripted reply for the next requests that match. */
export interface ScriptedReply {
  /** The end of the request's path, in any letter case. */
  path: string;
  method?: string;
  times?: number;
  status?: number;
  json?: unknown;
  text?: string;
  headers?: Record<string, string>;
  /** Milliseconds to wait before the reply. */
  delay?: number;
  /** Sends the reply only after `POST /sandbox/release`. */
  held?: boolean;
  /** Sends an invalid HTTP response. */
  lost?: boolean;
  /** Closes the connection without a response: browsers then repeat the request by themselves. */
  closed?: boolean;
  /** Runs the ordinary operation, too, and replaces only its reply. */
  keepEffect?: boolean;
  /** Runs the operation this many milliseconds after the reply, like a server that continues after a lost connection. */
  effectAfter?: number;
}

interface TakenReply extends ScriptedReply {
  /** Resolves when a held reply may be sent. */
  readonly released?: Promise<void>;
}

export class ScriptedReplies {
  #replies: { reply: TakenReply; left: number }[] = [];
  #release = Promise.withResolvers<void>();

  add(reply: ScriptedReply): void {
    const released = reply.held ? this.#release.promise : undefined;
    this.#replies.push({ reply: { ...reply, released }, left: reply.times ?? 1 });
  }

  /** Releases all replies that have been scripted as held until now, also those that have not been requested yet. */
  release(): void {
    this.#release.resolve();
    this.#release = Promise.withResolvers();
  }

  /** Finds the reply for a request and counts it as used. */
  take(method: string, path: string): TakenReply | undefined {
    const found = this.#replies.find(
      ({ reply }) =>
        path.toLowerCase().endsWith(reply.path.toLowerCase()) &&
        (reply.method ?? method).toUpperCase() === method.toUpperCase(),
    );
    if (!found) return undefined;
    found.left -= 1;
    if (found.left <= 0) this.#replies = this.#replies.filter((other) => other !== found);
    return found.reply;
  }
}

/** The reply to send in place of the ordinary one; undefined when a script only delays that one or adds headers. */
export function replacement({ status, text, json }: ScriptedReply): Reply | undefined {
  if (text !== undefined) return new Reply(text, { status });
  return json === undefined && status === undefined ? undefined : Reply.json(json, status);
}
