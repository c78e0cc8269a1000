import { updateDigitsField } from '@/lib/core/digits';

/** A slot for one digit, or a fixed character that the field adds by itself. */
type MaskToken = { digit: true } | { digit: false; character: string };

const patternsByMaskType: Readonly<Record<string, string>> = { datetime: '[00]{/}[00]{/}[0000]' };

/** Returns the pattern for a mask or a format such as "DD/MM". Without a mask, `maskType` decides. */
export function getMaskPattern(mask?: string, maskType = ''): string | undefined {
  if (!mask) return patternsByMaskType[maskType];
  return mask.includes('[') ? mask : mask.replace(/\w+/g, (letters) => `[${'0'.repeat(letters.length)}]`);
}

/** Splits a pattern such as "[00]{/}[00]" into digits (the zeros in brackets) and fixed characters. */
function parsePattern(pattern: string): MaskToken[] {
  let isInBrackets = false;
  const tokens: MaskToken[] = [];
  for (const character of pattern) {
    if (character === '[' || character === ']') isInBrackets = character === '[';
    else if (isInBrackets) tokens.push({ digit: true });
    else if (character !== '{' && character !== '}') tokens.push({ digit: false, character });
  }
  return tokens;
}

const getDigitGroups = (text: string) => text.match(/\d+/g)?.join() ?? '';

/**
 * Formats a changed text by the pattern. Characters after the last digit are added only with the next digit.
 * A pasted text in another format stays unchanged, since "2012-10-11" would become "20/12/1011".
 */
export function formatByPattern(pattern: string, text: string, previousText = ''): string {
  const tokens = parsePattern(pattern);
  const digitCount = tokens.filter(({ digit }) => digit).length;
  const digits = updateDigitsField(text, previousText.replace(/\D/g, ''), digitCount);
  if (/\D/.test(digits) || digits.length > digitCount) return text;

  const formatted = formatDigits(tokens, digits);
  const isTyped = Math.abs(text.length - previousText.length) <= 1;
  const hasSameGroups = digits === text || getDigitGroups(text) === getDigitGroups(formatted);
  return isTyped || hasSameGroups ? formatted : text;
}

function formatDigits(tokens: readonly MaskToken[], digits: string): string {
  let digitIndex = 0;
  let formatted = '';
  for (const token of tokens) {
    if (digitIndex === digits.length) break;
    if (token.digit) {
      formatted += digits[digitIndex];
      digitIndex += 1;
    } else {
      formatted += token.character;
    }
  }
  return formatted;
}
