import { Reply } from './operator.ts';

/** An answer that a test or a visitor has scripted for the next matching requests. */
export interface ScriptedReply {
  /** The end of the address path, in any letter case. */
  path: string;
  method?: string;
  times?: number;
  status?: number;
  json?: unknown;
  text?: string;
  headers?: Record<string, string>;
  /** Milliseconds to wait before the answer. */
  delay?: number;
  /** The answer waits for `POST /sandbox/release`. */
  held?: boolean;
  /** What comes is no answer. */
  lost?: boolean;
  /** The connection closes instead of an answer: browsers then send the request again by themselves. */
  closed?: boolean;
  /** The ordinary operation runs all the same; only its answer is replaced. */
  keepEffect?: boolean;
}

interface TakenReply extends ScriptedReply {
  /** Ends when a held answer may be sent. */
  readonly released?: Promise<void>;
}

export class ScriptedReplies {
  #waiting: { reply: TakenReply; left: number }[] = [];
  #hold = Promise.withResolvers<void>();

  add(reply: ScriptedReply): void {
    const released = reply.held ? this.#hold.promise : undefined;
    this.#waiting.push({ reply: { ...reply, released }, left: reply.times ?? 1 });
  }

  /** Lets all answers go that were scripted as held until now, also those that nobody has asked for yet. */
  release(): void {
    this.#hold.resolve();
    this.#hold = Promise.withResolvers();
  }

  /** The reply for a request, counted as given. */
  take(method: string, path: string): TakenReply | undefined {
    const found = this.#waiting.find(
      ({ reply }) =>
        path.toLowerCase().endsWith(reply.path.toLowerCase()) &&
        (reply.method ?? method).toUpperCase() === method.toUpperCase(),
    );
    if (!found) return undefined;
    found.left -= 1;
    if (found.left <= 0) this.#waiting = this.#waiting.filter((other) => other !== found);
    return found.reply;
  }
}

/** What is sent in place of the ordinary answer; nothing when the script only delays it or adds headers. */
export function replacement({ status, text, json }: ScriptedReply): Reply | undefined {
  if (text !== undefined) return new Reply(text, { status });
  return json === undefined && status === undefined ? undefined : Reply.json(json, status);
}
