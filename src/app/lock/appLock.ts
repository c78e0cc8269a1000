import { useSyncExternalStore } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import {
  type Destination,
  frontRouteKey,
  isLock,
  navigationRef,
  navigationService,
  rootRoutes,
} from '@/app/shared/navigation';
import { isResult } from '@/app/shared/screens/createScreenGroup';
import { checkBiometry, startNewVisit } from '@/app/shared/unlock';
import { setAppState, setAskingPermission, setChallenge } from '@/store/appActions';
import { store } from '@/store/store';

/** An absence of up to three minutes needs no new unlock. */
export const LOCK_AFTER = 180_000;

/** The same while a system prompt is up that the application has opened itself: nobody looks longer for a photo. */
const LOCK_AFTER_PROMPT = 900_000;

/** The screens that ask for the PIN, and the one that sets it up after the first login. */
const PIN_ROUTES: readonly string[] = ['LoginPIN', 'LoginPINModal', 'Pin'];

let current = AppState.currentState;
/** When the application was left, by the device's clock and by the one that nobody sets; nothing while it is in use. */
let leftAt: { wall: number; steady: number } | undefined;
/** What the customer has seen last before the lock. */
let seen: string | undefined;
/** The application was left while it asked for the PIN: it still does after a short absence. */
let wasLocked = false;
let covered = false;

const listeners = new Set<() => void>();

function cover(isCovered: boolean) {
  covered = isCovered;
  for (const listener of listeners) listener();
}

const isAway = (state: typeof current) => state === 'inactive' || state === 'background';

/**
 * A negative time means that the clock was set back: that counts as a long absence. One that was set back to just after the
 * customer had left is found out by the other clock, which may rest while the phone sleeps.
 */
function wasLongAway(): boolean {
  if (leftAt === undefined) return false;
  const away = Date.now() - leftAt.wall;
  const longest = store.getState().app.askingPermission ? LOCK_AFTER_PROMPT : LOCK_AFTER;
  return away < 0 || Math.max(away, performance.now() - leftAt.steady) > longest;
}

const isLockDue = () => wasLongAway() && store.dispatch(checkBiometry());

/** True also before the first screen stands. */
const pinStands = () => rootRoutes()?.some(({ name }) => PIN_ROUTES.includes(name)) ?? true;

/**
 * Whether the PIN must be passed before anything private may open: the one answer for links, pushes and whatever lies
 * over the screens. `app.challenge` is for those who only know the store, and true as soon as the phone lies away.
 */
export const isUnlockPending = (): boolean => pinStands() || isLockDue();

function leave(next: AppStateStatus) {
  // Some platforms also report "inactive" while the user comes back: that doesn't start a new absence.
  if (next === 'background' || current === 'active') leftAt = { wall: Date.now(), steady: performance.now() };
  if (!pinStands()) seen = frontRouteKey();
  const { challenge } = store.getState().app;
  wasLocked = challenge === true && (wasLocked || !isAway(current));
  store.dispatch(setChallenge(challenge !== undefined && store.dispatch(checkBiometry())));
  coverScreens();
}

function coverScreens() {
  if (!store.getState().app.askingPermission && !pinStands() && store.dispatch(checkBiometry())) cover(true);
}

/** Where a payment has ended under the lock: whoever leads elsewhere from there takes it away before anybody has seen it. */
export function unseenResult(): Destination | undefined {
  const routes = rootRoutes() ?? [];
  const { key, name = '', params } = routes[routes.findIndex(isLock) - 1] ?? {};
  return isResult(name) && key !== seen ? { name, params } : undefined;
}

/** That it was right counts no longer after a long absence. The screens for codes lie over the lock, as does the way home from there. */
function forgetPin() {
  startNewVisit();
  const routes = rootRoutes() ?? [];
  const screens = routes
    .slice(routes.findIndex(isLock) + 1)
    .filter(({ name }) => /^(TwoFactor|Verify|HomeLoader)/.test(name));
  if (screens.length > 0) navigationService.close(screens.map(({ key }) => key));
}

function comeBack() {
  const mustLock = isLockDue() && !pinStands();
  if (isLockDue() && !mustLock) forgetPin();
  leftAt = undefined;
  // What the system has asked is over, also where nobody is told how: the next absence is an ordinary one.
  store.dispatch(setAskingPermission(false));
  // The cover stays until the PIN screen is there.
  if (mustLock) navigationService.navigate('LoginPINModal', { isModal: true });
  else cover(false);
  // The fingerprint prompt itself sends the application to the back, and may have unlocked it by now.
  const isStillLocked = wasLocked && store.getState().app.challenge === true;
  store.dispatch(setChallenge(isStillLocked || isUnlockPending()));
}

function follow(next: AppStateStatus) {
  if (isAway(next)) leave(next);
  else if (next === 'active' && isAway(current)) comeBack();
  current = next;
  store.dispatch(setAppState(next));
}

/** Locks the application when somebody comes back late. Returns the function that ends it. */
export function watchAbsences(): () => void {
  const subscription = AppState.addEventListener('change', follow);
  // The answer to a PIN may open the lock while nobody is there.
  const stopFollowingRoutes = navigationRef.addListener('state', () => isAway(current) && coverScreens());
  if (current) store.dispatch(setAppState(current));
  return () => {
    subscription.remove();
    stopFollowingRoutes();
  };
}

/** Milliseconds: the system shows a screen some frames after it was drawn. */
const BEFORE_IN_FRONT = 100;

/** The PIN screen is drawn, so nothing private will show any more. */
export const uncover = (): void => {
  setTimeout(cover, BEFORE_IN_FRONT, false);
};

function subscribe(listener: () => void) {
  listeners.add(listener);
  const stopFollowingRoutes = navigationRef.addListener('state', listener);
  return () => {
    listeners.delete(listener);
    stopFollowingRoutes();
  };
}

export const useUnlockPending = (): boolean => useSyncExternalStore(subscribe, isUnlockPending);
export const useCovered = (): boolean => useSyncExternalStore(subscribe, () => covered);
