import { useSyncExternalStore } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import {
  type Destination,
  getCurrentRouteKey,
  getRootRoutes,
  isLockScreen,
  navigationRef,
  navigationService,
} from '@/app/shared/navigation';
import { isResultRoute } from '@/app/shared/screens/createScreenGroup';
import { checkBiometry, startNewUnlockEpoch } from '@/app/shared/unlock';
import { setAppState, setAskingPermission, setChallenge } from '@/store/appActions';
import { store } from '@/store/store';

/** In milliseconds. An absence of up to three minutes needs no new unlock. */
export const LOCK_AFTER = 180_000;

/**
 * In milliseconds. Used instead of `LOCK_AFTER` while a system dialog is open that the application has opened
 * itself, because choosing a photo, for example, may take longer than three minutes.
 */
const LOCK_AFTER_PROMPT = 900_000;

/** The screens that ask for the PIN, and the one that sets it up after the first login. */
const PIN_ROUTES: readonly string[] = ['LoginPIN', 'LoginPINModal', 'Pin'];

let appState = AppState.currentState;
/**
 * When the application was left, by the device's clock and by the monotonic clock, which can't be set.
 * Undefined while the application is in use.
 */
let leftAt: { wallTime: number; monotonicTime: number } | undefined;
/** Key of the last route that the customer has seen before the lock. */
let lastSeenKey: string | undefined;
/** Whether the application was asking for the PIN when it was left. After a short absence, it still does. */
let wasLocked = false;
let covered = false;

const listeners = new Set<() => void>();

function setCovered(isCovered: boolean) {
  covered = isCovered;
  for (const listener of listeners) listener();
}

const isInBackground = (state: typeof appState) => state === 'inactive' || state === 'background';

/**
 * Whether the customer was away for too long. If the device's clock shows a time before they left, it was set
 * back, which counts as too long. If it was set back to just after they had left, only the monotonic clock
 * shows how long they were away. That one isn't enough by itself, because it may stop while the phone is
 * asleep.
 */
function wasLongAway(): boolean {
  if (leftAt === undefined) return false;
  const absenceByWallClock = Date.now() - leftAt.wallTime;
  const absenceByMonotonicClock = performance.now() - leftAt.monotonicTime;
  const maxAbsence = store.getState().app.askingPermission ? LOCK_AFTER_PROMPT : LOCK_AFTER;
  const wasClockSetBack = absenceByWallClock < 0;
  return wasClockSetBack || Math.max(absenceByWallClock, absenceByMonotonicClock) > maxAbsence;
}

const isLockDue = () => wasLongAway() && store.dispatch(checkBiometry());

/** Whether a PIN screen is in the stack. Also true before the first screen is mounted. */
const isPinScreenInStack = () => getRootRoutes()?.some(({ name }) => PIN_ROUTES.includes(name)) ?? true;

/**
 * Whether the PIN is needed before anything private may open. Links, pushes and overlays must use this
 * function. `app.challenge` is for code that only knows the store, and is true as soon as the application is
 * in the background.
 */
export const isUnlockPending = (): boolean => isPinScreenInStack() || isLockDue();

function handleLeave(newState: AppStateStatus) {
  // Some platforms also report "inactive" while the user comes back: that doesn't start a new absence.
  if (newState === 'background' || appState === 'active') {
    leftAt = { wallTime: Date.now(), monotonicTime: performance.now() };
  }
  if (!isPinScreenInStack()) lastSeenKey = getCurrentRouteKey();
  const { challenge } = store.getState().app;
  // The first report of an absence sets `challenge`, so a second one can't tell by it whether the PIN was
  // being asked for.
  const isFirstReport = !isInBackground(appState);
  wasLocked = challenge === true && (wasLocked || isFirstReport);
  store.dispatch(setChallenge(challenge !== undefined && store.dispatch(checkBiometry())));
  coverScreens();
}

function coverScreens() {
  const isSystemDialogOpen = store.getState().app.askingPermission;
  if (isSystemDialogOpen || isPinScreenInStack()) return;
  if (store.dispatch(checkBiometry())) setCovered(true);
}

/**
 * Returns the result screen of a payment that has ended behind the PIN screen, if the customer hasn't seen
 * it. Code that resets the stack while the PIN screen is open must offer this result to the customer, because
 * the reset removes the result screen.
 */
export function getUnseenResult(): Destination | undefined {
  const routes = getRootRoutes() ?? [];
  const routeBelowLock = routes[routes.findIndex(isLockScreen) - 1];
  if (!routeBelowLock) return undefined;
  const { key, name, params } = routeBelowLock;
  return isResultRoute(name) && key !== lastSeenKey ? { name, params } : undefined;
}

/**
 * Makes an accepted PIN invalid after a long absence. Closes the screens that the PIN has opened over the PIN
 * screen: those for codes, and the loading screen that leads to the home screen.
 */
function revokePinEntry() {
  startNewUnlockEpoch();
  const routes = getRootRoutes() ?? [];
  const routesAboveLock = routes.slice(routes.findIndex(isLockScreen) + 1);
  const routesOpenedByPin = routesAboveLock.filter(({ name }) => /^(TwoFactor|Verify|HomeLoader)/.test(name));
  if (routesOpenedByPin.length > 0) navigationService.close(routesOpenedByPin.map(({ key }) => key));
}

function handleReturn() {
  const mustEnterPin = isLockDue();
  const isPinScreenOpen = isPinScreenInStack();
  if (mustEnterPin && isPinScreenOpen) revokePinEntry();
  leftAt = undefined;
  // The system dialog is closed by now, even if the platform doesn't report its result. The next absence is
  // an ordinary one.
  store.dispatch(setAskingPermission(false));
  // The cover stays until the PIN screen is there.
  if (mustEnterPin && !isPinScreenOpen) navigationService.navigate('LoginPINModal', { isModal: true });
  else setCovered(false);
  // The fingerprint prompt itself puts the application into the background, and may have unlocked it by now.
  const isStillLocked = wasLocked && store.getState().app.challenge === true;
  store.dispatch(setChallenge(isStillLocked || isUnlockPending()));
}

function handleAppState(newState: AppStateStatus) {
  if (isInBackground(newState)) handleLeave(newState);
  else if (newState === 'active' && isInBackground(appState)) handleReturn();
  appState = newState;
  store.dispatch(setAppState(newState));
}

/**
 * Locks the application if the customer comes back after a long absence. Returns a function that stops it.
 */
export function lockAfterInactivity(): () => void {
  const subscription = AppState.addEventListener('change', handleAppState);
  // The response to a PIN may open the lock while the application is in the background. The screens must be
  // covered then.
  const unsubscribeFromRoutes = navigationRef.addListener('state', () => {
    if (isInBackground(appState)) coverScreens();
  });
  if (appState) store.dispatch(setAppState(appState));
  return () => {
    subscription.remove();
    unsubscribeFromRoutes();
  };
}

/** In milliseconds. The system shows a screen some frames after it was rendered. */
const UNCOVER_DELAY = 100;

/** Removes the cover. Call this when the PIN screen is rendered, because it hides everything private. */
export const removePrivacyCover = (): void => {
  setTimeout(() => setCovered(false), UNCOVER_DELAY);
};

function subscribe(listener: () => void) {
  listeners.add(listener);
  const unsubscribeFromRoutes = navigationRef.addListener('state', listener);
  return () => {
    listeners.delete(listener);
    unsubscribeFromRoutes();
  };
}

export const useUnlockPending = (): boolean => useSyncExternalStore(subscribe, isUnlockPending);
export const useIsPrivacyCoverShown = (): boolean => useSyncExternalStore(subscribe, () => covered);
