import type { RefreshControlProps } from 'react-native';

/** The scroll view passes further props to its refresh control, depending on the platform. */
export interface PullToRefreshProps extends Omit<RefreshControlProps, 'refreshing' | 'onRefresh'> {
  /** Whether the indicator stays after the pull, because the data is still loading. */
  refreshing?: boolean;
  onRefresh: () => void;
}
