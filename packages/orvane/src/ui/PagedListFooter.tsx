import type { NextPage } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { host } from '../host';

interface PagedListFooterProps {
  page: NextPage;
  /** Shown while the next page is loading. */
  skeleton: ReactNode;
}

/**
 * Footer of a list that is loaded page by page. If the next page can't be loaded, the footer shows an error,
 * because the list would look complete otherwise.
 */
export function PagedListFooter({ page, skeleton }: PagedListFooterProps) {
  if (page.isLoading) return skeleton;
  return page.isError ? <host.LoadError onRetry={page.load} /> : null;
}
