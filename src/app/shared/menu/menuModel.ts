import { MenuABType, MenuKeys } from '@/api/menu';
import { operations } from '@/lib/core/basics';
import type { MenuItem, MenuState } from '@/store/slices/menu';
import { resolvePath } from '../links';
import { isOffered } from '../offeredRoutes';

/** Between a route and the screen inside it. */
export const KEY_DIVIDER_NESTED_SCREEN = ':';

/** Entries that begin an operation instead of opening what they name. */
export const MENU_OPERATIONS: Readonly<Record<string, string>> = {
  Swap: operations.SWAP,
  MenuBuy: operations.BUY,
  MenuSell: operations.SELL,
  MenuWithdraw: operations.WITHDRAW,
};

let entries: Readonly<Record<string, () => unknown>> = {};

/** Start-up hands in what leads further than to the path that an entry names. */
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

/** Whether what the entry opens exists. Kinds that only the caller knows are its business. */
export function isItemOffered(
  { callToAction = {} }: MenuItem,
  isOperationOffered: (action: string) => boolean,
): boolean {
  const { type, value = '' } = callToAction;
  const operation = MENU_OPERATIONS[value];
  if (operation) return isOperationOffered(operation);
  if (type === 'redirect') return resolvePath(value) !== undefined;
  if (type === 'screen' || type === 'nested')
    return isOffered(value.split(KEY_DIVIDER_NESTED_SCREEN)[0] ?? '');
  return true;
}
