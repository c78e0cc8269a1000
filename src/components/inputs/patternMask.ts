import { updateDigitsField } from '@/lib/core/digits';

/** A slot for one digit, or a character that the field sets by itself. */
type Place = { digit: true } | { digit: false; character: string };

const usualPatterns: Readonly<Record<string, string>> = { datetime: '[00]{/}[00]{/}[0000]' };

/** Returns the pattern for a mask, for a format such as "DD/MM" or, without either, for the kind of text. */
export function patternOf(mask?: string, kind = ''): string | undefined {
  if (!mask) return usualPatterns[kind];
  return mask.includes('[') ? mask : mask.replace(/\w+/g, (run) => `[${'0'.repeat(run.length)}]`);
}

/** Splits a pattern such as "[00]{/}[00]" into digits (the zeros in brackets) and fixed characters. */
function placesOf(pattern: string): Place[] {
  let isInBrackets = false;
  const places: Place[] = [];
  for (const character of pattern) {
    if (character === '[' || character === ']') isInBrackets = character === '[';
    else if (isInBrackets) places.push({ digit: true });
    else if (character !== '{' && character !== '}') places.push({ digit: false, character });
  }
  return places;
}

const groupsOf = (text: string) => text.match(/\d+/g)?.join() ?? '';

/**
 * Formats a changed text by the pattern. Characters after the last digit are added only with the next digit.
 * A pasted text in another format stays unchanged, since "2012-10-11" would become "20/12/1011".
 */
export function fillPattern(pattern: string, text: string, before = ''): string {
  const places = placesOf(pattern);
  const slots = places.filter(({ digit }) => digit).length;
  const digits = updateDigitsField(text, before.replace(/\D/g, ''), slots);
  if (/\D/.test(digits) || digits.length > slots) return text;
  const shaped = shape(places, digits);
  const isTyped = Math.abs(text.length - before.length) <= 1;
  const isShapedAlike = digits === text || groupsOf(text) === groupsOf(shaped);
  return isTyped || isShapedAlike ? shaped : text;
}

function shape(places: readonly Place[], digits: string): string {
  let used = 0;
  let shaped = '';
  for (const place of places) {
    if (used === digits.length) break;
    if (place.digit) {
      shaped += digits[used];
      used += 1;
    } else shaped += place.character;
  }
  return shaped;
}
