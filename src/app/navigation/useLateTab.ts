import { useEffect, useEffectEvent, useRef } from 'react';
import { useSelector } from 'react-redux';
import { openRoute, openRouteName, useRouteParams } from '@/app/shared/navigation';
import { isOffered, routeBehind } from '@/app/shared/offeredRoutes';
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
  const wanted = useRouteParams('BottomTabNavigator');
  const isComplete = useSelector(
    ({ features, account }: RootState) => hasEnded(features) && hasEnded(account),
  );
  const isThere = tabs.some(({ name }) => name === wanted?.screen);
  const late = useRef<typeof wanted>(undefined);
  const settled = useRef<typeof wanted>(undefined);

  const settle = useEffectEvent(() => {
    const { screen, params } = wanted ?? {};
    if (settled.current === wanted || !screen || !isOffered(screen)) return;
    const isLate = late.current === wanted;
    late.current = wanted;
    if (!isThere && !isComplete) return;
    settled.current = wanted;
    // The customer has opened something else meanwhile, so the tab doesn't open.
    if (isLate && openRouteName() !== tabs[0]?.name) return;
    if (!isThere) openRoute({ name: routeBehind(screen), params });
    else if (isLate) openRoute({ name: 'BottomTabNavigator', params: { screen, params } });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: any of them may decide where the link opens
  // link opens
  useEffect(() => settle(), [wanted, isThere, isComplete]);
}
