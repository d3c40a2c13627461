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
/** Takes the place of the failure mapper; the reply it hands back, if any, goes on in place of the failed one. */
export type OnError = (failure: Failure, reply: Observable<unknown>) => ObservableInput<unknown> | void;

interface RequestOptions {
  body?: unknown;
  headers?: Record<string, string>;
  silent?: boolean;
  onError?: OnError;
  /** How long the answer may take, in milliseconds. */
  timeoutMs?: number;
}

/** What a failure callback gets: neither the status nor the body of the reply. */
export class RequestFailed extends Error {
  override name = 'RequestFailed';

  /** `hasEnded`: the session is over, or the server's working hours. */
  constructor(readonly hasEnded = false) {
    super();
  }
}

/** What has become of a question to the server. */
export type Outcome<Reply> =
  | { readonly state: 'answered'; readonly reply: Reply }
  /** The session is over, or the server's working hours: the customer is being told. */
  | { readonly state: 'ended'; readonly reply?: undefined }
  /** No answer, or an empty one: nobody knows what the server has done. The customer has not been told. */
  | { readonly state: 'lost'; readonly reply?: undefined };

/**
 * After so long without an answer, in milliseconds, a question counts as lost, as if the connection had broken.
 * Customers who wait may have a slow one.
 */
const timeouts = { foreground: 30_000, background: 15_000 };
const lost = () => throwError(() => new HttpErrorResponse({ status: 0 }));

const failureTopics: Record<number, Topic | undefined> = {
  401: 'user:logout:soft',
  403: 'user:logout:soft',
  410: 'user:serverfailmaintenace',
};

/** The end of the session, or of the server's working hours. */
export const isEnding = ({ status }: Failure): boolean => status !== undefined && status in failureTopics;

/** The ways in which services talk to the operator's servers. */
export abstract class BaseService {
  protected readonly http = inject(HttpClient);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly events = inject(Events);

  /** Sends one operation. `instead` takes the place of the failure topics. */
  send<Reply>(operation: Operation<Reply>, instead?: OnError): Observable<Reply> {
    const request = requestOf(operation, this.globalVars);
    const onError = instead ?? (request.background ? this.handleBackgroundFailure : undefined);
    const address = this.addressOf(request);
    const { silent, body, contentType, read, mayBeText } = request;
    const headers = contentType ? { 'Content-Type': contentType } : undefined;
    const isReadOnly = request.method === 'GET' || request.readOnly;
    const hasTimeout = isReadOnly && !request.withoutTimeout;
    const timeoutMs = hasTimeout ? timeouts[request.background ? 'background' : 'foreground'] : undefined;
    const options = { headers, body, silent, onError, timeoutMs };
    const extract = mayBeText
      ? (text: string) => attempt(() => this.extractData<Reply>(text)) ?? (text as Reply)
      : this.extractData<Reply>;
    return this.#request(request.method, address, extract, options).pipe(
      tap((sent) => {
        if (!request.isSessionCheck && flag(Object(sent)['sessionOut'])) this.#endSession(request);
      }),
      map(read ?? identity<Reply>),
    );
  }

  /** Without a session the server says no to everything: that is no answer to what was asked, however it is read. */
  #endSession({ background }: ServerRequest<unknown>): never {
    // Visitors have none that could end; who asks for what needs one hears so.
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

  /** Requests of streams and pictures, whose refusal does not end the customer's session. */
  imgGet<Reply>(url: string, silent = false): Observable<Reply> {
    return this.#request('GET', url, this.extractData<Reply>, { silent, onError: this.handleErrorImg });
  }

  watchbetGet(url: string, silent = false): Observable<unknown> {
    return this.#request('GET', url, xml2json, { silent, onError: this.handleErrorImg });
  }

  /** An empty body is nothing; an empty value is an empty record. */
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

  /** For what tells the customer itself that it has failed. */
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
    let isAwaited = !silent;
    return defer(() => {
      const showsLoading = isAwaited;
      // The customer waits for a list once, not for each of its refreshes.
      isAwaited = false;
      if (showsLoading) this.events.publish('loading:start');
      return this.http.request(method, url, { body, headers, responseType: 'text' }).pipe(
        timeoutMs ? timeout({ first: timeoutMs, with: lost }) : identity,
        map(extract),
        catchError((failure: Failure, reply) => {
          const instead = onError(failure, reply) as ObservableInput<Reply> | undefined;
          return instead ?? throwError(() => new RequestFailed(isEnding(failure)));
        }),
        finalize(() => {
          if (showsLoading) this.events.publish('loading:finish');
        }),
      );
    });
  }
}
