/** Returns a table that gives `otherwise` for every code without a row of its own. */
export function withDefault<Value>(
  rows: Readonly<Record<string, Value>>,
  otherwise: Value,
): Readonly<Record<string, Value>> {
  return new Proxy(rows, {
    get: (table, code) => (typeof code === 'string' && Object.hasOwn(table, code) ? table[code] : otherwise),
  });
}
