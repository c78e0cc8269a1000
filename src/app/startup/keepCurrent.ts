import { endPauses as endQueryPauses } from '@zelto/norvela';
import { AppState } from 'react-native';
import { isPaying } from '@/api/underWay';
import { isUnlockPending } from '@/app/lock/appLock';
import { navigationRef } from '@/app/shared/navigation';
import { appQueryClient, outdateMoney, readMovedMoney, refreshQueries } from '@/app/shared/queryClient';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import { afterMoney } from '@/money/readings/afterMoney';
import { endPauses, markMovedMoney, outdate, refresh, refreshLive } from '@/money/readings/refresh';
import { watchNetwork } from '@/platform/connection';
import { APP_INITIALIZED } from '@/store/sessionStart';
import { store } from '@/store/store';

/** Milliseconds between two refreshes while the customer is about to agree to a price or a fee. */
const EVERY = 10_000;
/** Milliseconds between two refreshes of everything on the screen while the application stays open. */
const SELDOM = 300_000;

/**
 * Whether news, such as a push message, came while the application was locked or a payment awaited its
 * response. Nothing is reloaded then.
 */
let hasNews = false;

/** Reloads the data on the screen, which may be outdated after a push message or a refused payment. */
export function readNews(): void {
  hasNews = isUnlockPending() || isPaying();
  if (!hasNews) outdate();
}

/** Whether a refresh was skipped because a payment awaited its response. */
let isDue = false;

function look(): void {
  // The data that the customer has agreed to must not change until the payment has ended.
  isDue = isPaying();
  if (isDue) return;
  if (hasNews) readNews();
  else if (!isUnlockPending()) {
    refresh();
    refreshQueries();
  }
}

function lookAnew(): void {
  endPauses();
  endQueryPauses(appQueryClient);
  look();
}

/**
 * Milliseconds to wait before refused requests are repeated. Until a refusal is processed, its request counts
 * as running and wouldn't be sent again.
 */
const UNTIL_ALL_HAVE_HEARD = 500;
let refused: ReturnType<typeof setTimeout> | undefined;

/**
 * Repeats requests that were refused with an old token, now that the session has a new one. They may include
 * those that a session begins with.
 */
export function readRefused(): void {
  clearTimeout(refused);
  refused = setTimeout(() => {
    lookAnew();
    // While the application is locked, this is left to the unlock. While a payment awaits its response, the
    // data that the customer has agreed to must not change.
    if (!isUnlockPending() && !isPaying()) store.dispatch({ type: APP_INITIALIZED });
  }, UNTIL_ALL_HAVE_HEARD);
}

/** Reloads everything about money after a payment of the customer, balances first. */
export function readMoneyAgain(): Promise<void> {
  markMovedMoney();
  return afterMoney(() => {
    const isRead = readMovedMoney();
    // Also catches up on a refresh that was skipped while the payment awaited its response.
    look();
    return isRead;
  });
}

/** What the customer has, from two readings that are loaded at different times. */
const readHoldings = () => {
  const state = store.getState();
  return [state.balance.data, balanceWalletSelectors(state).data.wallet?.currencies] as const;
};

/** Returns the amounts without their worth, which changes with every price. */
const amountsOf = (holdings: ReturnType<typeof readHoldings>[number]) =>
  holdings?.map(({ currency, amount }) => `${amount} ${currency}`).join();

/**
 * Marks all data about money as outdated when an amount changes in one place, so that money that has arrived
 * shows on every screen.
 */
function followHoldings(): () => void {
  let known = readHoldings();
  return store.subscribe(() => {
    const before = known;
    known = readHoldings();
    if (known.some((now, at) => now !== before[at] && amountsOf(now) !== amountsOf(before[at])))
      outdateMoney();
  });
}

/**
 * Keeps money, prices and fees on the screen current. They are refreshed when another screen comes to the
 * front, also after an unlock, when the customer or the connection returns, and at intervals, which are
 * shorter while the customer is about to agree to a price or a fee. Returns the function that ends this.
 */
export function keepCurrent(): () => void {
  const stopFollowingHoldings = followHoldings();
  const stopFollowingRoutes = navigationRef.addListener('state', look);
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') lookAnew();
  });
  const isInUse = () => AppState.currentState === 'active' && !isUnlockPending();
  let isLooking = true;
  watchNetwork((isOnline) => isOnline && isLooking && isInUse() && lookAnew());
  const timers = [
    setInterval(() => isInUse() && !isPaying() && (hasNews || isDue ? look() : refreshLive()), EVERY),
    setInterval(() => isInUse() && look(), SELDOM),
  ];
  return () => {
    isLooking = false;
    stopFollowingHoldings();
    stopFollowingRoutes();
    subscription.remove();
    for (const timer of timers) clearInterval(timer);
  };
}
