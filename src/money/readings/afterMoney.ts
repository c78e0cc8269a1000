import { noteUser } from '@/api/userEpoch';
import { readings } from './readings';
import { readAgain } from './refresh';

/** Milliseconds. Balances that don't come hold up nothing for longer. */
const HEAD_START = 10_000;

/**
 * For what can wait, such as news and reminders: on a slow line whatever leaves beside the balances holds them up. `load` is called
 * once they are there, or can't be had, unless the customer has gone by then.
 */
export async function afterMoney(load: () => unknown): Promise<void> {
  const hasLeft = noteUser();
  const money = Promise.all([readAgain(readings.balances), readAgain(readings.totals)]);
  await Promise.race([money, new Promise((resolve) => setTimeout(resolve, HEAD_START))]);
  if (!hasLeft()) await load();
}
