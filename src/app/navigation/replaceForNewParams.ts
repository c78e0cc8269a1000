import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { keepsState } from '@/app/shared/screens/createScreenGroup';

type RootStack = StackNavigationState<ParamListBase>;

/**
 * Whether two parameters are deeply equal. A missing field equals an undefined one. Functions are equal only
 * if they are the same.
 */
function isDeepEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== 'object' || typeof b !== 'object' || !a || !b) return false;
  if (Array.isArray(a) !== Array.isArray(b)) return false;
  const fieldsOfA = new Map(Object.entries(a));
  const fieldsOfB = new Map(Object.entries(b));
  const names = new Set([...fieldsOfA.keys(), ...fieldsOfB.keys()]);
  return [...names].every((name) => isDeepEqual(fieldsOfA.get(name), fieldsOfB.get(name)));
}

/**
 * Replaces a screen by a new instance if it is opened again with other parameters, because what was typed,
 * ticked or requested there was meant for the earlier ones. With the same parameters, the customer finds the
 * screen as they left it.
 */
export const replaceForNewParams = <Action extends NavigationAction>(
  stack: Router<RootStack, Action>,
): Router<RootStack, Action> => ({
  ...stack,
  getStateForAction(state, action, options) {
    const newState = stack.getStateForAction(state, action, options);
    const target = newState?.routes.at(-1);
    const openRoute = state.routes.find(({ key }) => key === target?.key);
    if (action.type !== 'NAVIGATE' || !target || !openRoute) return newState;
    if (keepsState(target.name) || isDeepEqual(openRoute.params ?? {}, target.params ?? {})) return newState;
    const routesBelow = state.routes.slice(0, state.routes.indexOf(openRoute));
    const stateBelow = { ...state, index: routesBelow.length - 1, routes: routesBelow };
    return stack.getStateForAction(stateBelow, { ...action, type: 'PUSH' }, options);
  },
});
