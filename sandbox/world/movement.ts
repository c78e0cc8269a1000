import type { Decimal } from 'decimal.js';
import { type Entry, toUnits } from './books.ts';
import { type Duration, milliseconds } from './clock.ts';
import type { Customer } from './customers.ts';
import type { GatewayAction } from './gateways.ts';
import { checkLimits, countTowardsLimits } from './limits.ts';
import { createCustomerState } from './state.ts';
import {
  advanceTransaction,
  recordTransaction,
  type Transaction,
  type TransactionStatus,
} from './transactions.ts';
import type { World } from './world.ts';

type HistoryEntry = Omit<Parameters<typeof recordTransaction>[1], 'status'>;

export interface MoneyMovement {
  /** The transaction that the customer sees in the history. */
  historyEntry: HistoryEntry;
  /** Booked at once, and reversed if the payment fails. */
  debits?: Entry[];
  /** Booked when the payment succeeds. */
  credits?: Entry[];
  /** How much of an action's limits the payment uses, in the currency of those limits. */
  limit?: { gateway: string; action: GatewayAction; amount: Decimal };
  /** How long the payment takes, and its status meanwhile. If undefined, the payment completes at once. */
  duration?: Duration & { as: 'PEN' | 'PRO' };
  /** Whether the customer can't cancel the payment. */
  isIrrevocable?: boolean;
  whenDone?: () => void;
}

interface Ending {
  status: TransactionStatus;
  later?: TransactionStatus;
}

/** The endings that `endNext` has set for a customer's next payments. */
const getPendingEndings = createCustomerState((): Ending[] => []);

/** Time until a payment changes to the second status that `endNext` has set. */
const SECOND_STATUS_DELAY_MS = milliseconds({ seconds: 8 });

/**
 * Sets the status that the customer's next payment gets, of whatever kind it is. The payment keeps this
 * status, unless `later` is set: then it changes to `later` after a few seconds.
 */
export function endNext(ending: Ending, customer: Customer, world: World): void {
  getPendingEndings(customer, world).push(ending);
}

/**
 * Moves a customer's money. Most features use this function: the payment is checked against limits and
 * balance, booked, added to the customer's history and taken through its statuses.
 */
export function moveMoney(movement: MoneyMovement, customer: Customer, world: World): Transaction {
  const { historyEntry, debits = [], credits = [], limit, duration, whenDone } = movement;
  if (limit) checkLimits(limit, customer, world);
  // Throws if a credit has more decimals than its currency. Otherwise the debits would be booked, but the
  // credits never could be.
  for (const { amount, currency } of credits) toUnits(amount, currency);
  world.books.post(debits);
  const releaseLimit = limit && countTowardsLimits(limit, customer, world);
  const settlement = {
    credits,
    canBeCancelled: !movement.isIrrevocable,
    succeed() {
      world.books.post(credits);
      whenDone?.();
    },
    fail() {
      const refunds = debits.map(({ from, to, ...entry }) => ({ ...entry, from: to, to: from }));
      world.books.post(refunds);
      releaseLimit?.();
    },
  };
  const transaction = recordTransaction(
    customer,
    { ...historyEntry, status: duration?.as ?? 'PRO' },
    world,
    settlement,
  );
  const advanceTo = (status: TransactionStatus) =>
    advanceTransaction(customer, transaction.id, status, world);

  const ending = getPendingEndings(customer, world).shift();
  if (ending) {
    const { status, later } = ending;
    advanceTo(status);
    if (later) world.scheduler.after(SECOND_STATUS_DELAY_MS, () => advanceTo(later));
  } else if (duration) world.scheduler.after(milliseconds(duration), () => advanceTo('COM'));
  else advanceTo('COM');
  return transaction;
}
