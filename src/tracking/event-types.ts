import type { EventKey } from '../app/core/tracking/analytics-event-type';

/** The name of an event, or the address of a page. The type makes the build fail at misspelt events. */
export type TrackedKey = EventKey | `${string}/${string}`;

/** Further data that the application adds to an event. */
export interface TrackingData {
  userId?: string;
  currencyIsoCode?: string;
  betId?: string;
  data?: { amount?: number };
  amount?: unknown;
  paymentMethod?: unknown;
  buttonIndex?: unknown;
  isFirstClick?: boolean;
  freeBetActivated?: boolean;
}

/** An event of the application, or a page view, whose key is the address of the page. */
export type TrackedEvent = [
  key: TrackedKey,
  id?: unknown,
  secondParameter?: unknown,
  description?: unknown,
  type?: string,
  trackingData?: TrackingData | null,
];

export interface Tracker {
  init(): void;
  track(...event: TrackedEvent): void;
}
