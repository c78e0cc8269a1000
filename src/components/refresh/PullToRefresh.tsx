import { useTheme } from '@zelto/norvela';
import { RefreshControl } from 'react-native';
import type { PullToRefreshProps } from './PullToRefresh.types';

/** The refresh control of a scroll view or a list. */
export function PullToRefresh(props: PullToRefreshProps) {
  const { theme } = useTheme();
  return (
    <RefreshControl
      refreshing={false}
      tintColor={theme.textColor.primary}
      colors={[theme.textColor.primary]}
      progressBackgroundColor={theme.bg.neutralLightest}
      {...props}
    />
  );
}
