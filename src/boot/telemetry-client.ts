import { readCookie } from '../app/core/cookies';
import { bootConfiguration } from '../app/core/globals';
import { telemetry } from '../app/core/telemetry';
import type { TelemetryClient } from '../app/core/telemetry';
import { loadExternalScript } from './external-script';

const methods = [
  'trackEvent',
  'trackException',
  'trackMetric',
  'trackPageView',
  'trackTrace',
  'setAuthenticatedUserContext',
  'clearAuthenticatedUserContext',
  '_onerror',
] as const;

type Call = (...values: unknown[]) => void;

/** A placeholder that queues calls. The telemetry SDK replaces its methods when it has loaded, and runs the queue. */
function newClient(config: Record<string, unknown>): TelemetryClient {
  const queue: (() => void)[] = [];
  const handle: Record<string, unknown> = { config, queue };
  for (const method of methods) {
    handle[method] = (...values: unknown[]) => queue.push(() => (handle[method] as Call)(...values));
  }
  return handle as unknown as TelemetryClient;
}

export function setTelemetry(client: TelemetryClient | ''): void {
  (globalThis as { appInsights?: TelemetryClient | '' }).appInsights = client;
}

/** Removes what may identify a customer: error messages quote server replies, and addresses contain parameters. */
const withoutData = (text: string) => text.replace(/".*"/gs, '"…"').replace(/(\/\S*?)[?#][^\s)]*/g, '$1');

function copyWithoutData({ name, message, stack = '' }: Error): Error {
  return Object.assign(new Error(withoutData(message)), { name, stack: withoutData(stack) });
}

/** Reports an uncaught error to the current telemetry client, unless another script has called `preventDefault`. */
function report(event: Event, error: unknown, message: string, file: string, line = 0, column = 0): void {
  const client = telemetry() as { _onerror?: Call } | undefined;
  if (event.defaultPrevented) return;
  const copy = error instanceof Error ? copyWithoutData(error) : undefined;
  client?._onerror?.(withoutData(message), withoutData(file), line, column, copy);
}

export function reportErrors(): void {
  addEventListener('error', (event) =>
    report(event, event.error, event.message, event.filename, event.lineno, event.colno),
  );
  addEventListener('unhandledrejection', (event) =>
    report(event, event.reason, `Uncaught (in promise) ${event.reason}`, location.origin),
  );
}

/** Starts telemetry, unless it is running already or TELEMETRY_URL is not set. */
export function startTelemetry(instrumentationKey: unknown, cookieDomain?: string): void {
  const { TELEMETRY_URL, TELEMETRY_COOKIE_DOMAIN } = bootConfiguration();
  if (telemetry() || !TELEMETRY_URL) return;
  setTelemetry(
    newClient({
      instrumentationKey,
      disableAjaxTracking: true,
      cookieDomain: TELEMETRY_COOKIE_DOMAIN ?? cookieDomain,
    }),
  );
  void loadExternalScript(TELEMETRY_URL);
}

/** Starts telemetry, and reports the page view and the visitor's analytics id. */
export function initInsights(instrumentationKey: unknown): void {
  startTelemetry(instrumentationKey);
  const client = telemetry();
  if (!client) return;
  client.trackPageView();
  client.trackPageView(
    undefined,
    undefined,
    { urlReferrer: document.referrer, App: 'WebApp' },
    undefined,
    67,
  );
  client.trackEvent('googleanalytics', { App: 'WebApp', id: readCookie('_ga'), key: 'googleanalytics' });
}
