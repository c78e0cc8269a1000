import type { NextPage } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { host } from '../host';

interface ListEndProps {
  page: NextPage;
  /** Shown while the next page is loading. */
  skeleton: ReactNode;
}

/** End of a list with more pages. Reports a failed page, since the list would look complete otherwise. */
export function ListEnd({ page, skeleton }: ListEndProps) {
  if (page.isLoading) return skeleton;
  return page.hasFailed ? <host.Unloaded onRetry={page.load} /> : null;
}
