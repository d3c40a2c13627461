import { logging } from './logging';

/**
 * Lets calls wait for a service whose script may come late or never: one queue and one timer for all of them. Without
 * the consent they are dropped.
 */
export function waitingCalls(name: string, isReady: () => boolean, isAllowed: () => boolean) {
  const waiting: (() => void)[] = [];
  let timer: ReturnType<typeof setInterval> | undefined;

  function look(): void {
    if (!isAllowed()) waiting.length = 0;
    else if (isReady()) for (const call of waiting.splice(0)) logging.guard(call);
    if (waiting.length) return;
    clearInterval(timer);
    timer = undefined;
  }

  return (call: () => void): void => {
    waiting.push(call);
    look();
    if (!waiting.length || timer) return;
    logging.info(`Waiting for ${name} ...`);
    timer = setInterval(look, 500);
  };
}
