import type { ReactNode } from 'react';
import type { ReadingState } from '@/money/readings/readingState';
import { Page } from './Page';

export interface MissingProps {
  /** Of what the screen can't do without. */
  state: ReadingState;
  retry: () => unknown;
  /** Why it can't do without, where more is known than that. */
  reason?: string;
}

/**
 * In place of a screen's `Page` while what it shows isn't known: `if (state !== 'known') return <Missing state={state} retry={retry} />`.
 * It is that same page to React, so that what was typed there is there again once it is known.
 */
export const Missing: (props: MissingProps) => ReactNode = Page;
