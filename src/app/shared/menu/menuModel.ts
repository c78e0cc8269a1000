import { MenuABType, MenuKeys } from '@/api/menu';
import { operations } from '@/lib/core/transactions';
import type { MenuItem, MenuState } from '@/store/slices/menu';
import { resolvePath } from '../links';
import { isScreenAvailable } from '../offeredRoutes';

/** Separates a route from the screen inside it: "BottomTabNavigator:Settings". */
export const KEY_DIVIDER_NESTED_SCREEN = ':';

/** Menu entries that start an operation instead of opening the screen that they name. */
export const MENU_OPERATIONS: Readonly<Record<string, string>> = {
  Swap: operations.SWAP,
  MenuBuy: operations.BUY,
  MenuSell: operations.SELL,
  MenuWithdraw: operations.WITHDRAW,
};

let entries: Readonly<Record<string, () => unknown>> = {};

/** Called once at start-up, with the entries that do more than open a path. */
export function connectMenuEntries(specialEntries: typeof entries): void {
  entries = specialEntries;
}

export const getSpecialEntry = (value: string) => entries[value];

/** Returns the menu's sections. If the menu opens from the bottom bar, they belong to the bar's entry. */
export function getMenuSections({ menu, navbar }: MenuState, variant: string): MenuItem[] {
  if (variant !== MenuABType.zeltoButton) return menu ?? [];
  return navbar?.find(({ name }) => name === MenuKeys.menu)?.children ?? [];
}

/**
 * Whether the entry is enabled and its screen or operation exists. Entries of other types, such as web pages,
 * only have to be enabled.
 */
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
  if (type === 'screen' || type === 'nested') {
    const [screen = ''] = value.split(KEY_DIVIDER_NESTED_SCREEN);
    return isScreenAvailable(screen);
  }
  return true;
}
