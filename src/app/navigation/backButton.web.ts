import { flushSync } from 'react-dom';
import { innerSteps, onInnerSteps } from '@/app/shared/innerSteps';
import { navigationRef, openTabLabel, rootRoutes } from '@/app/shared/navigation';
import { onEscape, pressBackKey } from '@/platform/backKey.web';
import { openDialog } from '@/platform/openDialog.web';
import type { followBackButton as Contract } from './backButton';

/** How often one can go back within the application: from screen to screen, through the tabs and inside screens. */
function depth(): number {
  const routes = rootRoutes() ?? [];
  const throughTabs = routes.reduce((sum, { state }) => {
    const visited = state && 'history' in state && Array.isArray(state.history) ? state.history.length : 1;
    return sum + visited - 1;
  }, 0);
  return Math.max(0, routes.length - 1) + throughTabs + innerSteps();
}

/** The place in the browser's history; the first page of the application is 0. */
const place = (): number => history.state?.depth ?? 0;

const leave = () => {
  if (navigationRef.canGoBack()) navigationRef.goBack();
};

function goBack(): void {
  // The browser's dialogs listen to Escape, not to the back key.
  if (openDialog()) document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape' }));
  else if (!pressBackKey()) leave();
}

/**
 * The browser's back button does what a phone's back key does. The browser's history has an entry for each step back
 * that the application can make, so that the button never leaves it before the first screen.
 */
export const followBackButton: typeof Contract = () => {
  let isMoving = false;

  const follow = () => {
    if (isMoving) return;
    const wanted = depth();
    for (let next = place() + 1; next <= wanted; next += 1) history.pushState({ depth: next }, '');
    if (place() > wanted) {
      isMoving = true;
      history.go(wanted - place());
    }
  };
  const arrive = () => {
    if (!isMoving && place() < depth()) {
      // Drawn at once, and followed only then: the step that is being undone would get its entry back.
      isMoving = true;
      flushSync(goBack);
    }
    isMoving = false;
    follow();
  };

  // From a tab it would lead to whatever tab was open before.
  onEscape(() => openTabLabel() || leave());
  // A reload keeps the history, but not the screens.
  follow();
  const stopFollowing = navigationRef.addListener('state', follow);
  const stopCounting = onInnerSteps(follow);
  window.addEventListener('popstate', arrive);
  return () => {
    stopFollowing();
    stopCounting();
    window.removeEventListener('popstate', arrive);
  };
};
