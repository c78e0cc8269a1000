import { innerSteps, onInnerSteps } from '@/app/shared/innerSteps';
import { frontRouteKey, navigationRef } from '@/app/shared/navigation';
import { isInFront, isReachable, openDialog } from '@/platform/openDialog.web';
import type { tellNewScreens as Contract } from './newScreens';

const APP = 'Zelto';
/** A screen whose heading hasn't come by then has none. */
const PATIENCE = 10_000;

const findHeading = () =>
  [...document.querySelectorAll<HTMLElement>('[role=heading], h1, h2, h3')].find(
    (heading) => isInFront(heading) && !heading.closest('[aria-modal]'),
  );

/** A tab begins with its parts: their headings stand further down, and none of them is the page's. */
const tabName = (): unknown => {
  const options = navigationRef.getCurrentOptions();
  return options && 'tabBarLabel' in options ? options.tabBarLabel : undefined;
};

const namePage = (name?: unknown) => {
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
  let timer: ReturnType<typeof setTimeout> | undefined;

  const remember = ({ target }: FocusEvent) => {
    if (front && target instanceof HTMLElement && !target.closest('[aria-modal]')) {
      leftAt.set(front, new WeakRef(target));
    }
  };

  const tell = () => {
    const tab = tabName();
    const heading = tab ? undefined : findHeading();
    if (!tab && !heading) return;
    stopWaiting();
    namePage(tab ?? heading?.ariaLabel ?? heading?.textContent);
    if (!heading || openDialog() || hasFocus()) return;
    heading.tabIndex = -1;
    heading.focus({ preventScroll: true });
  };
  // Its script, its data or a dialog may keep a screen from showing its heading at once.
  const changes = new MutationObserver(tell);
  const stopWaiting = () => {
    clearTimeout(timer);
    changes.disconnect();
  };
  const tellSoon = () => {
    stopWaiting();
    namePage();
    changes.observe(document.body, { childList: true, subtree: true });
    timer = setTimeout(stopWaiting, PATIENCE);
    tell();
  };

  const followScreens = () => {
    const next = frontRouteKey();
    if (next === front) return;
    front = next;
    steps = innerSteps();
    const place = next && leftAt.get(next)?.deref();
    if (place && isReachable(place)) place.focus({ preventScroll: true });
    tellSoon();
  };
  const followSteps = () => {
    if (frontRouteKey() !== front || innerSteps() === steps) return;
    steps = innerSteps();
    // The button that led here often stands there again.
    if (document.activeElement instanceof HTMLElement && !document.activeElement.matches('input, textarea')) {
      document.activeElement.blur();
    }
    tellSoon();
  };

  const stopFollowing = navigationRef.addListener('state', followScreens);
  const stopCounting = onInnerSteps(followSteps);
  document.addEventListener('focusin', remember);
  return () => {
    stopWaiting();
    stopFollowing();
    stopCounting();
    document.removeEventListener('focusin', remember);
  };
};
