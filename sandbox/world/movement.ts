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
  /** As the customer sees it. */
  shows: Shown;
  /** Booked at once, and taken back when the movement fails. */
  leaves?: Entry[];
  /** Booked when it succeeds. */
  arrives?: Entry[];
  /** What it uses up of an action's limits, in the currency of these. */
  limit?: { gateway: string; action: GatewayAction; amount: Decimal };
  /** For how long it is on its way, and as what. At once when absent. */
  takes?: Duration & { as: 'PEN' | 'PRO' };
  /** What has left can't be called back. */
  isIrrevocable?: boolean;
  whenDone?: () => void;
}

interface Ending {
  status: TransactionStatus;
  later?: TransactionStatus;
}

const endings = perCustomer((): Ending[] => []);

/** Payments that are in process turn within so long. */
const turnTime = milliseconds({ seconds: 8 });

/**
 * The customer's next movement gets this status and keeps it, whatever it is; with a second one it turns to that after a
 * few seconds.
 */
export function endNext(ending: Ending, customer: Customer, world: World): void {
  endings(customer, world).push(ending);
}

/**
 * Every movement of a customer's money goes through here, whatever feature creates it: it is checked against limits and
 * balance, books its money, stands in the list of movements and goes through its states.
 */
export function moveMoney(movement: MoneyMovement, customer: Customer, world: World): Transaction {
  const { shows, leaves = [], arrives = [], limit, takes, whenDone } = movement;
  if (limit) checkLimits(limit, customer, world);
  // What could never arrive mustn't leave.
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
