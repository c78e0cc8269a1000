const STRING_OR_LONG_NUMBER = /"(?:[^"\\]|\\.)*"?|[\d.eE+-]{16,}/gs;

/**
 * Replaces the parser of `@walletconnect/safe-json`, which needs minutes for a long number and also changes
 * numbers inside strings. Whole numbers that would lose their last digits are returned as strings.
 */
export function safeJsonParse(text: string): unknown {
  const quoteLongNumber = (match: string) =>
    /^-?\d+$/.test(match) && !Number.isSafeInteger(Number(match)) ? `"${match}"` : match;
  try {
    return JSON.parse(text.replace(STRING_OR_LONG_NUMBER, quoteLongNumber));
  } catch {
    return text;
  }
}

export const safeJsonStringify = (value: unknown): string =>
  typeof value === 'string' ? value : (JSON.stringify(value) ?? '');
