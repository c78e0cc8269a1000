import { Loader } from '@zelto/norvela';
import type { ReadingState } from '@/money/readings/readingState';
import { Page } from './Page';
import { Unloaded } from './Unloaded';

export interface MissingProps {
  /** Of what the screen can't do without. */
  state: ReadingState;
  retry: () => unknown;
  /** Why it can't do without, where more is known than that. */
  reason?: string;
}

/** In place of a screen while what it shows isn't known: `if (state !== 'known') return <Missing state={state} retry={retry} />`. */
export const Missing = ({ state, retry, reason }: MissingProps) => (
  <Page>{state === 'failed' ? <Unloaded onRetry={retry} reason={reason} /> : <Loader />}</Page>
);
