import { logging } from './logging';

/**
 * Returns a function that queues calls until a service's script has loaded, which may never happen. Calls are dropped
 * without the customer's consent.
 */
export function queueUntilLoaded(name: string, isReady: () => boolean, isAllowed: () => boolean) {
  const queue: (() => void)[] = [];
  let timer: ReturnType<typeof setInterval> | undefined;

  function flush(): void {
    if (!isAllowed()) queue.length = 0;
    else if (isReady()) for (const call of queue.splice(0)) logging.guard(call);
    if (queue.length) return;
    clearInterval(timer);
    timer = undefined;
  }

  return (call: () => void): void => {
    queue.push(call);
    flush();
    if (!queue.length || timer) return;
    logging.info(`Waiting for ${name} ...`);
    timer = setInterval(flush, 500);
  };
}
