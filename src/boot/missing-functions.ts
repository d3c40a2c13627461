// Defines functions that the oldest supported browsers lack: Safari has `URL.canParse` since version 17.0, and the others
// since 17.4. Plain scripts that run on their own import this file before all others. `start.ts` does so, too, in case a
// blocker stops `boot.js`.
import { attempt } from '../app/core/attempt';

Promise.withResolvers ??= <T>() => {
  const parts = {} as PromiseWithResolvers<T>;
  parts.promise = new Promise<T>((resolve, reject) => Object.assign(parts, { resolve, reject }));
  return parts;
};

Map.groupBy ??= <K, T>(items: Iterable<T>, keyOf: (item: T, index: number) => K) => {
  const groups = new Map<K, T[]>();
  [...items].forEach((item, index) => {
    const key = keyOf(item, index);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  });
  return groups;
};

URL.canParse ??= (address, base) => attempt(() => new URL(address, base)) !== undefined;

// Service workers have no elements.
if ('Element' in globalThis)
  Element.prototype.checkVisibility ??= function (this: Element) {
    return this.getClientRects().length > 0;
  };
