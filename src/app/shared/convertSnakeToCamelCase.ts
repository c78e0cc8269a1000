const camelCase = (key: string) => key.replace(/[-_]([a-z])/gi, (_, letter: string) => letter.toUpperCase());

/** The server's record with keys as the application writes them, at every depth. Excluded keys keep all they hold. */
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
