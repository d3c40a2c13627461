import { bootConfiguration } from '../app/frame/globals';
import { telemetry } from '../app/frame/telemetry';

const textOf = (error: unknown) => (error instanceof Error ? error.message : undefined);

export const logging = {
  info(message: string): void {
    if (bootConfiguration().DEBUG_MODE) console.log(message);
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
