import type { Decimal } from 'decimal.js';
import { house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { countTowardsLimits } from '../limits.ts';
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

/** Gateways of money that the exchange itself pays. */
const exchangeGateways = ['saving', 'reward', 'cashback'];

/** Books money that arrives without a request from the customer. */
export function receiveMoney(
  { amount, currency, gateway }: Receipt,
  customer: Customer,
  world: World,
): Transaction {
  const from = exchangeGateways.includes(gateway) ? house.stock : house.outside;
  world.books.post([{ from, to: customer.uuid, currency, amount }]);
  customer.account.has_balance_entries = true;
  const isCryptoTransfer = gateway === 'crypto';
  const isFromBank = !isCryptoTransfer && !exchangeGateways.includes(gateway);
  if (isFromBank) countTowardsLimits({ gateway, action: 'DEPOSIT', amount }, customer, world);
  const amountFields = isCryptoTransfer
    ? describeAmount(amount, currency, customer, world)
    : { currency, currency_pair: `${currency}_${currency}`, amount: amount.toFixed() };
  return recordTransaction(
    customer,
    {
      ...amountFields,
      txn_type: isCryptoTransfer ? 'RECEIVE' : 'DEPOSIT',
      txn_class: 'BALANCE',
      status: 'COM',
      gateway,
    },
    world,
  );
}
