import type { Decimal } from 'decimal.js';
import { house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { recordTransaction, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';
import { describeAmount } from './amounts.ts';

interface Receipt {
  amount: Decimal;
  currency: string;
  /**
   * "crypto" for coins from a network; "saving", "reward" or "cashback" for money from the exchange; else the
   * gateway of a bank.
   */
  gateway: string;
}

const gifts = ['saving', 'reward', 'cashback'];

/** Books money that arrives without a request from the customer. */
export function receive(
  { amount, currency, gateway }: Receipt,
  customer: Customer,
  world: World,
): Transaction {
  const from = gifts.includes(gateway) ? house.stock : house.outside;
  world.books.post([{ from, to: customer.uuid, currency, amount }]);
  customer.account.has_balance_entries = true;
  const isTransfer = gateway === 'crypto';
  const amountFields = isTransfer
    ? describeAmount(amount, currency, customer, world)
    : { currency, currency_pair: `${currency}_${currency}`, amount: amount.toFixed() };
  return recordTransaction(
    customer,
    {
      ...amountFields,
      txn_type: isTransfer ? 'RECEIVE' : 'DEPOSIT',
      txn_class: 'BALANCE',
      status: 'COM',
      gateway,
    },
    world,
  );
}
