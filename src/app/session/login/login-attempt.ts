import type { EventList } from '../../frame/tracking/tracking.service';

/** One try to log in: what the customer typed, or what the device kept for him. */
export interface LoginAttempt {
  readonly road: 'form' | 'automatic' | 'fingerprint';
  readonly username: string;
  /** Empty on the automatic road, which has only the encrypted one. */
  readonly password: string;
  /** The native shell is to log in by itself from now on. */
  readonly rememberMe: boolean;
}

/** How a step of a login is reported. */
export function loginStep(key: string, username = ''): EventList {
  return [key, '', username.toLowerCase(), key, 'event'];
}
