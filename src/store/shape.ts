export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/**
 * Removes the entries of a list of records that aren't records, so that one malformed entry doesn't make the
 * whole list unusable. Returns any other value unchanged.
 */
export function withoutMalformedEntries<Data>(data: Data): Data {
  if (!Array.isArray(data)) return data;
  const records = data.filter(isRecord);
  const hasMalformedEntries = records.length > 0 && records.length < data.length;
  return hasMalformedEntries ? (records as Data) : data;
}

/**
 * Whether a value has the same lists and nested records as the initial value, so that code can read it
 * without checks. Other fields and the entries of lists aren't compared.
 */
export function hasShapeOf(initial: unknown, value: unknown): boolean {
  if (Array.isArray(initial)) return Array.isArray(value);
  if (!isRecord(initial)) return true;
  if (!isRecord(value)) return false;
  return Object.entries(initial).every(([name, initialField]) => hasShapeOf(initialField, value[name]));
}

/**
 * Adds the lists and nested records that only the initial value has. A value that an older release has stored
 * lacks those that are new.
 */
export function addMissingFields<Value>(initial: unknown, value: Value): Value {
  if (!isRecord(initial) || !isRecord(value)) return value;
  const complete: Record<string, unknown> = { ...value };
  for (const [name, initialField] of Object.entries(initial)) {
    if (name in value) complete[name] = addMissingFields(initialField, value[name]);
    else if (!hasShapeOf(initialField, undefined)) complete[name] = initialField;
  }
  return complete as Value;
}
