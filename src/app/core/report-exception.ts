import { TimeoutError } from 'rxjs';
import { RequestFailed } from './http/base.service';

/**
 * Reports an exception that has been caught, unless it is a failed request: throws it again, as an uncaught one. So the
 * browser prints it, telemetry receives it, and browser tests fail.
 */
export function reportException(error: unknown): void {
  if (error instanceof RequestFailed || error instanceof TimeoutError) return;
  setTimeout(() => {
    throw error;
  });
}
