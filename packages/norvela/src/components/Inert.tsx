import type { ReactNode } from 'react';

interface InertProps {
  when: boolean;
  children: ReactNode;
}

/**
 * Does nothing on phones: covered screens are removed from the window there, and screen readers skip content
 * that is `aria-hidden`.
 */
export const Inert = ({ children }: InertProps) => children;
