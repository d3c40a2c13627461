import { HttpParams } from '@angular/common/http';
import type { GlobalVars } from '../global-vars';
import type { Reader } from '../read';
import type { ServerBase } from './server-bases';

/** Parameters without encoding: `encodeValues` encodes them. Null and undefined are not sent. */
export type Values = Record<string, unknown>;

/** One request of an operation, and how to read its reply. */
export interface ServerRequest<Reply> {
  readonly method: 'GET' | 'POST' | 'PUT';
  readonly base: ServerBase;
  readonly path: string;
  readonly query?: Values;
  readonly body?: unknown;
  readonly contentType?: string;
  /** Runs without the loading indicator. */
  readonly silent?: boolean;
  /** The customer doesn't wait for the reply: failures are only reported when the session has ended (401, 403). */
  readonly background?: boolean;
  /** A POST that is safe to abandon, such as a login: it has a timeout like a GET. */
  readonly readOnly?: boolean;
  /** For a GET that changes data: waits for the reply without a timeout. */
  readonly withoutTimeout?: boolean;
  /** Checks who is logged in: `sessionOut` is a normal reply here, and does not end the session. */
  readonly isSessionCheck?: boolean;
  /** Whether a reply that is not JSON is returned as a string. */
  readonly mayBeText?: boolean;
  /** Converts the reply to its type. Without a reader, the reply is returned unchecked. */
  readonly read?: Reader<Reply>;
}

/** A request, or a function that creates it from the shared state. */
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

/** Sends the body unchanged; `HttpClient` converts objects to JSON. */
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

/** For a POST that is safe to abandon, such as a login: it gets a timeout like a GET. */
export function readOnly<Reply>(request: ServerRequest<Reply>): ServerRequest<Reply> {
  return { ...request, readOnly: true };
}

export function silently<Reply>(request: ServerRequest<Reply>): ServerRequest<Reply> {
  return { ...request, silent: true };
}

/** For requests that the customer has not triggered: without the loading indicator, and without an alert on failure. */
export function background<Reply>(operation: Operation<Reply>): Operation<Reply> {
  return (state) => ({ ...requestOf(operation, state), silent: true, background: true });
}

/** For requests that change data. They have no timeout, because their result would be unknown after it. */
export function withoutTimeout<Reply>(operation: Operation<Reply>): Operation<Reply> {
  return (state) => ({ ...requestOf(operation, state), withoutTimeout: true });
}

/**
 * For requests that move money: without a timeout, and with a unique `requestId`. Browsers resend a request by
 * themselves if the connection closes before the reply; the id lets the server recognise the duplicate.
 */
export function payment<Reply>(operation: Operation<Reply>): Operation<Reply> {
  return (state) => {
    const request = requestOf(withoutTimeout(operation), state);
    return { ...request, query: { ...request.query, requestId: uniqueId() } };
  };
}

/** Replaces `crypto.randomUUID`, which only exists on https and localhost. */
export function uniqueId(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

export function requestOf<Reply>(operation: Operation<Reply>, state: GlobalVars): ServerRequest<Reply> {
  return typeof operation === 'function' ? operation(state) : operation;
}

/** Encodes a query string or a form body. */
export function encodeValues(values: Values): string {
  const present = Object.entries(values).filter(([, value]) => value !== undefined && value !== null);
  return new HttpParams({
    fromObject: Object.fromEntries(present.map(([name, value]) => [name, String(value)])),
  }).toString();
}
