/**
 * Widths of the three bars and three gaps of each character, by character value. The last entry is the stop
 * pattern.
 */
const WIDTHS = `
  212222 222122 222221 121223 121322 131222 122213 122312 132212 221213 221312 231212 112232 122132 122231 113222
  123122 123221 223211 221132 221231 213212 223112 312131 311222 321122 321221 312212 322112 322211 212123 212321
  232121 111323 131123 131321 112313 132113 132311 211313 231113 231311 112133 112331 132131 113123 113321 133121
  313121 211331 231131 213113 213311 213131 311123 311321 331121 312113 312311 332111 314111 221411 431111 111224
  111422 121124 121421 141122 141221 112214 112412 122114 122411 142112 142211 241211 221114 413111 241112 134111
  111242 121142 121241 114212 124112 124211 411212 421112 421211 212141 214121 412121 111143 111341 131141 114113
  114311 411113 411311 113141 114131 311141 411131 211412 211214 211232 2331112`
  .trim()
  .split(/\s+/);

/** `start` begins a barcode with this character set, `shift` switches to it later on. */
interface CharacterSet {
  start: number;
  shift: number;
  encode: (text: string) => number[];
}

/** The printable characters of ASCII. */
const SET_B: CharacterSet = { start: 104, shift: 100, encode: (text) => [text.charCodeAt(0) - 32] };
/** Digits only. Each character encodes two of them. */
const SET_C: CharacterSet = {
  start: 105,
  shift: 99,
  encode: (text) => (text.match(/../g) ?? []).map(Number),
};
const STOP = 106;

/**
 * Encodes a text as Code 128. Returns the widths of the bars and gaps alternately, starting with a bar, or an
 * empty array if the text has characters beyond printable ASCII.
 */
export function encodeCode128(text: string): number[] {
  if (!/^[ -~]+$/.test(text)) return [];
  const values: number[] = [];
  let currentSet: CharacterSet | undefined;
  // Switching to pairs of digits costs one character, so it pays off from two pairs on.
  for (const part of text.match(/(\d\d){2,}|./g) ?? []) {
    const nextSet = part.length > 1 ? SET_C : SET_B;
    if (nextSet !== currentSet) values.push(currentSet ? nextSet.shift : nextSet.start);
    values.push(...nextSet.encode(part));
    currentSet = nextSet;
  }
  // The checksum weights each character by its position. The start character, at position 0, has weight 1.
  const sum = values.reduce((total, value, position) => total + value * Math.max(position, 1), 0);
  const checksum = sum % 103;
  const getWidths = (value: number) => [...(WIDTHS[value] ?? '')].map(Number);
  return [...values, checksum, STOP].flatMap((value) => getWidths(value));
}
