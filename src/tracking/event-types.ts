import type { EventKey } from '../app/core/tracking/analytics-event-type';

/** A misspelt event is neither, and the build refuses it. */
export type TrackedKey = EventKey | `${string}/${string}`;

/** What the application adds to an event. */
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

/** One event of the application, or the view of one of its pages, whose address is then the key. */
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
