import type { RefreshControlProps } from 'react-native';

/** The other props that the scroll view passes depend on the platform. */
export interface PullToRefreshProps extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  refreshing: boolean;
  onRefresh: () => void;
}
