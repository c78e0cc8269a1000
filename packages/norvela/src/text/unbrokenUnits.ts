import type { ReactNode } from 'react';

/** The space before a unit: "1.234,50 ARS", "12 sats", "1,65 %". */
const UNIT_BEHIND = /([\d*]) (?=%|sats\b|[a-z]{0,2}[A-Z][A-Z\d]{1,5}\b)/g;
/** The space between a currency or sign and its number: "BTC 0,5", "R$ 10", "≈ 3,20". */
const UNIT_BEFORE = /([$€≈<]|\b[A-Z][A-Z\d]{2,5}) (?=-?[\d*])/g;
/** The space between a sign and a currency: "+ COP 185,97", "≈ ARS 3,20". */
const SIGN_BEFORE = /([+≈]) (?=[A-Z\d*$€])/g;

const isTextNode = (part: ReactNode) => typeof part === 'string' || typeof part === 'number';

/** Returns the text with non-breaking spaces, so that no line ends between a number and its unit. */
export function withUnbrokenUnits(children: ReactNode): ReactNode {
  const isText = Array.isArray(children) ? children.every(isTextNode) : typeof children === 'string';
  if (!isText) return children;
  const text = Array.isArray(children) ? children.join('') : String(children);
  return text
    .replace(UNIT_BEHIND, '$1\u00A0')
    .replace(UNIT_BEFORE, '$1\u00A0')
    .replace(SIGN_BEFORE, '$1\u00A0');
}
