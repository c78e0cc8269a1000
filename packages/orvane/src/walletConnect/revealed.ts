/** Characters that have no width or change the direction of the text after them. */
const HIDDEN = /[\p{Cc}\p{Cf}\u2028\u2029\u115F\u1160\u17B4\u17B5\u2800\u3164\uFFA0]|\u034F/gu;
/** Accents and other marks beyond the eighth on one letter, which would cover the lines around it. */
const PILED_MARKS = /([\p{M}\p{EMod}]{8})([\p{M}\p{EMod}]+)/gu;

/**
 * Long lines are broken, because in some scripts a browser takes minutes to draw a line of tens of thousands
 * of letters.
 */
const LONG_LINE = /[^\n]{1000}\S{0,20}/gu;

const toCodePoints = (text: string) =>
  [...text]
    .map((character) => {
      const codePoint = character.codePointAt(0) ?? 0;
      return `[U+${codePoint.toString(16).toUpperCase().padStart(4, '0')}]`;
    })
    .join('');

/**
 * Makes every character of a text visible that a site wants to be signed, because hidden ones could disguise
 * an address or an amount.
 */
export const revealed = (text: string): string =>
  text
    .replace(/\r\n?/g, '\n')
    .replace(PILED_MARKS, (_, firstMarks, otherMarks) => firstMarks + toCodePoints(otherMarks))
    .replace(HIDDEN, (hidden) => (hidden === '\n' || hidden === '\t' ? hidden : toCodePoints(hidden)))
    .replace(LONG_LINE, '$&\n');
