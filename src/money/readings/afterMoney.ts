import { noteUser } from '@/api/userEpoch';
import { readings } from './readings';
import { readAgain } from './refresh';

/** In milliseconds. If the balances take longer, `load` doesn't wait for them any more. */
const HEAD_START = 10_000;

/**
 * Calls `load` once the balances have been loaded or have failed, unless the customer has logged out by then.
 * For data that can wait, such as news and reminders: on a slow connection, requests that run beside the
 * balances delay them.
 */
export async function afterMoney(load: () => unknown): Promise<void> {
  const hasLeft = noteUser();
  const money = Promise.all([readAgain(readings.balances), readAgain(readings.totals)]);
  await Promise.race([money, new Promise((resolve) => setTimeout(resolve, HEAD_START))]);
  if (!hasLeft()) await load();
}
