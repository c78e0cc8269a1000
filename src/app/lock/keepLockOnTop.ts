import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { isLockScreen } from '@/app/shared/navigation';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { store } from '@/store/store';

type RootStack = StackNavigationState<ParamListBase>;
type Routes = readonly { name: string }[];

/** Private routes that may open over the lock: they show nothing personal, and the PIN screen leads to them. */
const ALLOWED_OVER_LOCK: readonly string[] = ['StorageBrokenModal', 'TOTPHelp'];

/**
 * Whether a route may only be shown after the unlock. `HomeLoader` is one of these routes, because it opens
 * the home screen.
 */
const isPrivate = ({ name }: { name: string }) => {
  if (name === 'HomeLoader') return true;
  return findAvailableRoute(name)?.access === 'signedIn' && !ALLOWED_OVER_LOCK.includes(name);
};

const isLocked = (routes: Routes) => routes.some(isLockScreen) && store.getState().app.challenge === true;

/** Whether every private screen lies below the lock. Without private screens, no lock is needed. */
const isLockOnTop = (routes: Routes) => routes.findLastIndex(isPrivate) <= routes.findLastIndex(isLockScreen);

/**
 * Keeps the lock in the stack, on top of every private screen. The screens below it go on working: a response
 * arrives, a timer runs out, a tab changes. If that would remove or cover the lock, it changes the stack
 * below the lock instead, and the customer sees the change after the unlock.
 */
export const keepLockOnTop = <Action extends NavigationAction>(
  stack: Router<RootStack, Action>,
): Partial<Router<RootStack, Action>> => ({
  getStateForAction(state, action, options) {
    const applyAction = (from: RootStack, appliedAction = action) =>
      stack.getStateForAction(from, appliedAction, options);
    const newState = applyAction(state);
    if (!newState || !isLocked(state.routes) || isLockOnTop(newState.routes)) return newState;

    if (action.type === 'NAVIGATE') {
      // A public screen that is already open below the lock is opened once more above it.
      const pushedState = applyAction(state, { ...action, payload: { ...action.payload, pop: false } });
      if (pushedState && isLockOnTop(pushedState.routes)) return pushedState;
    }

    const lockIndex = state.routes.findIndex(isLockScreen);
    if (lockIndex === 0) return state;
    const stackBelowLock = { ...state, index: lockIndex - 1, routes: state.routes.slice(0, lockIndex) };
    const newStackBelowLock = applyAction(stackBelowLock);
    if (!newStackBelowLock) return state;
    const routes = [...newStackBelowLock.routes, ...state.routes.slice(lockIndex)];
    return { ...newStackBelowLock, index: routes.length - 1, routes } as typeof newStackBelowLock;
  },
  getStateForRouteFocus(state, key) {
    const newState = stack.getStateForRouteFocus(state, key);
    return isLocked(state.routes) && !isLockOnTop(newState.routes) ? state : newState;
  },
});
