import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import {
  catchError,
  defer,
  finalize,
  identity,
  map,
  Observable,
  ObservableInput,
  tap,
  throwError,
  timeout,
} from 'rxjs';
import { attempt } from '../attempt';
import { Events, Topic } from '../events';
import { GlobalVars } from '../global-vars';
import { flag } from '../read';
import { serverAddress } from './server-bases';
import { encodeValues, Operation, requestOf, ServerRequest } from './server-request';
import { xml2json } from './xml2json';

export type Failure = Partial<HttpErrorResponse>;
/** Handles a failed request. If it returns an observable, that replaces the failed reply. */
export type OnError = (failure: Failure, reply: Observable<unknown>) => ObservableInput<unknown> | void;

interface RequestOptions {
  body?: unknown;
  headers?: Record<string, string>;
  silent?: boolean;
  onError?: OnError;
  timeoutMs?: number;
}

/** The error that callers get. It contains neither the status nor the body of the reply. */
export class RequestFailed extends Error {
  override name = 'RequestFailed';

  /** `hasEnded`: the session has ended, or the server is down for maintenance. The customer has been informed. */
  constructor(readonly hasEnded = false) {
    super();
  }
}

/** The result of a request. */
export type Outcome<Reply> =
  | { readonly state: 'answered'; readonly reply: Reply }
  /** The session has ended, or the server is down for maintenance. The customer has been informed. */
  | { readonly state: 'ended'; readonly reply?: undefined }
  /** There was no reply or an empty one: the server may have executed the request. The customer has not been informed. */
  | { readonly state: 'lost'; readonly reply?: undefined };

/**
 * The timeouts of read requests, in milliseconds. The one for requests that the customer waits for is longer, because
 * the connection may be slow.
 */
const timeoutsMs = { foreground: 30_000, background: 15_000 };
const timeoutError = () => throwError(() => new HttpErrorResponse({ status: 0 }));

const failureTopics: Record<number, Topic | undefined> = {
  401: 'user:logout:soft',
  403: 'user:logout:soft',
  410: 'user:serverfailmaintenace',
};

/** Whether the status means that the session has ended or the server is down for maintenance. */
export const isEnding = ({ status }: Failure): boolean => status !== undefined && status in failureTopics;

/** The base of all services that send requests to the operator's servers. */
export abstract class BaseService {
  protected readonly http = inject(HttpClient);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly events = inject(Events);

  /** Sends one operation. `onFailure` replaces the default handling, which publishes the failure. */
  send<Reply>(operation: Operation<Reply>, onFailure?: OnError): Observable<Reply> {
    const request = requestOf(operation, this.globalVars);
    const onError = onFailure ?? (request.background ? this.handleBackgroundFailure : undefined);
    const address = this.addressOf(request);
    const { silent, body, contentType, read, mayBeText } = request;
    const headers = contentType ? { 'Content-Type': contentType } : undefined;
    const isReadOnly = request.method === 'GET' || request.readOnly;
    const hasTimeout = isReadOnly && !request.withoutTimeout;
    const timeoutMs = hasTimeout ? timeoutsMs[request.background ? 'background' : 'foreground'] : undefined;
    const options = { headers, body, silent, onError, timeoutMs };
    const extract = mayBeText
      ? (text: string) => attempt(() => this.extractData<Reply>(text)) ?? (text as Reply)
      : this.extractData<Reply>;
    return this.#request(request.method, address, extract, options).pipe(
      tap((reply) => {
        if (!request.isSessionCheck && flag(Object(reply)['sessionOut'])) this.#endSession(request);
      }),
      map(read ?? identity<Reply>),
    );
  }

  /** Turns a reply with `sessionOut` into an error, because the other fields of such a reply are not valid. */
  #endSession({ background }: ServerRequest<unknown>): never {
    // Visitors have no session that could end, so they only get this message after a request of their own.
    if (!background || this.globalVars.user.logged) this.events.publish('user:sessionTimeout');
    throw new RequestFailed(true);
  }

  protected addressOf({ base, path, query = {} }: ServerRequest<unknown>): string {
    const values = encodeValues(query);
    return serverAddress(base) + path + (values && `?${values}`);
  }

  myGet<Reply>(url: string, silent = false, onError?: OnError): Observable<Reply> {
    return this.#request('GET', url, this.extractData<Reply>, { silent, onError });
  }

  myPost<Reply>(
    url: string,
    body?: unknown,
    options: Pick<RequestOptions, 'headers'> = {},
    silent = false,
    onError?: OnError,
  ): Observable<Reply> {
    return this.#request('POST', url, this.extractData<Reply>, { ...options, body, silent, onError });
  }

  myPut<Reply>(
    url: string,
    body?: unknown,
    options: Pick<RequestOptions, 'headers'> = {},
    silent = false,
    onError?: OnError,
  ): Observable<Reply> {
    return this.#request('PUT', url, this.extractData<Reply>, { ...options, body, silent, onError });
  }

  myDelete<Reply>(url: string, silent = false, onError?: OnError): Observable<Reply> {
    return this.#request('DELETE', url, this.extractData<Reply>, { silent, onError });
  }

  /** For streams and pictures, where the status 403 does not mean that the session has ended. */
  imgGet<Reply>(url: string, silent = false): Observable<Reply> {
    return this.#request('GET', url, this.extractData<Reply>, { silent, onError: this.handleErrorImg });
  }

  watchbetGet(url: string, silent = false): Observable<unknown> {
    return this.#request('GET', url, xml2json, { silent, onError: this.handleErrorImg });
  }

  /** Returns null for an empty body, and an empty object for "null", "false", "0" and an empty string. */
  readonly extractData = <Reply>(text: string | null): Reply => {
    if (!text) return null as Reply;
    return (JSON.parse(text) || {}) as Reply;
  };

  readonly handleError: OnError = ({ status }) => {
    this.events.publish('loading:finish');
    if (status === 200) return;
    if (status === 404) console.log('NOT Found');
    else this.events.publish((status && failureTopics[status]) || 'user:serverfail');
  };

  readonly handleBackgroundFailure: OnError = ({ status }) => {
    if (status === 401 || status === 403) this.events.publish('user:logout:soft');
  };

  /** For callers that show failures themselves: only the end of the session and maintenance are published. */
  readonly handleEnd: OnError = (failure, reply) =>
    isEnding(failure) ? this.handleError(failure, reply) : undefined;

  readonly handleErrorImg: OnError = ({ status }) => {
    this.events.publish('loading:finish');
    if (status !== 200) this.events.publish(status === 403 ? 'imgStreamingFail' : 'user:serverfail');
  };

  #request<Reply>(
    method: string,
    url: string,
    extract: (text: string) => Reply,
    { body, headers, silent, onError = this.handleError, timeoutMs }: RequestOptions,
  ): Observable<Reply> {
    let isFirst = true;
    return defer(() => {
      // Retries and polling subscribe again. Only the first request shows the loading indicator.
      const showsLoading = isFirst && !silent;
      isFirst = false;
      if (showsLoading) this.events.publish('loading:start');
      return this.http.request(method, url, { body, headers, responseType: 'text' }).pipe(
        timeoutMs ? timeout({ first: timeoutMs, with: timeoutError }) : identity,
        map(extract),
        catchError((failure: Failure, reply) => {
          const replacement = onError(failure, reply) as ObservableInput<Reply> | undefined;
          return replacement ?? throwError(() => new RequestFailed(isEnding(failure)));
        }),
        finalize(() => {
          if (showsLoading) this.events.publish('loading:finish');
        }),
      );
    });
  }
}
