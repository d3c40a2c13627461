type Properties = Record<string, unknown>;

/** The telemetry client, which the scripts of the hosting page create. */
export interface TelemetryClient {
  trackEvent(name: string, properties?: Properties): void;
  trackPageView(
    name?: string,
    address?: string,
    properties?: Properties,
    measurements?: Properties,
    duration?: number,
  ): void;
  trackException?(error: unknown): void;
  trackTrace(message: string, properties?: Properties, severity?: number): void;
  setAuthenticatedUserContext(userId: string): void;
  clearAuthenticatedUserContext(): void;
  /** Available when the SDK has been loaded. */
  context?: { user?: { id?: string; authenticatedId?: string } };
}

/** Returns the current client. Do not store it: it is created late and replaced after each change of the consent. */
export function telemetry(): TelemetryClient | undefined {
  return (globalThis as { appInsights?: TelemetryClient }).appInsights || undefined;
}
