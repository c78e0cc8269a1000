import type { CSSProperties } from 'react';
import type { Inert as Contract } from './Inert';

/** Takes the element out of the layout, so that only its content counts. */
const withoutBox: CSSProperties = { display: 'contents' };

/** Keeps the keyboard and screen readers out of content that is covered, or visible but not usable. */
export const Inert: typeof Contract = ({ when, children }) => (
  <div inert={when} style={withoutBox}>
    {children}
  </div>
);
