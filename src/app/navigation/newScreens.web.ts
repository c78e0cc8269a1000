import { getInnerStepCount, subscribeToInnerSteps } from '@/app/shared/innerSteps';
import { getCurrentRouteKey, getOpenTabLabel, navigationRef } from '@/app/shared/navigation';
import { getOpenDialog, isFocused, isReachable } from '@/platform/getOpenDialog.web';
import { returnLostFocus } from './lostFocus.web';
import type { announceNewScreens as Contract } from './newScreens';

const APP = 'Zelto';
/** In milliseconds. If no heading has appeared after this time, the screen has none. */
const HEADING_TIMEOUT = 10_000;

/**
 * Returns the first visible heading of the open screen. A screen that slides in is hidden until its animation
 * begins.
 */
const findHeading = () =>
  [...document.querySelectorAll<HTMLElement>('[role=heading], h1, h2, h3')].find(
    (heading) =>
      isFocused(heading) &&
      !heading.closest('[aria-modal]') &&
      getComputedStyle(heading).visibility === 'visible',
  );

const setPageTitle = (screenName?: string) => {
  document.title = screenName ? `${screenName} – ${APP}` : APP;
};

/**
 * Whether a control already has the focus, such as a tab that was pressed or a field that has focused itself.
 */
const hasFocus = () => {
  const { activeElement } = document;
  return activeElement !== null && activeElement !== document.body && isReachable(activeElement);
};

/**
 * Moves the focus to the heading of each new screen, or of a new step in it, so that screen readers announce
 * it. The heading is also used as the page title. Back on an earlier screen, the focus returns to where it
 * was.
 */
export const announceNewScreens: typeof Contract = () => {
  /** By the key of the route. */
  const lastFocusedElements = new Map<string, WeakRef<HTMLElement>>();
  let currentRouteKey = getCurrentRouteKey();
  let stepCount = getInnerStepCount();
  let headingText: string | null | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const storeFocusedElement = ({ target }: FocusEvent) => {
    // Dialogs, and the elements that keep the focus inside them, are outside `#root`.
    if (currentRouteKey && target instanceof HTMLElement && target.closest('#root')) {
      lastFocusedElements.set(currentRouteKey, new WeakRef(target));
    }
  };

  /** Moves the focus to the element that had it last on this screen, or else to the heading. */
  const restoreFocus = () => {
    if (getOpenDialog() || hasFocus()) return;
    const lastFocused = currentRouteKey && lastFocusedElements.get(currentRouteKey)?.deref();
    if (lastFocused && isReachable(lastFocused)) lastFocused.focus({ preventScroll: true });
    if (hasFocus()) return;
    // A tab has no heading of its own, only those of its sections further down.
    const heading = getOpenTabLabel() ? undefined : findHeading();
    if (!heading) return;
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  };
  const announce = () => {
    restoreFocus();
    const heading = findHeading();
    headingText = heading?.textContent;
    const screenName = getOpenTabLabel() ?? heading?.ariaLabel ?? headingText;
    if (!screenName) return;
    stopWaiting();
    setPageTitle(screenName);
  };
  // The heading may appear later: after the screen's script or data has loaded, or a dialog has closed.
  const observer = new MutationObserver(announce);
  const stopWaiting = () => {
    clearTimeout(timer);
    observer.disconnect();
    document.removeEventListener('animationstart', announce);
  };
  const announceWhenReady = () => {
    stopWaiting();
    setPageTitle();
    observer.observe(document.body, { childList: true, subtree: true });
    document.addEventListener('animationstart', announce);
    timer = setTimeout(stopWaiting, HEADING_TIMEOUT);
    announce();
  };

  const handleRouteChange = () => {
    const newRouteKey = getCurrentRouteKey();
    if (newRouteKey === currentRouteKey) return;
    currentRouteKey = newRouteKey;
    stepCount = getInnerStepCount();
    announceWhenReady();
  };
  const handleStepChange = () => {
    if (getCurrentRouteKey() !== currentRouteKey || getInnerStepCount() === stepCount) return;
    stepCount = getInnerStepCount();
    // The next step often contains the same button, which must not keep the focus.
    if (currentRouteKey) lastFocusedElements.delete(currentRouteKey);
    if (document.activeElement instanceof HTMLElement && !document.activeElement.matches('input, textarea')) {
      document.activeElement.blur();
    }
    announceWhenReady();
  };

  /**
   * Announces the next question of a form that asks one at a time, and returns whether there is one. Only the
   * heading shows that the question has changed.
   */
  const announceNextQuestion = () => {
    if (getOpenTabLabel() || findHeading()?.textContent === headingText) return false;
    announceWhenReady();
    return true;
  };

  const unsubscribeFromRoutes = navigationRef.addListener('state', handleRouteChange);
  const unsubscribeFromSteps = subscribeToInnerSteps(handleStepChange);
  document.addEventListener('focusin', storeFocusedElement);
  // If a dialog was opened by Enter in a field or by another dialog, nothing has the focus after it has
  // closed.
  const dialogObserver = new MutationObserver(restoreFocus);
  dialogObserver.observe(document.body, { childList: true });
  const stopReturningFocus = returnLostFocus(() => currentRouteKey, announceNextQuestion);
  return () => {
    dialogObserver.disconnect();
    stopReturningFocus();
    stopWaiting();
    unsubscribeFromRoutes();
    unsubscribeFromSteps();
    document.removeEventListener('focusin', storeFocusedElement);
  };
};
