// The service worker of the web site. The push SDK registers it; besides the SDK's own work it caches the application's
// files. Whatever can change under the same address (pages, their first scripts, server replies) is never cached.
import './missing-functions';
import { bootConfiguration } from '../app/core/globals';

interface ExtendableEvent {
  waitUntil(work: Promise<unknown>): void;
}
interface FetchEvent extends ExtendableEvent {
  request: Request;
  respondWith(answer: Promise<Response>): void;
}
declare function importScripts(...addresses: string[]): void;
declare function addEventListener(type: 'activate', listener: (event: ExtendableEvent) => void): void;
declare function addEventListener(type: 'fetch', listener: (event: FetchEvent) => void): void;

/** Increase this number to make the next worker delete the files that this one has cached. */
const version = 1;
const currentCache = `read-through-cache-v${version}`;

importScripts('config.js');
loadPushSdk(new URLSearchParams(location.search).get('ref'));

addEventListener('activate', (event) => event.waitUntil(deleteOldCaches()));
addEventListener('fetch', (event) => {
  if (isCacheable(event.request)) event.respondWith(readThrough(event));
});

/** The SDK passes the address of its script in this worker's query. Only scripts of the SDK's own origin are run. */
function loadPushSdk(script: string | null): void {
  const { PUSH_KIT_ORIGIN } = bootConfiguration();
  if (!script || !PUSH_KIT_ORIGIN || !URL.canParse(script)) return;
  if (new URL(script).origin === new URL(PUSH_KIT_ORIGIN).origin) importScripts(script);
}

/** The names of the build's files that are cached. Any other address may belong to a server. */
const files = /^(assets\/|media\/|(main|chunk)-)/;
const folder = new URL('.', location.href).href;

function isCacheable({ method, mode, url }: Request): boolean {
  return (
    method === 'GET' && mode !== 'navigate' && url.startsWith(folder) && files.test(url.slice(folder.length))
  );
}

async function readThrough(event: FetchEvent): Promise<Response> {
  const { request } = event;
  try {
    const cache = await caches.open(currentCache);
    const cached = await cache.match(request);
    if (cached && hasExpectedType(cached, request)) return cached;
    console.log('No response found in the cache:', request.url);
    const response = await fetch(request.clone());
    // Partial responses (206) cannot be cached.
    const whole = response.status < 400 && response.status !== 206;
    if (whole && response.type === 'basic' && hasExpectedType(response, request)) {
      event.waitUntil(cache.put(request, response.clone()).catch(reportFailure));
    }
    return response;
  } catch (error) {
    reportFailure(error);
    throw error;
  }
}

/** Browsers accept files with these extensions only with a matching content type. */
const expectedTypes: Partial<Record<string, string>> = { js: 'javascript', css: 'css', html: 'html' };

/** A faulty network or server may answer any request with an HTML page, which must not get into the cache. */
function hasExpectedType(response: Response, { url }: Request): boolean {
  const type = response.headers.get('content-type') ?? '';
  const extension = new URL(url).pathname.split('.').at(-1)!;
  return type.includes(expectedTypes[extension] ?? '') && (extension === 'html' || !type.includes('html'));
}

function reportFailure(error: unknown): void {
  console.error('  Read-through caching failed:', error);
}

async function deleteOldCaches(): Promise<void> {
  const old = (await caches.keys()).filter((name) => name !== currentCache);
  await Promise.all(
    old.map((name) => {
      console.log('Deleting out of date cache:', name);
      return caches.delete(name);
    }),
  );
}
