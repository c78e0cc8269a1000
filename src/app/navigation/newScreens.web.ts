import { innerSteps, onInnerSteps } from '@/app/shared/innerSteps';
import { frontRouteKey, navigationRef, openTabLabel } from '@/app/shared/navigation';
import { isInFront, isReachable, openDialog } from '@/platform/openDialog.web';
import { returnLostFocus } from './lostFocus.web';
import type { tellNewScreens as Contract } from './newScreens';

const APP = 'Zelto';
/** A screen whose heading hasn't come by then has none. */
const PATIENCE = 10_000;

/** One that enters is hidden until its animation begins. */
const findHeading = () =>
  [...document.querySelectorAll<HTMLElement>('[role=heading], h1, h2, h3')].find(
    (heading) =>
      isInFront(heading) &&
      !heading.closest('[aria-modal]') &&
      getComputedStyle(heading).visibility === 'visible',
  );

const namePage = (name?: string) => {
  document.title = name ? `${name} – ${APP}` : APP;
};

/** A pressed tab keeps the focus, and so does a field of the screen that wants to be typed into. */
const hasFocus = () => {
  const { activeElement } = document;
  return activeElement !== null && activeElement !== document.body && isReachable(activeElement);
};

/**
 * Whoever can't see a new screen, or a new step of it, hears its heading, which also names the page. Back on an earlier
 * screen they go on where they were.
 */
export const tellNewScreens: typeof Contract = () => {
  const leftAt = new Map<string, WeakRef<HTMLElement>>();
  let front = frontRouteKey();
  let steps = innerSteps();
  let title: string | null | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  const remember = ({ target }: FocusEvent) => {
    // Dialogs, and the ends of their round, stand beside the screens.
    if (front && target instanceof HTMLElement && target.closest('#root')) {
      leftAt.set(front, new WeakRef(target));
    }
  };

  /** To whoever had it on this screen before, else to the heading. */
  const giveFocus = () => {
    if (openDialog() || hasFocus()) return;
    const place = front && leftAt.get(front)?.deref();
    if (place && isReachable(place)) place.focus({ preventScroll: true });
    if (hasFocus()) return;
    // A tab begins with its parts: their headings stand further down, and none of them is the page's.
    const heading = openTabLabel() ? undefined : findHeading();
    if (!heading) return;
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  };
  const tell = () => {
    giveFocus();
    const heading = findHeading();
    title = heading?.textContent;
    const name = openTabLabel() ?? heading?.ariaLabel ?? title;
    if (!name) return;
    stopWaiting();
    namePage(name);
  };
  // Its script, its data or a dialog may keep a screen from showing its heading at once.
  const changes = new MutationObserver(tell);
  const stopWaiting = () => {
    clearTimeout(timer);
    changes.disconnect();
    document.removeEventListener('animationstart', tell);
  };
  const tellSoon = () => {
    stopWaiting();
    namePage();
    changes.observe(document.body, { childList: true, subtree: true });
    document.addEventListener('animationstart', tell);
    timer = setTimeout(stopWaiting, PATIENCE);
    tell();
  };

  const followScreens = () => {
    const next = frontRouteKey();
    if (next === front) return;
    front = next;
    steps = innerSteps();
    tellSoon();
  };
  const followSteps = () => {
    if (frontRouteKey() !== front || innerSteps() === steps) return;
    steps = innerSteps();
    // The button that led here often stands there again.
    if (front) leftAt.delete(front);
    if (document.activeElement instanceof HTMLElement && !document.activeElement.matches('input, textarea')) {
      document.activeElement.blur();
    }
    tellSoon();
  };

  /** The next question of a form that asks one after the other is known by its heading alone. */
  const followQuestions = () => {
    if (openTabLabel() || findHeading()?.textContent === title) return false;
    tellSoon();
    return true;
  };

  const stopFollowing = navigationRef.addListener('state', followScreens);
  const stopCounting = onInnerSteps(followSteps);
  document.addEventListener('focusin', remember);
  // A dialog that a field's Enter or another dialog has opened leaves the focus nowhere.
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
