import { AppState } from 'react-native';
import { isUnlockPending } from '@/app/lock/appLock';
import { navigationRef } from '@/app/shared/navigation';
import { refreshMoneyQueries, refreshShownMoney } from '@/app/shared/queryClient';
import { outdate, outdateAfterPayment, refresh } from '@/money/readings/refresh';

/** Milliseconds between two looks at whether a reading in front has aged. */
const EVERY = 10_000;
/** The same of all that is shown, for an application that stays open over a pause. */
const SELDOM = 300_000;

/** Something came under the lock, where nothing is asked for. */
let hasNews = false;

/** Whatever a push tells of, the customer finds it on the screens. */
export function readNews(): void {
  hasNews = isUnlockPending();
  if (hasNews) return;
  outdate();
  refreshShownMoney();
}

function look(): void {
  if (hasNews) readNews();
  else if (!isUnlockPending()) {
    refresh();
    refreshShownMoney({ onlyAged: true });
  }
}

/** After a payment of the customer's own. */
export function readAfterPayment(): Promise<void> {
  outdateAfterPayment();
  return refreshMoneyQueries();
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
  const isInUse = () => AppState.currentState === 'active' && !isUnlockPending();
  const timers = [
    setInterval(() => isInUse() && refresh({ isUnnoticed: true }), EVERY),
    setInterval(() => isInUse() && look(), SELDOM),
  ];
  return () => {
    stopFollowingRoutes();
    subscription.remove();
    for (const timer of timers) clearInterval(timer);
  };
}
