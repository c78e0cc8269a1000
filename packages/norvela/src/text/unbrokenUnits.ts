import type { ReactNode } from 'react';

/** "1.234,50 ARS", "12 sats", "1,65 %". */
const UNIT_BEHIND = /([\d*]) (?=%|sats\b|[a-z]{0,2}[A-Z][A-Z\d]{1,5}\b)/g;
/** "BTC 0,5", "R$ 10", "≈ 3,20". */
const UNIT_BEFORE = /([$€≈<]|\b[A-Z][A-Z\d]{2,5}) (?=-?[\d*])/g;
/** "+ COP 185,97", "≈ ARS 3,20". */
const SIGN_BEFORE = /([+≈]) (?=[A-Z\d*$€])/g;

const isWritten = (part: ReactNode) => typeof part === 'string' || typeof part === 'number';

/** The same text, in which no line ends between a number and its unit. */
export function withUnbrokenUnits(children: ReactNode): ReactNode {
  const isText = Array.isArray(children) ? children.every(isWritten) : typeof children === 'string';
  if (!isText) return children;
  const text = Array.isArray(children) ? children.join('') : String(children);
  return text
    .replace(UNIT_BEHIND, '$1\u00A0')
    .replace(UNIT_BEFORE, '$1\u00A0')
    .replace(SIGN_BEFORE, '$1\u00A0');
}
