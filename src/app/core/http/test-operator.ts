/*
 * Runs tests of Angular services against a simulated operator instead of HTTP. `testOperator` sets
 * the global boot configuration and then replaces `HttpBackend`, the last stage of `HttpClient`,
 * so that requests become calls of `visitor.send` or reads of local files. It has to run before a
 * test injects its first service, because `TestBed` can't be configured after that.
 */
import {
  HttpBackend,
  HttpErrorResponse,
  HttpRequest,
  HttpResponse,
  provideHttpClient,
} from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { existsSync, readFileSync } from 'node:fs';
import { defer, NEVER, Observable, of, throwError } from 'rxjs';
import { Reply } from '../../../../sandbox/operator.ts';
import { Visitor } from '../../../../sandbox/testing.ts';
import type { BootConfiguration } from '../globals';

const bases = {
  DOMAIN: '',
  URLBASE: '/tvexonline/',
  URLBASE_USERSERVICE: '/UserServiceApi/',
  URLBASE_TRANSACTIONS_API: '/TransactionApi/',
};

type Answer = Observable<HttpResponse<string>>;

/** One of the application's own files. */
function ownFile(url: string): Reply | undefined {
  // `assets/x.json?v=1` is read from `public/assets/x.json`, relative to the working directory.
  const path = `public/${url.split('?')[0]}`;
  return existsSync(path) ? new Reply(readFileSync(path, 'utf8')) : undefined;
}

/**
 * Connects the services of a test to the simulated operator in the same process. Replies are immediate unless `network`
 * delays them. The operator handles a request when `network` subscribes to its reply.
 */
export function testOperator(
  visitor = new Visitor(),
  boot: Partial<BootConfiguration> = {},
  network = (answer: Answer, _url: string, _body?: unknown): Answer => answer,
): Visitor {
  // `boot` comes last, so a test can override even the licence code of the visitor's world.
  Object.assign(globalThis, { GLOBALS: { ...bases, LICENSE_TYPE: visitor.world.licence.code, ...boot } });
  const handle = ({ method, urlWithParams: url, body }: HttpRequest<string | object | undefined>) => {
    const answer = defer(() => {
      const reply = url.startsWith('assets/') ? ownFile(url) : visitor.send(method, url, body ?? undefined);
      // The request stays pending until the caller gives up, for example after its own timeout.
      if (reply === Reply.noResponse) return NEVER;
      // An own file that doesn't exist has no reply and becomes a 404.
      if (!reply || reply.status >= 400)
        return throwError(() => new HttpErrorResponse({ status: reply?.status ?? 404, url }));
      return of(new HttpResponse({ status: reply.status, url, body: reply.text }));
    });
    return network(answer, url, body);
  };
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      { provide: HttpBackend, useValue: { handle } },
      provideTranslateService(),
    ],
  });
  return visitor;
}
