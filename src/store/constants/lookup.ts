/** Returns a table in which every code that `rows` lacks has the value `otherwise`. */
export function withDefault<Value>(
  rows: Readonly<Record<string, Value>>,
  otherwise: Value,
): Readonly<Record<string, Value>> {
  return new Proxy(rows, {
    get: (table, code) => (typeof code === 'string' && Object.hasOwn(table, code) ? table[code] : otherwise),
  });
}
