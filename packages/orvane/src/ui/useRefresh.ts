import { useState } from 'react';

/**
 * Returns the props of `host.PullToRefresh`. The spinner turns only after the customer has pulled, not while
 * a list reloads by itself.
 */
export function useRefresh(refresh: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false);
  const onRefresh = () => {
    setRefreshing(true);
    refresh()
      .catch(() => undefined)
      .finally(() => setRefreshing(false));
  };
  return { refreshing, onRefresh };
}
