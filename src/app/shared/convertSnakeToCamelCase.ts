const camelCase = (key: string) => key.replace(/[-_]([a-z])/gi, (_, letter: string) => letter.toUpperCase());

/** Converts a record's keys to camel case at every depth, except excluded keys and everything below them. */
export function convertSnakeToCamelCase<Result>(value: unknown, excludeKeys: readonly string[] = []): Result {
  const convert = (part: unknown): unknown => {
    if (Array.isArray(part)) return part.map(convert);
    if (typeof part !== 'object' || part === null) return part;
    return Object.fromEntries(
      Object.entries(part).map(([key, held]) =>
        excludeKeys.includes(key) ? [key, held] : [camelCase(key), convert(held)],
      ),
    );
  };
  return convert(value) as Result;
}
