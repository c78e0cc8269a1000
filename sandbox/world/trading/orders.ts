import type { Decimal } from 'decimal.js';
import type { Customer } from '../customers.ts';
import { createCustomerState, createWorldState } from '../state.ts';
import type { Pair } from './pairs.ts';

export const BUY = 1;
export const SELL = 2;
export type Side = typeof BUY | typeof SELL;

export const kinds = { limit: 1, market: 2, stopLimit: 3, trailingStop: 4 } as const;
export type OrderKind = (typeof kinds)[keyof typeof kinds];

export const states = { executed: 1, partlyExecuted: 2, open: 3, cancelled: 4 } as const;
type OrderState = (typeof states)[keyof typeof states];

export interface Order {
  id: number;
  code: string;
  owner: Customer;
  pair: Pair;
  side: Side;
  kind: OrderKind;
  state: OrderState;
  /** The limit price. For market orders, the average price paid or, without a trade, the expected one. */
  price: Decimal;
  amount: Decimal;
  executed: Decimal;
  /** Paid or received so far, in the quote currency. */
  total: Decimal;
  /**
   * The price at which a stop order enters the book. For a trailing stop, the `distance` in percent from the
   * best price so far (`peak`).
   */
  waitsFor?: { stop: Decimal } | { distance: Decimal; peak: Decimal };
  /** Whether the order is cancelled if it can't be executed completely when it enters the book. */
  fillOrKill?: boolean;
  created: number;
  updated: number;
}

/** One customer's side of a trade. */
interface Fill {
  id: number;
  order: Order;
  amount: Decimal;
  price: Decimal;
  isMaker: boolean;
  at: number;
}

/** All orders of a customer, newest first. */
export const getOrders = createCustomerState((): Order[] => []);
export const getFills = createCustomerState((): Fill[] => []);

/** The open orders of all customers. */
export const getOpenOrders = createWorldState(() => new Set<Order>());

export const getRemainingAmount = ({ amount, executed }: Order): Decimal => amount.minus(executed);
export const isOpen = ({ state }: Order): boolean => state === states.open || state === states.partlyExecuted;
