import type { CSSProperties } from 'react';
import type { Inert as Contract } from './Inert';

const takesNoPlace: CSSProperties = { display: 'contents' };

/** What is drawn but can't be used, or lies under something else: neither the keyboard nor a screen reader gets there. */
export const Inert: typeof Contract = ({ when, children }) => (
  <div inert={when} style={takesNoPlace}>
    {children}
  </div>
);
