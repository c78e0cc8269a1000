/** A text, or a long number. */
const PARTS = /"(?:[^"\\]|\\.)*"?|[\d.eE+-]{16,}/gs;

/**
 * Takes the place of the protocol's own reader, which needs minutes for a long number, and finds numbers inside texts. A whole
 * number that would lose its last digits is read as a text.
 */
export function safeJsonParse(text: string): unknown {
  const whole = (part: string) =>
    /^-?\d+$/.test(part) && !Number.isSafeInteger(Number(part)) ? `"${part}"` : part;
  try {
    return JSON.parse(text.replace(PARTS, whole));
  } catch {
    return text;
  }
}

export const safeJsonStringify = (value: unknown): string =>
  typeof value === 'string' ? value : (JSON.stringify(value) ?? '');
