import { AppState } from 'react-native';
import { isUnlockPending } from '@/app/lock/appLock';
import { navigationRef } from '@/app/shared/navigation';
import { refreshMoneyQueries } from '@/app/shared/queryClient';
import { outdate, refresh } from '@/money/readings/refresh';

/** Milliseconds between two looks at whether something in front has aged. */
const EVERY = 10_000;

function look(): void {
  if (isUnlockPending()) return;
  refresh();
  refreshMoneyQueries({ onlyStale: true });
}

/** Whatever a push tells of, the customer finds it on the screens. */
export function readNews(): void {
  outdate();
  refreshMoneyQueries();
}

/**
 * Whoever looks at money, prices or fees sees today's. These are the moments at which what stands there may be old: another
 * screen comes to the front, also from under the lock; the customer comes back; and time passes.
 */
export function keepCurrent(): () => void {
  const stopFollowingRoutes = navigationRef.addListener('state', look);
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') look();
  });
  const timer = setInterval(() => {
    if (AppState.currentState === 'active' && !isUnlockPending()) refresh({ onlyKnown: true });
  }, EVERY);
  return () => {
    stopFollowingRoutes();
    subscription.remove();
    clearInterval(timer);
  };
}
