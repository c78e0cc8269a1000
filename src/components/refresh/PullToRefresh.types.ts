import type { RefreshControlProps } from 'react-native';

/** Whatever else the scroll view hands in belongs to the platform. */
export interface PullToRefreshProps extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  refreshing: boolean;
  onRefresh: () => void;
}
