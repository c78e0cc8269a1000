import type { CSSProperties } from 'react';
import type { Inert as Contract } from './Inert';

const takesNoPlace: CSSProperties = { display: 'contents' };

/** Keeps the keyboard and screen readers out of content that is covered, or visible but not usable. */
export const Inert: typeof Contract = ({ when, children }) => (
  <div inert={when} style={takesNoPlace}>
    {children}
  </div>
);
