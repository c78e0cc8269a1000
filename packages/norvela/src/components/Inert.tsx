import type { ReactNode } from 'react';

interface InertProps {
  when: boolean;
  children: ReactNode;
}

/** The phones take what is covered off the screen, and keep out of what is `aria-hidden`. */
export const Inert = ({ children }: InertProps) => children;
