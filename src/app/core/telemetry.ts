type Properties = Record<string, unknown>;

/** The telemetry client that the boot page's scripts set up. */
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
  /** Known once the kit has loaded. */
  context?: { user?: { id?: string; authenticatedId?: string } };
}

/** The client, or nothing: it is set up late, anew after each consent, and in some pages never. */
export function telemetry(): TelemetryClient | undefined {
  return (globalThis as { appInsights?: TelemetryClient }).appInsights || undefined;
}
