import { bootConfiguration } from '../app/core/globals';
import { telemetry } from '../app/core/telemetry';
import { constants } from './constants';

/** The telemetry service's severity level "information". */
const informationLevel = 1;

const textOf = (error: unknown) => (error instanceof Error ? error.message : undefined);

export const logging = {
  info(message: string): void {
    if (bootConfiguration().DEBUG_MODE) console.log(message);
    else if (constants.sendTracesToInsight) telemetry()?.trackTrace(message, {}, informationLevel);
  },

  error(error: unknown, message = textOf(error) ?? 'Undefined error'): void {
    if (bootConfiguration().DEBUG_MODE) console.error(message);
    else telemetry()?.trackException?.(error);
  },

  /** Runs the function and logs an error that it throws. Returns whether it succeeded. */
  guard(run: () => void): boolean {
    try {
      run();
      return true;
    } catch (error) {
      logging.error(error);
      return false;
    }
  },
};
