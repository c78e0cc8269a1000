import type { ReactNode } from 'react';

/** The space between a number and its unit: "1.234,50 ARS", "12 sats", "1,65 %". Hidden digits are "*". */
const SPACE_BEFORE_UNIT = /([\d*]) (?=%|sats\b|[a-z]{0,2}[A-Z][A-Z\d]{1,5}\b)/g;
/** The space between a currency or sign and its number: "BTC 0,5", "R$ 10", "≈ 3,20". */
const SPACE_BEFORE_NUMBER = /([$€≈<]|\b[A-Z][A-Z\d]{2,5}) (?=-?[\d*])/g;
/** The space between a sign and a currency: "+ COP 185,97", "≈ ARS 3,20". */
const SPACE_AFTER_SIGN = /([+≈]) (?=[A-Z\d*$€])/g;
/** Keeps the character before the space, and replaces the space by a non-breaking one. */
const NON_BREAKING = '$1\u00A0';

const isTextNode = (node: ReactNode) => typeof node === 'string' || typeof node === 'number';

/** Returns the text with non-breaking spaces, so that no line ends between a number and its unit. */
export function withUnbrokenUnits(children: ReactNode): ReactNode {
  const isText = Array.isArray(children) ? children.every(isTextNode) : typeof children === 'string';
  if (!isText) return children;
  const text = Array.isArray(children) ? children.join('') : String(children);
  return text
    .replace(SPACE_BEFORE_UNIT, NON_BREAKING)
    .replace(SPACE_BEFORE_NUMBER, NON_BREAKING)
    .replace(SPACE_AFTER_SIGN, NON_BREAKING);
}
