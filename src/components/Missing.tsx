import type { ReactNode } from 'react';
import type { ReadingState } from '@/money/readings/readingState';
import type { ClosedProps } from './ClosedNotice';
import { Page } from './Page';

export interface MissingProps {
  /** Of what the screen can't do without. */
  state: ReadingState;
  retry: () => unknown;
  /** Why there is nothing to wait for, where that is known: it leads back instead of trying again. */
  reason?: string;
  /** With a reason: another way to what the customer wants. */
  wayOn?: ClosedProps['wayOn'];
}

/**
 * In place of a screen's `Page` while what it shows isn't known: `if (state !== 'known') return <Missing state={state} retry={retry} />`.
 * It is that same page to React, so that what was typed there is there again once it is known.
 */
export const Missing: (props: MissingProps) => ReactNode = Page;
