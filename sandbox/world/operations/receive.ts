import { Decimal } from 'decimal.js';
import { calculateFee, house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { getGatewayFee } from '../gateways.ts';
import { countTowardsLimits } from '../limits.ts';
import { recordTransaction, type Transaction } from '../transactions.ts';
import { depositCost } from '../usdAccounts.ts';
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

function getDepositFee({ amount, currency, gateway }: Receipt, { account }: Customer, world: World): Decimal {
  const fee = calculateFee(amount, getGatewayFee(account.country, gateway, 'DEPOSIT', world), currency);
  return gateway === 'bridge' ? fee.plus(depositCost) : fee;
}

/** Books money that arrives without a request from the customer. */
export function receiveMoney(receipt: Receipt, customer: Customer, world: World): Transaction {
  const { amount, currency, gateway } = receipt;
  const from = exchangeGateways.includes(gateway) ? house.stock : house.outside;
  const isCryptoTransfer = gateway === 'crypto';
  const isFromBank = !isCryptoTransfer && !exchangeGateways.includes(gateway);
  const fee = isFromBank ? getDepositFee(receipt, customer, world) : new Decimal(0);
  const total = amount.minus(fee);
  world.books.post([
    { from, to: customer.uuid, currency, amount: total },
    { from, to: house.fees, currency, amount: fee },
  ]);
  customer.account.has_balance_entries = true;
  if (isFromBank) countTowardsLimits({ gateway, action: 'DEPOSIT', amount }, customer, world);
  const amountFields = isCryptoTransfer
    ? describeAmount(amount, currency, customer, world)
    : {
        currency,
        currency_pair: `${currency}_${currency}`,
        amount: amount.toFixed(),
        fee: fee.toFixed(),
        total: total.toFixed(),
      };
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
