import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { catchError, map, Observable, throwError, timeout } from 'rxjs';
import { xml2json, XmlElement } from './xml2json';

/** The name of the JSONP function, which is part of the request. */
export const callbackName = 'JSONP_CALLBACK';

/** Extracts the XML text from the script. */
export const parseJsonp = (script: string) =>
  JSON.parse(script.slice(script.indexOf('(') + 1, script.lastIndexOf(')'))) as string;

/**
 * Loads a list that a server returns as JSONP: a script that calls a function with an XML text. The script is parsed,
 * not executed. If another site forbids reading it (CORS), the script runs in a sandboxed iframe.
 */
export const jsonpList = (http: HttpClient, address: string): Observable<XmlElement> =>
  http.get(address, { responseType: 'text' }).pipe(
    map(parseJsonp),
    catchError((failure: HttpErrorResponse) =>
      failure.status === 0 && new URL(address, location.href).origin !== location.origin
        ? listInFrame(address)
        : throwError(() => failure),
    ),
    map(xml2json),
  );

const timeoutMs = 15_000;

function listInFrame(address: string): Observable<string> {
  return new Observable<string>((subscriber) => {
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', 'allow-scripts');
    frame.hidden = true;
    frame.src = `assets/html/list-reader.html#${encodeURIComponent(address)}`;
    const onMessage = ({ source, data }: MessageEvent) => {
      if (source !== frame.contentWindow) return;
      if (typeof data !== 'string') return subscriber.error(new Error(`no list at ${address}`));
      subscriber.next(data);
      subscriber.complete();
    };
    addEventListener('message', onMessage);
    document.body.append(frame);
    return () => {
      removeEventListener('message', onMessage);
      frame.remove();
    };
  }).pipe(timeout(timeoutMs));
}
