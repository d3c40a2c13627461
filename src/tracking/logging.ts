import { bootConfiguration } from '../app/core/globals';
import { telemetry } from '../app/core/telemetry';
import { constants } from './constants';

/** A severity of the telemetry service. */
const information = 1;

const textOf = (error: unknown) => (error instanceof Error ? error.message : undefined);

export const logging = {
  info(message: string): void {
    if (bootConfiguration().DEBUG_MODE) console.log(message);
    else if (constants.sendTracesToInsight) telemetry()?.trackTrace(message, {}, information);
  },

  error(error: unknown, message = textOf(error) ?? 'Undefined error'): void {
    if (bootConfiguration().DEBUG_MODE) console.error(message);
    else telemetry()?.trackException?.(error);
  },

  /** Whether it ran to its end; a failure is logged. */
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
