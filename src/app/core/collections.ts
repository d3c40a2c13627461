/** Sorts in place. Strings are compared by code unit: upper case comes first. */
export function orderBy<T>(list: T[], key: keyof T): T[] {
  return list.sort((a, b) => Number(a[key] > b[key]) - Number(a[key] < b[key]));
}
