import type { Decimal } from 'decimal.js';
import { house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { recordTransaction, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

interface Reward {
  gateway: 'saving' | 'reward' | 'cashback';
  currency: string;
  amount: Decimal;
}

/** Money that the exchange gives away. */
export function giveReward(
  { gateway, currency, amount }: Reward,
  customer: Customer,
  world: World,
): Transaction {
  world.books.post([{ from: house.stock, to: customer.uuid, currency, amount }]);
  return recordTransaction(
    customer,
    {
      txn_type: 'DEPOSIT',
      txn_class: 'BALANCE',
      status: 'COM',
      gateway,
      currency_pair: `${currency}_${currency}`,
      amount: amount.toFixed(),
      currency,
    },
    world,
  );
}
