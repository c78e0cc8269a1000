import { plainStorage } from '@/platform/plainStorage';

const KEY = '@ToolTipBuyCrypto';

/** Counts, up to two, how often the customer has seen the selector for the currency of the totals. */
export async function countBuyTooltip(): Promise<void> {
  const count = await plainStorage.getItem(KEY);
  if (count === null) await plainStorage.setItem(KEY, '1');
  else if (count === '1') await plainStorage.setItem(KEY, '2');
}
