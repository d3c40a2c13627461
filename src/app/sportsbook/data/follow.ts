type Part = Record<string, unknown>;

const isPart = (value: unknown): value is Part => typeof value === 'object' && value !== null;

/**
 * The newer of two replies to the same question. Whatever did not change stays the object it was, so that the
 * screen leaves it alone, and an odd that changed tells which way.
 */
export function follow<Reply>(before: unknown, now: Reply): Reply {
  if (!isPart(before) || !isPart(now)) return now;
  const next = Array.isArray(now) ? followList(before, now) : followRecord(before, now);
  return (isSame(before, next as Part) ? before : next) as Reply;
}

/** Nodes may come, go and change places between two replies. */
function followList(before: Part, now: readonly unknown[]): unknown[] {
  const list = Array.isArray(before) ? (before as unknown[]) : [];
  const nodes = new Map(list.filter(isPart).map((part) => [part['NodeId'], part]));
  return now.map((part, index) => {
    const id = isPart(part) ? part['NodeId'] : undefined;
    return follow(id === undefined ? list[index] : nodes.get(id), part);
  });
}

function followRecord(before: Part, now: Part): Part {
  const next: Part = { ...now };
  for (const [name, value] of Object.entries(now)) next[name] = follow(before[name], value);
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
