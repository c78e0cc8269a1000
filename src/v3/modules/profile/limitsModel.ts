import type { NorvelaSvgName } from '@zelto/norvela';
import type { LimitRow } from '@/api/actions/limitsActions';
import type { OfferedAction } from '@/store/slices/currencies';

const OPERATIONS = ['DEPOSIT', 'WITHDRAWAL', 'BUY', 'SELL', 'SWAP'];

interface Offering {
  actions: readonly Pick<OfferedAction, 'action' | 'enabled'>[];
}

/** Returns the operations with limits that are enabled for at least one of these currencies or pairs. */
export function getLimitedOperations(...offerings: readonly Offering[]): string[] {
  const enabledActions = offerings.flatMap(({ actions }) => actions).filter(({ enabled }) => enabled);
  return OPERATIONS.filter((operation) => enabledActions.some(({ action }) => action === operation));
}

/** Icons by operation in lower case, as in `LimitsSection.gateway`. */
export const SECTION_ICONS: Readonly<Record<string, NorvelaSvgName>> = {
  buy: 'BuyChevron',
  sell: 'SellChevron',
  deposit: 'WithDrawal',
  withdrawal: 'Deposit',
  swap: 'SwapVert',
};

/** From this percentage on, the usage is shown as a warning. */
const WARNING_PERCENT = 80;

interface LimitUsage {
  /** Used percentage of the limit. Undefined if there is no limit. */
  percent?: number;
  color: 'error' | 'disabled' | 'primary';
}

/**
 * Returns how much of a limit is used, and the colour in which to show it. Despite its name, `remaining` is
 * the amount that is already used up.
 */
export function getLimitUsage({ limit, remaining: used }: LimitRow): LimitUsage {
  const isUnlimited = Number(limit) < 0;
  if (isUnlimited) return { color: 'primary' };
  if (!used) return { percent: 0, color: 'disabled' };
  const percent = Number(limit) === 0 ? 100 : (100 * used) / limit;
  return { percent, color: percent >= WARNING_PERCENT ? 'error' : 'primary' };
}
