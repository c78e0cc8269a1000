import { plainStorage } from '@/platform/plainStorage';

const STORAGE_KEY = '@ToolTipBuyCrypto';

/**
 * Counts, up to two, how often the customer has seen the selector for the currency of the totals or the form of
 * a sale.
 */
export async function countBuyTooltip(): Promise<void> {
  const count = await plainStorage.getItem(STORAGE_KEY);
  if (count === null) await plainStorage.setItem(STORAGE_KEY, '1');
  else if (count === '1') await plainStorage.setItem(STORAGE_KEY, '2');
}
