import type { ReactNode } from 'react';
import type { ReadingState } from '@/money/readings/readingState';
import type { ClosedProps } from './ClosedNotice';
import { Page } from './Page';

export interface MissingProps {
  /** State of the data without which the screen can't be shown. */
  state: ReadingState;
  retry: () => unknown;
  /** Why there is no data, if that is known. The customer is then led back, because a retry wouldn't help. */
  reason?: string;
  /** Only with `reason`: a button that leads to an alternative. */
  wayOn?: ClosedProps['wayOn'];
}

/**
 * Shown instead of a screen's `Page` until its data is known:
 * `if (state !== 'known') return <Missing state={state} retry={retry} />`.
 * To React it is the same component as `Page`, so the page keeps its state: typed text is still there once
 * the data is known.
 */
export const Missing: (props: MissingProps) => ReactNode = Page;
