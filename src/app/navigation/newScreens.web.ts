import { innerSteps, onInnerSteps } from '@/app/shared/innerSteps';
import { getCurrentRouteKey, navigationRef, openTabLabel } from '@/app/shared/navigation';
import { getOpenDialog, isFocused, isReachable } from '@/platform/getOpenDialog.web';
import { returnLostFocus } from './lostFocus.web';
import type { announceNewScreens as Contract } from './newScreens';

const APP = 'Zelto';
/** In milliseconds. If no heading has appeared after this time, the screen has none. */
const PATIENCE = 10_000;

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

const namePage = (name?: string) => {
  document.title = name ? `${name} – ${APP}` : APP;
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
  const lastFocused = new Map<string, WeakRef<HTMLElement>>();
  let front = getCurrentRouteKey();
  let steps = innerSteps();
  let title: string | null | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const remember = ({ target }: FocusEvent) => {
    // Dialogs, and the elements that keep the focus inside them, are outside `#root`.
    if (front && target instanceof HTMLElement && target.closest('#root')) {
      lastFocused.set(front, new WeakRef(target));
    }
  };

  /** Moves the focus to the element that had it last on this screen, or else to the heading. */
  const giveFocus = () => {
    if (getOpenDialog() || hasFocus()) return;
    const element = front && lastFocused.get(front)?.deref();
    if (element && isReachable(element)) element.focus({ preventScroll: true });
    if (hasFocus()) return;
    // A tab has no heading of its own, only those of its sections further down.
    const heading = openTabLabel() ? undefined : findHeading();
    if (!heading) return;
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  };
  const announce = () => {
    giveFocus();
    const heading = findHeading();
    title = heading?.textContent;
    const name = openTabLabel() ?? heading?.ariaLabel ?? title;
    if (!name) return;
    stopWaiting();
    namePage(name);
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
    namePage();
    observer.observe(document.body, { childList: true, subtree: true });
    document.addEventListener('animationstart', announce);
    timer = setTimeout(stopWaiting, PATIENCE);
    announce();
  };

  const followScreens = () => {
    const next = getCurrentRouteKey();
    if (next === front) return;
    front = next;
    steps = innerSteps();
    announceWhenReady();
  };
  const followSteps = () => {
    if (getCurrentRouteKey() !== front || innerSteps() === steps) return;
    steps = innerSteps();
    // The next step often contains the same button, which must not keep the focus.
    if (front) lastFocused.delete(front);
    if (document.activeElement instanceof HTMLElement && !document.activeElement.matches('input, textarea')) {
      document.activeElement.blur();
    }
    announceWhenReady();
  };

  /**
   * Announces the next question of a form that asks one at a time, and returns whether there is one. Only the
   * heading shows that the question has changed.
   */
  const followQuestions = () => {
    if (openTabLabel() || findHeading()?.textContent === title) return false;
    announceWhenReady();
    return true;
  };

  const stopFollowing = navigationRef.addListener('state', followScreens);
  const stopCounting = onInnerSteps(followSteps);
  document.addEventListener('focusin', remember);
  // If a dialog was opened by Enter in a field or by another dialog, nothing has the focus after it has
  // closed.
  const dialogs = new MutationObserver(giveFocus);
  dialogs.observe(document.body, { childList: true });
  const stopReturning = returnLostFocus(() => front, followQuestions);
  return () => {
    dialogs.disconnect();
    stopReturning();
    stopWaiting();
    stopFollowing();
    stopCounting();
    document.removeEventListener('focusin', remember);
  };
};
