type Fields = Record<string, unknown>;

const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Merges a patch into an object: records field by field, null deletes a field, any other value replaces it. */
export function merge(target: object, patch: object): void {
  const fields = target as Fields;
  for (const [name, value] of Object.entries(patch)) {
    if (value === null) Reflect.deleteProperty(fields, name);
    else if (isRecord(value) && isRecord(fields[name])) merge(fields[name], value);
    else fields[name] = value;
  }
}
