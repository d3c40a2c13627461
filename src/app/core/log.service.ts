/*
 * Passes messages either to the console or to telemetry, depending on a debug flag that is read
 * once, when the service is created. `log` and `error` take loose values, which `#send` appends to
 * the text as JSON; `trace` sends its properties as an object instead.
 */
import { Service } from '@angular/core';
import { attempt } from './attempt';
import { bootConfiguration } from './globals';
import { telemetry } from './telemetry';

/** The numbers are the severity levels of the telemetry service. */
export enum LogLevel {
  Verbose = 0,
  Information = 1,
  Warning = 2,
  Error = 3,
  Critical = 4,
}

export enum LogCategory {
  WaitingMessages = 'WaitingMessages',
}

/** Writes to the console in debug mode and to telemetry otherwise. Never throws. */
@Service()
export class LogService {
  readonly #isDebugging = bootConfiguration().DEBUG_MODE === true;

  log(message: string, ...values: unknown[]): void {
    if (this.#isDebugging) console.log(message, values);
    else this.#send(`Client trace: ${message}`, values, LogLevel.Information);
  }

  error(message: string, ...values: unknown[]): void {
    if (this.#isDebugging) console.error(message, values);
    else this.#send(`Client error: ${message}`, values, LogLevel.Error);
  }

  trace(category: LogCategory, level: LogLevel, message: string, properties: Record<string, unknown> = {}) {
    // The enum's reverse mapping gives the name of the level: level 2 is written as
    // "WaitingMessages [Warning] ...".
    const text = `${category} [${LogLevel[level]}] ${message}`;
    if (this.#isDebugging) console.log(text, properties);
    else telemetry()?.trackTrace(text, Object.assign(properties, { category }), level);
  }

  #send(text: string, values: unknown[], level: LogLevel): void {
    // `JSON.stringify` throws for circular values, and logging must not break the caller.
    attempt(() => {
      // The message "saved" with the values 1 and "a" ends in `saved - [1,"a"]`.
      const trace = values.length ? `${text} - ${JSON.stringify(values, asText)}` : text;
      telemetry()?.trackTrace(trace, {}, level);
    });
  }
}

/** `JSON.stringify` would write errors as empty objects. */
function asText(_name: string, value: unknown): unknown {
  return value instanceof Error ? String(value) : value;
}
