import type { EventName } from '../../core/tracking/event-names';
import type { TrackingService } from '../../core/tracking/tracking.service';

/** One try to log in: what the customer typed, or what the device kept for him. */
export interface LoginAttempt {
  readonly road: 'form' | 'automatic' | 'fingerprint';
  readonly username: string;
  /** Empty on the automatic road, which has only the encrypted one. */
  readonly password: string;
  /** The native shell is to log in by itself from now on. */
  readonly rememberMe: boolean;
}

export function reportStep(tracking: TrackingService, name: EventName, username = ''): void {
  tracking.event(name, { second: username.toLowerCase(), description: name });
}
