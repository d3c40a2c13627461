/**
 * Readers convert server replies to the types of the application. Servers also send numbers as strings, and null for
 * missing values.
 */
export type Reader<T> = (value: unknown) => T;

export const text: Reader<string | undefined> = (value) =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

/** For ids, which must be sent back to the server with the same type. */
export const id: Reader<string | number | undefined> = (value) =>
  typeof value === 'string' || typeof value === 'number' ? value : undefined;

export const number: Reader<number | undefined> = (value) => {
  const parsed = typeof value === 'string' && value.trim() ? Number(value) : value;
  return typeof parsed === 'number' && Number.isFinite(parsed) ? parsed : undefined;
};

const off = ['', '0', 'false'];

/** True for everything except the values that servers use for "no". */
export const flag: Reader<boolean | undefined> = (value) => {
  if (value === null || value === undefined) return undefined;
  if (Array.isArray(value)) return value.length > 0;
  return !off.includes(String(value).trim().toLowerCase());
};

/** Replaces a missing value by a default. */
export const withDefault =
  <T>(read: Reader<T | undefined>, defaultValue: T): Reader<T> =>
  (value) =>
    read(value) ?? defaultValue;

/** Returns undefined for a missing value, where the reader would return an empty object or list. */
export const optional =
  <T>(read: Reader<T>): Reader<T | undefined> =>
  (value) =>
    value === null || value === undefined ? undefined : read(value);

/** Reads an array without its null values. Everything else becomes an empty array. */
export const list =
  <T>(read: Reader<T>): Reader<T[]> =>
  (value) =>
    Array.isArray(value)
      ? value.filter((part) => part !== null && part !== undefined).map((part) => read(part))
      : [];

/** Reads an object with one reader for each field. All other fields are dropped. */
export function record<T extends object>(fields: {
  readonly [Name in keyof T]-?: Reader<T[Name]>;
}): Reader<T> {
  const readers = Object.entries(fields) as [string, Reader<unknown>][];
  return (reply) => {
    const values = Object(reply) as Record<string, unknown>;
    const present = readers
      .map(([name, read]) => [name, read(values[name])] as const)
      .filter(([, value]) => value !== undefined);
    return Object.fromEntries(present) as T;
  };
}
