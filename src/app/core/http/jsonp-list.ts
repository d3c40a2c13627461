import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { catchError, map, Observable, throwError, timeout } from 'rxjs';
import { xml2json, XmlElement } from './xml2json';

/** The name of the function goes with the request. */
export const callbackName = 'JSONP_CALLBACK';

/** The XML text within the script. */
export const parseJsonp = (script: string) =>
  JSON.parse(script.slice(script.indexOf('(') + 1, script.lastIndexOf(')'))) as string;

/**
 * Some servers hand out a list as a script that calls a function with an XML text. It is read, not run. A site that
 * doesn't let the application read it has its script run in a frame without rights.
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

const patience = 15_000;

function listInFrame(address: string): Observable<string> {
  return new Observable<string>((list) => {
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', 'allow-scripts');
    frame.hidden = true;
    frame.src = `assets/html/list-reader.html#${encodeURIComponent(address)}`;
    const hear = ({ source, data }: MessageEvent) => {
      if (source !== frame.contentWindow) return;
      if (typeof data !== 'string') return list.error(new Error(`no list at ${address}`));
      list.next(data);
      list.complete();
    };
    addEventListener('message', hear);
    document.body.append(frame);
    return () => {
      removeEventListener('message', hear);
      frame.remove();
    };
  }).pipe(timeout(patience));
}
