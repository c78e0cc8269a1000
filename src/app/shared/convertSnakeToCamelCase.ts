const camelCase = (key: string) => key.replace(/[-_]([a-z])/gi, (_, letter: string) => letter.toUpperCase());

/** Converts a record's keys to camel case at every depth, except excluded keys and everything below them. */
export function convertSnakeToCamelCase<Result>(value: unknown, excludeKeys: readonly string[] = []): Result {
  const convert = (node: unknown): unknown => {
    if (Array.isArray(node)) return node.map(convert);
    if (typeof node !== 'object' || node === null) return node;
    return Object.fromEntries(
      Object.entries(node).map(([key, child]) =>
        excludeKeys.includes(key) ? [key, child] : [camelCase(key), convert(child)],
      ),
    );
  };
  return convert(value) as Result;
}
