import type { Decimal } from 'decimal.js';
import { type Entry, toUnits } from './books.ts';
import { type Duration, milliseconds } from './clock.ts';
import type { Customer } from './customers.ts';
import type { GatewayAction } from './gateways.ts';
import { checkLimits, countTowardsLimits } from './limits.ts';
import { perCustomer } from './state.ts';
import {
  advanceTransaction,
  recordTransaction,
  type Transaction,
  type TransactionStatus,
} from './transactions.ts';
import type { World } from './world.ts';

type Shown = Omit<Parameters<typeof recordTransaction>[1], 'status'>;

export interface MoneyMovement {
  /** The transaction that the customer sees in the history. */
  shows: Shown;
  /** Booked at once, and reversed if the payment fails. */
  leaves?: Entry[];
  /** Booked when the payment succeeds. */
  arrives?: Entry[];
  /** How much of an action's limits the payment uses, in the currency of those limits. */
  limit?: { gateway: string; action: GatewayAction; amount: Decimal };
  /** How long the payment takes, and its status meanwhile. If undefined, the payment completes at once. */
  takes?: Duration & { as: 'PEN' | 'PRO' };
  /** Whether the customer can't cancel the payment. */
  isIrrevocable?: boolean;
  whenDone?: () => void;
}

interface Ending {
  status: TransactionStatus;
  later?: TransactionStatus;
}

const endings = perCustomer((): Ending[] => []);

/** Milliseconds until a payment changes to the second status that `endNext` has set. */
const turnTime = milliseconds({ seconds: 8 });

/**
 * The customer's next payment, of whatever kind, gets this status and keeps it. If `later` is set, the
 * payment changes to that status after a few seconds.
 */
export function endNext(ending: Ending, customer: Customer, world: World): void {
  endings(customer, world).push(ending);
}

/**
 * Moves a customer's money. All features use this function: the payment is checked against limits and
 * balance, booked, added to the customer's history and taken through its statuses.
 */
export function moveMoney(movement: MoneyMovement, customer: Customer, world: World): Transaction {
  const { shows, leaves = [], arrives = [], limit, takes, whenDone } = movement;
  if (limit) checkLimits(limit, customer, world);
  // Throws for amounts that the books can't hold, so that no money leaves that could never arrive.
  for (const { amount, currency } of arrives) toUnits(amount, currency);
  world.books.post(leaves);
  const uncount = limit && countTowardsLimits(limit, customer, world);
  const course = {
    arrives,
    canBeCancelled: !movement.isIrrevocable,
    succeed() {
      world.books.post(arrives);
      whenDone?.();
    },
    fail() {
      world.books.post(leaves.map(({ from, to, ...entry }) => ({ ...entry, from: to, to: from })));
      uncount?.();
    },
  };
  const transaction = recordTransaction(customer, { ...shows, status: takes?.as ?? 'PRO' }, world, course);
  const become = (status: TransactionStatus) => advanceTransaction(customer, transaction.id, status, world);

  const ending = endings(customer, world).shift();
  if (ending) {
    const { status, later } = ending;
    become(status);
    if (later) world.agenda.after(turnTime, () => become(later));
  } else if (takes) world.agenda.after(milliseconds(takes), () => become('COM'));
  else become('COM');
  return transaction;
}
