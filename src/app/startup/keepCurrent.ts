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

/** Milliseconds between two looks at what somebody is about to agree to. */
const EVERY = 10_000;
/** The same of all that is shown, for an application that stays open over a pause. */
const SELDOM = 300_000;

/** Something came under the lock, or while a payment's answer was awaited, where nothing is asked for. */
let hasNews = false;

/** Whatever a push tells of, the customer finds it on the screens. */
export function readNews(): void {
  hasNews = isUnlockPending() || isPaying();
  if (!hasNews) outdate();
}

/** Somebody came to look meanwhile. */
let isDue = false;

function look(): void {
  // What was agreed to stands until the payment has ended.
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

/** Milliseconds. A question whose refusal is still being read counts as one that is on its way, and isn't asked again. */
const UNTIL_ALL_HAVE_HEARD = 500;
let refused: ReturnType<typeof setTimeout> | undefined;

/** Something was refused, and there is a new token now. It may be what a session begins with. */
export function readRefused(): void {
  clearTimeout(refused);
  refused = setTimeout(() => {
    lookAnew();
    // Else the unlock does so, or what was agreed to still stands.
    if (!isUnlockPending() && !isPaying()) store.dispatch({ type: APP_INITIALIZED });
  }, UNTIL_ALL_HAVE_HEARD);
}

/** After a payment of the customer's own. */
export function readMoneyAgain(): Promise<void> {
  markMovedMoney();
  return afterMoney(() => {
    const isRead = readMovedMoney();
    // Also what was due while its answer was awaited.
    look();
    return isRead;
  });
}

/** The two readings that tell what the customer has, each at its own time. */
const readHoldings = () => {
  const state = store.getState();
  return [state.balance.data, balanceWalletSelectors(state).data.wallet?.currencies] as const;
};

/** Prices change what money is worth, and not how much there is. */
const amountsOf = (holdings: ReturnType<typeof readHoldings>[number]) =>
  holdings?.map(({ currency, amount }) => `${amount} ${currency}`).join();

/** Nobody sees money that has arrived in one place and is missing in another. */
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
 * Whoever looks at money, prices or fees sees today's. These are the moments at which what stands there may be old: another
 * screen comes to the front, also from under the lock; the customer comes back, or the network; and time passes, which matters to
 * whoever is about to agree to a price or a fee.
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
