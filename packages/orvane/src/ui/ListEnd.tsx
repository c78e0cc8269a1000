import type { NextPage } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { host } from '../host';

interface ListEndProps {
  page: NextPage;
  /** Stands for what is on its way. */
  skeleton: ReactNode;
}

/** Below a list with more pages. Without a word about a page that failed, the list would look complete. */
export function ListEnd({ page, skeleton }: ListEndProps) {
  if (page.isLoading) return skeleton;
  return page.hasFailed ? <host.Unloaded onRetry={page.load} /> : null;
}
