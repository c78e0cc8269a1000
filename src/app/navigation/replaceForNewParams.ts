import type { NavigationAction, ParamListBase, Router, StackNavigationState } from '@react-navigation/native';
import { keepsState } from '@/app/shared/screens/createScreenGroup';

type RootStack = StackNavigationState<ParamListBase>;

/**
 * Whether two parameters are equal, compared by value. A missing field equals an undefined one. Functions are
 * equal only if they are the same.
 */
function isSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false;
  const [first, second] = [new Map(Object.entries(one)), new Map(Object.entries(other))];
  const names = new Set([...first.keys(), ...second.keys()]);
  return (
    Array.isArray(one) === Array.isArray(other) &&
    [...names].every((name) => isSame(first.get(name), second.get(name)))
  );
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
    const next = stack.getStateForAction(state, action, options);
    const target = next?.routes.at(-1);
    const existing = state.routes.find(({ key }) => key === target?.key);
    if (action.type !== 'NAVIGATE' || !next || !target || !existing) return next;
    if (keepsState(target.name) || isSame(existing.params ?? {}, target.params ?? {})) return next;
    const routes = state.routes.slice(0, state.routes.indexOf(existing));
    const beneath = { ...state, index: routes.length - 1, routes };
    return stack.getStateForAction(beneath, { ...action, type: 'PUSH' }, options);
  },
});
