import type { NorvelaSvgName } from '@zelto/norvela';
import type { LimitRow } from '@/api/actions/limitsActions';
import type { OfferedAction } from '@/store/slices/currencies';

const OPERATIONS = ['DEPOSIT', 'WITHDRAWAL', 'BUY', 'SELL', 'SWAP'];

interface Offering {
  actions: readonly Pick<OfferedAction, 'action' | 'enabled'>[];
}

/** The operations with limits that are open to the customer, for a currency or a pair. */
export function limitedOperations(...offerings: readonly Offering[]): string[] {
  const open = offerings.flatMap(({ actions }) => actions).filter(({ enabled }) => enabled);
  return OPERATIONS.filter((operation) => open.some(({ action }) => action === operation));
}

/** By the operation in small letters, as sections have it. */
export const SECTION_ICONS: Readonly<Record<string, NorvelaSvgName>> = {
  buy: 'BuyChevron',
  sell: 'SellChevron',
  deposit: 'Deposit',
  withdrawal: 'WithDrawal',
  swap: 'SwapVert',
};

const NEARLY_USED_UP = 80;

interface UsedLimit {
  /** Per cent of the limit; nothing where there is none. */
  percent?: number;
  color: 'error' | 'neutralLight' | 'primary';
}

/** How much of a limit is used up. */
export function usedOf({ limit, remaining: used }: LimitRow): UsedLimit {
  if (Number(limit) < 0) return { color: 'primary' };
  if (!used) return { percent: 0, color: 'neutralLight' };
  const percent = Number(limit) === 0 ? 100 : (100 * used) / limit;
  return { percent, color: percent >= NEARLY_USED_UP ? 'error' : 'primary' };
}
