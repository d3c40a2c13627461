import { HttpParams } from '@angular/common/http';
import type { GlobalVars } from '../global-vars';
import type { Reader } from '../read';
import type { ServerBase } from './server-bases';

/** Named values as the caller has them. They are encoded here, once; absent ones are not sent. */
export type Values = Record<string, unknown>;

/** What one operation sends, and what comes back. */
export interface ServerRequest<Reply> {
  readonly method: 'GET' | 'POST' | 'PUT';
  readonly base: ServerBase;
  readonly path: string;
  readonly query?: Values;
  readonly body?: unknown;
  readonly contentType?: string;
  /** Runs without the loading indicator. */
  readonly silent?: boolean;
  /** Nobody waits for it: of its failures only the end of the session is told. */
  readonly background?: boolean;
  /** It changes nothing that matters, though the server wants it as a POST. */
  readonly readOnly?: boolean;
  /** An answer counts however late it comes. */
  readonly withoutTimeout?: boolean;
  /** Asks who is logged in: that nobody is, is an answer, and not the end of a session. */
  readonly isSessionCheck?: boolean;
  /** An answer that is no JSON counts as a text. */
  readonly mayBeText?: boolean;
  /** Turns the answer into what the application expects of it; without one it is taken as it comes. */
  readonly read?: Reader<Reply>;
}

/** A request, or what makes one of the shared state. */
export type Operation<Reply> = ServerRequest<Reply> | ((state: GlobalVars) => ServerRequest<Reply>);

type Options<Reply> = Pick<ServerRequest<Reply>, 'query' | 'silent' | 'read'>;

export function get<Reply>(
  base: ServerBase,
  path: string,
  query?: Values,
  read?: Reader<Reply>,
): ServerRequest<Reply> {
  return { method: 'GET', base, path, query, read };
}

/** Sends the body as it is: an object travels as JSON. */
export function post<Reply>(
  base: ServerBase,
  path: string,
  body?: unknown,
  options?: Options<Reply>,
): ServerRequest<Reply> {
  return { method: 'POST', base, path, body, ...options };
}

export function putJson<Reply>(base: ServerBase, path: string, value: unknown): ServerRequest<Reply> {
  return { ...postJson(base, path, value), method: 'PUT' };
}

export function postForm<Reply>(base: ServerBase, path: string, values: Values): ServerRequest<Reply> {
  const contentType = 'application/x-www-form-urlencoded; charset=UTF-8';
  return { method: 'POST', base, path, body: encodeValues(values), contentType };
}

export function postJson<Reply>(base: ServerBase, path: string, value: unknown): ServerRequest<Reply> {
  return { method: 'POST', base, path, body: JSON.stringify(value), contentType: 'application/json;' };
}

/** For a POST that only asks: like any question it isn't waited for for ever. */
export function readOnly<Reply>(request: ServerRequest<Reply>): ServerRequest<Reply> {
  return { ...request, readOnly: true };
}

export function silently<Reply>(request: ServerRequest<Reply>): ServerRequest<Reply> {
  return { ...request, silent: true };
}

/** For what the customer did not ask for: it fails without an alert, and without the loading indicator. */
export function background<Reply>(operation: Operation<Reply>): Operation<Reply> {
  return (state) => ({ ...requestOf(operation, state), silent: true, background: true });
}

/** It is never given up, since nobody would know what has become of it. The customer sees that it is under way. */
export function withoutTimeout<Reply>(operation: Operation<Reply>): Operation<Reply> {
  return (state) => ({ ...requestOf(operation, state), withoutTimeout: true });
}

/**
 * For what moves money: unhurried, and with a value of its own. Browsers send a request again by themselves when the
 * connection closes before the answer has come; by this value the server knows the repeat.
 */
export function payment<Reply>(operation: Operation<Reply>): Operation<Reply> {
  return (state) => {
    const request = requestOf(withoutTimeout(operation), state);
    return { ...request, query: { ...request.query, requestId: uniqueId() } };
  };
}

/** `crypto.randomUUID` is missing where the page comes neither from https nor from this machine. */
export function uniqueId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

export function requestOf<Reply>(operation: Operation<Reply>, state: GlobalVars): ServerRequest<Reply> {
  return typeof operation === 'function' ? operation(state) : operation;
}

/** The text of a query or of a form body. */
export function encodeValues(values: Values): string {
  const present = Object.entries(values).filter(([, value]) => value !== undefined && value !== null);
  return new HttpParams({
    fromObject: Object.fromEntries(present.map(([name, value]) => [name, String(value)])),
  }).toString();
}
