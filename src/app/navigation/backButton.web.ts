import { flushSync } from 'react-dom';
import { getInnerStepCount, subscribeToInnerSteps } from '@/app/shared/innerSteps';
import { getOpenTabLabel, getRootRoutes, navigationRef } from '@/app/shared/navigation';
import { onEscape, pressBackKey } from '@/platform/backKey.web';
import { getOpenDialog } from '@/platform/getOpenDialog.web';
import type { watchBackButton as Contract } from './backButton';

/**
 * Returns how many steps back are possible within the application: between screens, between tabs and inside
 * screens.
 */
function getAppDepth(): number {
  const routes = getRootRoutes() ?? [];
  const stepsBetweenScreens = Math.max(0, routes.length - 1);
  const stepsBetweenTabs = routes.reduce((sum, { state }) => {
    const hasTabs = state && 'history' in state && Array.isArray(state.history);
    const visitedTabs = hasTabs ? state.history.length : 1;
    return sum + visitedTabs - 1;
  }, 0);
  return stepsBetweenScreens + stepsBetweenTabs + getInnerStepCount();
}

/** Returns the position in the browser's history. The first page of the application is 0. */
const getHistoryDepth = (): number => history.state?.depth ?? 0;

const navigateBack = () => {
  if (navigationRef.canGoBack()) navigationRef.goBack();
};

function goBack(): void {
  // In the browser, dialogs listen for Escape and not for the back button.
  if (getOpenDialog()) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  else if (!pressBackKey()) navigateBack();
}

/**
 * Makes the browser's back button work like that of a phone. The browser's history gets an entry for each
 * step back that the application can make, so that the button doesn't leave the application before its first
 * screen.
 */
export const watchBackButton: typeof Contract = () => {
  /** Whether the browser or the application is going back, so that their depths differ for a moment. */
  let isGoingBack = false;

  const syncHistory = () => {
    if (isGoingBack) return;
    const appDepth = getAppDepth();
    for (let depth = getHistoryDepth() + 1; depth <= appDepth; depth += 1) history.pushState({ depth }, '');
    if (getHistoryDepth() > appDepth) {
      isGoingBack = true;
      history.go(appDepth - getHistoryDepth());
    }
  };
  const handlePopState = () => {
    if (!isGoingBack && getHistoryDepth() < getAppDepth()) {
      // Goes back synchronously and compares the history only afterwards, because `syncHistory` would add the
      // entry of this step again.
      isGoingBack = true;
      flushSync(goBack);
    }
    isGoingBack = false;
    syncHistory();
  };

  // Escape doesn't leave a tab, because that would open the previous one. The introduction to the Web3 wallet
  // is an exception, because it has no tab label.
  onEscape(() => {
    if (!getOpenTabLabel()) navigateBack();
  });
  // A reload keeps the browser's history, but not the screens.
  syncHistory();
  const unsubscribeFromRoutes = navigationRef.addListener('state', syncHistory);
  const unsubscribeFromSteps = subscribeToInnerSteps(syncHistory);
  window.addEventListener('popstate', handlePopState);
  return () => {
    unsubscribeFromRoutes();
    unsubscribeFromSteps();
    window.removeEventListener('popstate', handlePopState);
  };
};
