/** Matches a string or a long number. */
const PARTS = /"(?:[^"\\]|\\.)*"?|[\d.eE+-]{16,}/gs;

/**
 * Replaces the parser of `@walletconnect/safe-json`, which needs minutes for a long number and also changes
 * numbers inside strings. Whole numbers that would lose their last digits are returned as strings.
 */
export function safeJsonParse(text: string): unknown {
  const quoteLongNumber = (part: string) =>
    /^-?\d+$/.test(part) && !Number.isSafeInteger(Number(part)) ? `"${part}"` : part;
  try {
    return JSON.parse(text.replace(PARTS, quoteLongNumber));
  } catch {
    return text;
  }
}

export const safeJsonStringify = (value: unknown): string =>
  typeof value === 'string' ? value : (JSON.stringify(value) ?? '');
