import { resetQueryBackoff } from '@zelto/norvela';
import { AppState } from 'react-native';
import { isPaying } from '@/api/pendingPayments';
import { createLogoutCheck } from '@/api/userEpoch';
import { isUnlockPending } from '@/app/lock/appLock';
import { navigationRef } from '@/app/shared/navigation';
import {
  appQueryClient,
  invalidateMoneyQueries,
  refetchMoneyQueries,
  refetchMovements,
  refetchTransactions,
  refreshQueries,
} from '@/app/shared/queryClient';
import { i18n } from '@/i18n/i18n';
import { balanceWalletSelectors } from '@/money/balances/balancesModel';
import {
  expireMoneyData,
  loadIfStale,
  markMovedMoney,
  pollResources,
  refresh,
  refreshAll,
  resetBackoff,
} from '@/money/resources/refresh';
import { resources } from '@/money/resources/resources';
import { runAfterBalances } from '@/money/resources/runAfterBalances';
import { watchNetwork } from '@/platform/connection';
import { APP_INITIALIZED } from '@/store/sessionStart';
import { store } from '@/store/store';

/** Milliseconds between two refreshes while the customer is about to agree to a price or a fee. */
const LIVE_INTERVAL = 10_000;
/** Milliseconds between two refreshes of everything on the screen while the application stays open. */
const REFRESH_INTERVAL = 300_000;

/**
 * Whether the data on the screen is reloaded later: a push message came while the application was locked or a
 * payment awaited its response, or the customer has selected another language.
 */
let hasNews = false;

/** Reloads the data on the screen, which may be outdated after a push message or a refused payment. */
export function reloadScreenData(): void {
  hasNews = isUnlockPending() || isPaying();
  if (!hasNews) refreshAll();
}

/** Whether a refresh was skipped because a payment awaited its response. */
let isRefreshDue = false;

function refreshScreenData(): void {
  // The data that the customer has agreed to must not change until the payment has ended.
  isRefreshDue = isPaying();
  if (isRefreshDue) return;
  if (hasNews) {
    reloadScreenData();
    return;
  }
  if (isUnlockPending()) return;
  refresh();
  refreshQueries();
}

function refreshWithoutBackoff(): void {
  resetBackoff();
  resetQueryBackoff(appQueryClient);
  refreshScreenData();
}

/**
 * Milliseconds to wait before refused requests are repeated. Until its refusal has been processed, a request
 * is regarded as running and isn't sent again.
 */
const REPEAT_DELAY = 500;
let repeatTimer: ReturnType<typeof setTimeout> | undefined;

/**
 * Repeats requests that were refused with an old token, now that the session has a new one. They may include
 * those that a session begins with.
 */
export function repeatRefusedRequests(): void {
  clearTimeout(repeatTimer);
  repeatTimer = setTimeout(() => {
    refreshWithoutBackoff();
    // If the application is locked, the unlock dispatches this action later. While a payment awaits its
    // response, the data that the customer has agreed to must not change.
    if (!isUnlockPending() && !isPaying()) store.dispatch({ type: APP_INITIALIZED });
  }, REPEAT_DELAY);
}

/** The customer's balances, from two places in the store that are loaded at different times. */
const getBalances = () => {
  const state = store.getState();
  return [state.balance.data, balanceWalletSelectors(state).data.wallet?.currencies] as const;
};

type Balances = ReturnType<typeof getBalances>;

/** Joins the amounts without their value in money, which changes with every price. */
const joinAmounts = (balances: Balances[number]) =>
  balances?.map(({ currency, amount }) => `${amount} ${currency}`).join();

const hasNewAmount = (balances: Balances, previousBalances: Balances) =>
  balances.some((currentBalances, index) => {
    // Most changes of the store leave the balances alone, so their amounts needn't be compared.
    if (currentBalances === previousBalances[index]) return false;
    return joinAmounts(currentBalances) !== joinAmounts(previousBalances[index]);
  });

/**
 * Milliseconds after a payment at which balances and transactions are loaded again. Many payments are settled only
 * after their response, and not every customer gets the push message that tells of it.
 */
const SETTLEMENT_CHECKS = [10_000, 30_000];

const areBalancesKnown = () => resources.balances.selectState(store.getState()) === 'success';

/**
 * Loads the balances again. If an amount has changed, outdated data on the screen is refreshed too, otherwise only the
 * transactions: money that was sent has left the balance before it arrives.
 */
async function checkSettlement(): Promise<void> {
  // During a payment, the data that the customer has agreed to must not change. An unlock refreshes it anyway.
  if (isUnlockPending() || isPaying()) return;
  const checkedAt = Date.now();
  const previousBalances = getBalances();
  const options = { maxAgeMs: 0, forceReload: true };
  const [areBalancesFresh] = await Promise.all([
    loadIfStale(resources.balances, options),
    loadIfStale(resources.totals, options),
  ]);
  if (hasNewAmount(getBalances(), previousBalances)) {
    expireMoneyData(checkedAt);
    // `watchBalances` does this too, but the store tells it of the new amount only later.
    invalidateMoneyQueries();
    refreshScreenData();
  } else if (areBalancesFresh) refetchTransactions();
  // During an outage, customers would take the error message of a list for a failed payment. The payment's result
  // shows none, and must not say "Done!" after a cancellation.
  else refetchMovements();
}

/** Reloads everything about money after a payment of the customer, balances first. */
export function reloadAfterPayment(): Promise<void> {
  const hasLoggedOut = createLogoutCheck();
  // After a lost response, the balances are missing, and this function is called until they are loaded. Checks
  // between these calls would only add requests.
  const wereBalancesKnown = areBalancesKnown();
  markMovedMoney();
  for (const delay of SETTLEMENT_CHECKS)
    setTimeout(() => {
      if (!hasLoggedOut() && (wereBalancesKnown || areBalancesKnown())) checkSettlement();
    }, delay);
  return runAfterBalances(() => {
    const refetching = refetchMoneyQueries();
    // Also catches up on a refresh that was skipped while the payment awaited its response.
    refreshScreenData();
    return refetching;
  });
}

/**
 * Marks all queries about money as outdated when an amount changes in one of the two places, so that money
 * that has arrived shows on every screen.
 */
function watchBalances(): () => void {
  let balances = getBalances();
  return store.subscribe(() => {
    const previousBalances = balances;
    balances = getBalances();
    if (hasNewAmount(balances, previousBalances)) invalidateMoneyQueries();
  });
}

/**
 * Has all data loaded again soon after the customer has selected another language, because the exchange words
 * some of it: when another screen opens, or within `LIVE_INTERVAL`.
 */
function watchLanguage(): () => void {
  let { language } = i18n;
  const markOutdated = (newLanguage: string) => {
    // The event also comes when the exchange's texts have been loaded.
    if (newLanguage === language) return;
    language = newLanguage;
    hasNews = true;
    appQueryClient.invalidateQueries({ refetchType: 'none' });
  };
  i18n.on('languageChanged', markOutdated);
  return () => i18n.off('languageChanged', markOutdated);
}

/**
 * Keeps money, prices and fees on the screen current. They are refreshed when another screen comes to the
 * front, also after an unlock, when the customer or the connection returns, and at intervals, which are
 * shorter while the customer is about to agree to a price or a fee. Returns the function that ends this.
 */
export function startAutoRefresh(): () => void {
  const isInUse = () => AppState.currentState === 'active' && !isUnlockPending();
  const refreshLiveData = () => {
    if (!isInUse() || isPaying()) return;
    if (hasNews || isRefreshDue) refreshScreenData();
    else pollResources();
  };

  const unsubscribeFromBalances = watchBalances();
  const unsubscribeFromLanguage = watchLanguage();
  const unsubscribeFromRoutes = navigationRef.addListener('state', refreshScreenData);
  const subscription = AppState.addEventListener('change', (state) => {
    if (state === 'active') refreshWithoutBackoff();
  });
  // `watchNetwork` returns no function that ends it, so the listener checks whether it is still wanted.
  let isRunning = true;
  watchNetwork((isOnline) => {
    if (isOnline && isRunning && isInUse()) refreshWithoutBackoff();
  });
  const liveTimer = setInterval(refreshLiveData, LIVE_INTERVAL);
  const refreshTimer = setInterval(() => {
    if (isInUse()) refreshScreenData();
  }, REFRESH_INTERVAL);
  return () => {
    isRunning = false;
    unsubscribeFromBalances();
    unsubscribeFromLanguage();
    unsubscribeFromRoutes();
    subscription.remove();
    clearInterval(liveTimer);
    clearInterval(refreshTimer);
  };
}
