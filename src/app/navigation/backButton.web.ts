import { flushSync } from 'react-dom';
import { innerSteps, onInnerSteps } from '@/app/shared/innerSteps';
import { getRootRoutes, navigationRef, openTabLabel } from '@/app/shared/navigation';
import { onEscape, pressBackKey } from '@/platform/backKey.web';
import { getOpenDialog } from '@/platform/getOpenDialog.web';
import type { followBackButton as Contract } from './backButton';

/**
 * Returns how many steps back are possible within the application: between screens, between tabs and inside
 * screens.
 */
function getAppDepth(): number {
  const routes = getRootRoutes() ?? [];
  const throughTabs = routes.reduce((sum, { state }) => {
    const visited = state && 'history' in state && Array.isArray(state.history) ? state.history.length : 1;
    return sum + visited - 1;
  }, 0);
  return Math.max(0, routes.length - 1) + throughTabs + innerSteps();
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
export const followBackButton: typeof Contract = () => {
  let isMoving = false;

  const syncHistory = () => {
    if (isMoving) return;
    const appDepth = getAppDepth();
    for (let next = getHistoryDepth() + 1; next <= appDepth; next += 1)
      history.pushState({ depth: next }, '');
    if (getHistoryDepth() > appDepth) {
      isMoving = true;
      history.go(appDepth - getHistoryDepth());
    }
  };
  const handlePopState = () => {
    if (!isMoving && getHistoryDepth() < getAppDepth()) {
      // Goes back synchronously and compares the history only afterwards, because `syncHistory` would add the
      // entry of this step again.
      isMoving = true;
      flushSync(goBack);
    }
    isMoving = false;
    syncHistory();
  };

  // Escape doesn't leave a tab, because that would open the previous one.
  onEscape(() => openTabLabel() || navigateBack());
  // A reload keeps the browser's history, but not the screens.
  syncHistory();
  const stopFollowing = navigationRef.addListener('state', syncHistory);
  const stopCounting = onInnerSteps(syncHistory);
  window.addEventListener('popstate', handlePopState);
  return () => {
    stopFollowing();
    stopCounting();
    window.removeEventListener('popstate', handlePopState);
  };
};
