import type { EventName } from '../../core/tracking/event-names';
import type { TrackingService } from '../../core/tracking/tracking.service';

/** A login with credentials that the customer has typed or that the device has stored. */
export interface LoginAttempt {
  readonly method: 'form' | 'automatic' | 'fingerprint';
  readonly username: string;
  /** Empty for the automatic login, which has only the encrypted password. */
  readonly password: string;
  /** Whether the native shell logs in automatically at its next starts. */
  readonly rememberMe: boolean;
}

export function reportStep(tracking: TrackingService, name: EventName, username = ''): void {
  tracking.event(name, { second: username.toLowerCase(), description: name });
}
