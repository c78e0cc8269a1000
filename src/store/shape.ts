export function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

/** A list of records without the entries that are none: an odd one costs only itself. */
export const withoutGaps = <Data>(data: Data): Data =>
  Array.isArray(data) && data.some(isRecord) && !data.every(isRecord)
    ? (data.filter(isRecord) as Data)
    : data;

/**
 * Whether readers can walk a value as they walk the initial one: the same lists and records are there. What is nothing at
 * first, and what stands in a list, may have any form.
 */
export function hasShapeOf(initial: unknown, value: unknown): boolean {
  if (Array.isArray(initial)) return Array.isArray(value);
  if (!isRecord(initial)) return true;
  return isRecord(value) && Object.entries(initial).every(([name, part]) => hasShapeOf(part, value[name]));
}
