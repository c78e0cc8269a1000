import { MenuABType, MenuKeys } from '@/api/menu';
import { operations } from '@/lib/core/basics';
import type { MenuItem, MenuState } from '@/store/slices/menu';
import { resolvePath } from '../links';
import { isOffered } from '../offeredRoutes';

/** Separates a route from the screen inside it: "BottomTabNavigator:Profile". */
export const KEY_DIVIDER_NESTED_SCREEN = ':';

/** Entries that begin an operation instead of opening what they name. */
export const MENU_OPERATIONS: Readonly<Record<string, string>> = {
  Swap: operations.SWAP,
  MenuBuy: operations.BUY,
  MenuSell: operations.SELL,
  MenuWithdraw: operations.WITHDRAW,
};

let entries: Readonly<Record<string, () => unknown>> = {};

/** Called once at start-up, with the entries that do more than open a path. */
export function connectMenuEntries(given: typeof entries): void {
  entries = given;
}

export const specialEntry = (value: string) => entries[value];

/** The sections to show: in the variant with the menu in the bar, they hang on the bar's entry. */
export function sectionsOf({ menu, navbar }: MenuState, variant: string): MenuItem[] {
  const sections =
    variant === MenuABType.zeltoButton ? navbar?.find(({ name }) => name === MenuKeys.menu)?.children : menu;
  return sections ?? [];
}

/** Whether the entry is switched on, and what it opens exists. Entries of a caller's own kind always count as existing. */
export function isItemOffered(
  { callToAction, enabled = true }: MenuItem,
  isOperationOffered: (action: string) => boolean,
): boolean {
  if (!enabled) return false;
  const type = callToAction?.type;
  const value = callToAction?.value ?? '';
  const operation = MENU_OPERATIONS[value];
  if (operation) return isOperationOffered(operation);
  if (type === 'redirect') return resolvePath(value) !== undefined;
  if (type === 'screen' || type === 'nested')
    return isOffered(value.split(KEY_DIVIDER_NESTED_SCREEN)[0] ?? '');
  return true;
}
