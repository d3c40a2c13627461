// The background worker of the web site. The push kit registers it; beside the kit's work it keeps the application's
// files at hand. What can change under the same address (pages, their first scripts, whatever the servers answer) always
// comes from the network.
import { bootConfiguration } from '../app/core/globals';
import { isServerPath } from '../app/core/server-path';
import { serverAddresses } from './server-addresses';

interface Waiting {
  waitUntil(work: Promise<unknown>): void;
}
interface Fetching extends Waiting {
  request: Request;
  respondWith(answer: Promise<Response>): void;
}
declare function importScripts(...addresses: string[]): void;
declare function addEventListener(type: 'activate', listener: (event: Waiting) => void): void;
declare function addEventListener(type: 'fetch', listener: (event: Fetching) => void): void;

/** A higher number makes the next worker throw away what this one has kept. */
const version = 1;
const currentCache = `read-through-cache-v${version}`;

importScripts('config.js');
loadPushKit(new URLSearchParams(location.search).get('ref'));

addEventListener('activate', (event) => event.waitUntil(deleteOldCaches()));
addEventListener('fetch', (event) => {
  if (isKept(event.request)) event.respondWith(readThrough(event));
});

/** The kit names its script in this worker's address; nobody else may do so. */
function loadPushKit(script: string | null): void {
  const { PUSH_KIT_ORIGIN } = bootConfiguration();
  if (!script || !PUSH_KIT_ORIGIN || !URL.canParse(script)) return;
  if (new URL(script).origin === new URL(PUSH_KIT_ORIGIN).origin) importScripts(script);
}

function isKept({ method, mode, url }: Request): boolean {
  const { origin, pathname } = new URL(url);
  return (
    method === 'GET' &&
    mode !== 'navigate' &&
    origin === location.origin &&
    !/\/(config|boot|start|customInsights)\.js$/.test(pathname) &&
    !isServerPath(pathname, { ...serverAddresses(origin), ...bootConfiguration() })
  );
}

async function readThrough(event: Fetching): Promise<Response> {
  const { request } = event;
  try {
    const cache = await caches.open(currentCache);
    const kept = await cache.match(request);
    if (kept && isWhatItSays(kept, request)) return kept;
    console.log('No response found in the cache:', request.url);
    const response = await fetch(request.clone());
    // A part of a file cannot be kept.
    const whole = response.status < 400 && response.status !== 206;
    if (whole && response.type === 'basic' && isWhatItSays(response, request)) {
      event.waitUntil(cache.put(request, response.clone()).catch(reportFailure));
    }
    return response;
  } catch (error) {
    reportFailure(error);
    throw error;
  }
}

/** Browsers run or apply these only under a type of their own. */
const types: Partial<Record<string, string>> = { js: 'javascript', css: 'css', html: 'html' };

/** A network or a server in trouble may send a page in place of any file, which would then stay for good. */
function isWhatItSays(response: Response, { url }: Request): boolean {
  const type = response.headers.get('content-type') ?? '';
  const ending = new URL(url).pathname.split('.').at(-1)!;
  return type.includes(types[ending] ?? '') && (ending === 'html' || !type.includes('html'));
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
