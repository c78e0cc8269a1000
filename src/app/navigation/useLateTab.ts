import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { getOpenRouteName, openRoute, useRouteParams } from '@/app/shared/navigation';
import { isScreenAvailable, resolveRouteName } from '@/app/shared/offeredRoutes';
import type { RootState } from '@/store/rootReducer';
import type { Tab } from './tabsModel';

interface Load {
  isLoading: boolean;
  fetched: boolean;
  error?: unknown;
}

const hasEnded = ({ isLoading, fetched, error }: Load) => !isLoading && (fetched || Boolean(error));

/**
 * Opens the tab that a link leads to, even if the tab bar doesn't have it yet: what the customer may do is
 * known only some moments after the home screen is shown. If the tab doesn't appear for this customer, its
 * screen opens as a route.
 */
export function useLateTab(tabs: readonly Tab[]): void {
  const requestedTab = useRouteParams('BottomTabNavigator');
  const isTabBarFinal = useSelector(
    ({ features, account }: RootState) => hasEnded(features) && hasEnded(account),
  );
  const isInTabBar = tabs.some(({ name }) => name === requestedTab?.screen);
  const delayedTab = useRef<typeof requestedTab>(undefined);
  const handledTab = useRef<typeof requestedTab>(undefined);

  const openRequestedTab = useEffectEvent(() => {
    const { screen, params } = requestedTab ?? {};
    if (handledTab.current === requestedTab || !screen || !isScreenAvailable(screen)) return;
    const isLate = delayedTab.current === requestedTab;
    delayedTab.current = requestedTab;
    if (!isInTabBar && !isTabBarFinal) return;
    handledTab.current = requestedTab;
    const hasOpenedOther = getOpenRouteName() !== tabs[0]?.name;
    if (isLate && hasOpenedOther) return;
    if (!isInTabBar) openRoute({ name: resolveRouteName(screen), params });
    else if (isLate) openRoute({ name: 'BottomTabNavigator', params: { screen, params } });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: any of them may decide where the link opens
  useEffect(() => openRequestedTab(), [requestedTab, isInTabBar, isTabBarFinal]);
}
