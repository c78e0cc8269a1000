import type { ReactNode } from 'react';
import type { ResourceState } from '@/money/resources/resourceState';
import { Page } from './Page';
import type { UnavailableNoticeProps } from './UnavailableNotice';

export interface LoadingOrErrorProps {
  /** State of the data without which the screen can't be shown. */
  state: ResourceState;
  retry: () => unknown;
  /**
   * Why there is no data, if that is known. A back button then replaces the retry button, because a retry
   * wouldn't help.
   */
  reason?: string;
  /** Only with `reason`: a button that leads to an alternative. */
  alternative?: UnavailableNoticeProps['alternative'];
}

/**
 * Shown instead of a screen's `Page` until its data is loaded:
 * `if (state !== 'success') return <LoadingOrError state={state} retry={retry} />`.
 * To React it is the same component as `Page`, so the page keeps its state: typed text is still there once
 * the data is loaded.
 */
export const LoadingOrError: (props: LoadingOrErrorProps) => ReactNode = Page;
