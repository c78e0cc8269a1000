import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { isLockScreen } from '@/app/shared/navigation';
import { findAvailableRoute } from '@/app/shared/offeredRoutes';
import { store } from '@/store/store';

type RootStack = StackNavigationState<ParamListBase>;
type Routes = readonly { name: string }[];

/** Private routes that may open over the lock: they show nothing personal, and the PIN screen leads to them. */
const HARMLESS: readonly string[] = ['StorageBrokenModal', 'TOTPHelp'];

/**
 * Whether a route may only be shown after the unlock. `HomeLoader` is one of these routes, because it opens
 * the home screen.
 */
const isPrivate = ({ name }: { name: string }) =>
  name === 'HomeLoader' || (!HARMLESS.includes(name) && findAvailableRoute(name)?.access === 'signedIn');

const isLocked = (routes: Routes) => routes.some(isLockScreen) && store.getState().app.challenge === true;

/** Whether no private screen lies above the lock. */
const keepsLock = (routes: Routes) => routes.findLastIndex(isPrivate) <= routes.findLastIndex(isLockScreen);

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
    const next = applyAction(state);
    if (!next || !isLocked(state.routes) || keepsLock(next.routes)) return next;

    if (action.type === 'NAVIGATE') {
      // A public screen that is already open below the lock is opened once more above it.
      const onTop = applyAction(state, { ...action, payload: { ...action.payload, pop: false } });
      if (onTop && keepsLock(onTop.routes)) return onTop;
    }

    const lockIndex = state.routes.findIndex(isLockScreen);
    const beneath =
      lockIndex > 0 &&
      applyAction({ ...state, index: lockIndex - 1, routes: state.routes.slice(0, lockIndex) });
    if (!beneath) return state;
    const routes = [...beneath.routes, ...state.routes.slice(lockIndex)];
    return { ...beneath, index: routes.length - 1, routes } as typeof beneath;
  },
  getStateForRouteFocus(state, key) {
    const next = stack.getStateForRouteFocus(state, key);
    return isLocked(state.routes) && !keepsLock(next.routes) ? state : next;
  },
});
