/** The servers answer something else than a list where there is nothing to list. */
export function listOf<T>(reply: readonly T[] | null | undefined): readonly T[] {
  return Array.isArray(reply) ? reply : [];
}

/** The records of a list by the text of one of their fields. */
export function groupBy<T>(
  list: readonly T[] | null | undefined,
  key: keyof T,
): Partial<Record<string, T[]>> {
  return Object.groupBy(list ?? [], (record) => String(record[key]));
}

/** Pairs a record with the one of an earlier list that has the same key; the key comes along for their parts. */
export function intersection<T, K extends keyof T>(
  list: readonly T[] | null | undefined,
  item: T,
  key: K,
): [match: T | undefined, item: T, key: K] {
  return [list?.find((record) => record[key] === item[key]), item, key];
}

/** Sorts the list itself. Texts compare by code unit: upper case comes first. */
export function orderBy<T>(list: T[], key: keyof T): T[];
export function orderBy<T>(list: T[] | null | undefined, key: keyof T): T[] | undefined;
export function orderBy<T>(list: T[] | null | undefined, key: keyof T): T[] | undefined {
  return list?.sort((a, b) => Number(a[key] > b[key]) - Number(a[key] < b[key]));
}
