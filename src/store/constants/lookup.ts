/** A table that answers a default for every code that it doesn't hold itself. */
export function withDefault<Value>(
  rows: Readonly<Record<string, Value>>,
  otherwise: Value,
): Readonly<Record<string, Value>> {
  return new Proxy(rows, {
    get: (table, code) => (typeof code === 'string' && Object.hasOwn(table, code) ? table[code] : otherwise),
  });
}
