type Part = Record<string, unknown>;

const isPart = (value: unknown): value is Part => typeof value === 'object' && value !== null;

/**
 * Returns the newer of two replies to the same request, but reuses the objects of the former one that have not changed,
 * so that the screen does not update them. Odds that have changed are marked with `upOdd` or `downOdd`.
 */
export function mergeReply<Reply>(before: unknown, now: Reply): Reply {
  if (!isPart(before) || !isPart(now)) return now;
  const next = Array.isArray(now) ? mergeList(before, now) : mergeRecord(before, now);
  return (isSame(before, next as Part) ? before : next) as Reply;
}

/** Compares nodes by id, since they may be added, removed or moved between two replies. */
function mergeList(before: Part, now: readonly unknown[]): unknown[] {
  const list = Array.isArray(before) ? (before as unknown[]) : [];
  const nodes = new Map(list.filter(isPart).map((part) => [part['NodeId'], part]));
  return now.map((part, index) => {
    const id = isPart(part) ? part['NodeId'] : undefined;
    return mergeReply(id === undefined ? list[index] : nodes.get(id), part);
  });
}

function mergeRecord(before: Part, now: Part): Part {
  const next: Part = { ...now };
  for (const [name, value] of Object.entries(now)) next[name] = mergeReply(before[name], value);
  const [odd, former] = [now['Odd'], before['Odd']];
  if (typeof odd === 'number' && typeof former === 'number' && now['NodeId'] === before['NodeId']) {
    if (odd > former) next['upOdd'] = true;
    if (odd < former) next['downOdd'] = true;
  }
  return next;
}

function isSame(before: Part, now: Part): boolean {
  const names = Object.keys(now);
  return (
    Array.isArray(before) === Array.isArray(now) &&
    names.length === Object.keys(before).length &&
    names.every((name) => Object.is(before[name], now[name]))
  );
}
