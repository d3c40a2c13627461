/**
 * Readers turn what a server sends into what the application expects. Servers write numbers as texts, and null where
 * they have nothing to say.
 */
export type Reader<T> = (sent: unknown) => T;

export const text: Reader<string | undefined> = (sent) =>
  typeof sent === 'string' || typeof sent === 'number' ? String(sent) : undefined;

/** For ids that go back to the server as they came. */
export const id: Reader<string | number | undefined> = (sent) =>
  typeof sent === 'string' || typeof sent === 'number' ? sent : undefined;

export const number: Reader<number | undefined> = (sent) => {
  const value = typeof sent === 'string' && sent.trim() ? Number(sent) : sent;
  return typeof value === 'number' && Number.isFinite(value) ? value : undefined;
};

const off = ['', '0', 'false'];

/** Anything but a way to say no. */
export const flag: Reader<boolean | undefined> = (sent) => {
  if (sent === null || sent === undefined) return undefined;
  if (Array.isArray(sent)) return sent.length > 0;
  return !off.includes(String(sent).trim().toLowerCase());
};

/** What stands in for a value that the server leaves out. */
export const withDefault =
  <T>(read: Reader<T | undefined>, instead: T): Reader<T> =>
  (sent) =>
    read(sent) ?? instead;

/** Nothing where the server has nothing; also for what would be made of nothing. */
export const optional =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (sent) =>
    sent === null || sent === undefined ? undefined : read(sent);

/** Without the gaps that servers leave; empty when something else than a list comes. */
export const list =
  <T>(read: Reader<T>): Reader<T[]> =>
  (sent) =>
    Array.isArray(sent)
      ? sent.filter((part) => part !== null && part !== undefined).map((part) => read(part))
      : [];

/** Reads a record by the readers of its fields; it has no others. */
export function record<T extends object>(fields: {
  readonly [Name in keyof T]-?: Reader<T[Name]>;
}): Reader<T> {
  const readers = Object.entries(fields) as [string, Reader<unknown>][];
  return (sent) => {
    const values = Object(sent) as Record<string, unknown>;
    const present = readers
      .map(([name, read]) => [name, read(values[name])] as const)
      .filter(([, value]) => value !== undefined);
    return Object.fromEntries(present) as T;
  };
}
