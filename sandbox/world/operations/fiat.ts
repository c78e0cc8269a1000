import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { charge, house } from '../books.ts';
import { milliseconds } from '../clock.ts';
import type { Customer } from '../customers.ts';
import { feeOf, type GatewayAction } from '../gateways.ts';
import { checkLimits, countTowardsLimits } from '../limits.ts';
import { completeLater, recordTransaction, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

export interface FiatOrder {
  amount: Decimal;
  currency: string;
  gateway: string;
  gateway_data: Record<string, unknown>;
}

const bankTime = milliseconds({ minutes: 1 });

function prepare(
  action: GatewayAction,
  { amount, currency, gateway }: FiatOrder,
  customer: Customer,
  world: World,
) {
  const { account } = customer;
  if (currency !== account.currency)
    throw new Refusal(400, { currency: [`The account is in ${account.currency}.`] });
  const fee = charge(amount.times(feeOf(account.country, gateway, action)).div(100), currency);
  checkLimits({ gateway, action, amount }, customer, world);
  return { fee, net: amount.minus(fee) };
}

function describe({ amount, currency, gateway, gateway_data }: FiatOrder, fee: Decimal, net: Decimal) {
  return {
    txn_class: 'BALANCE',
    gateway,
    gateway_data,
    currency_pair: `${currency}_${currency}`,
    amount: amount.toFixed(),
    currency,
    fee: fee.toFixed(),
    total: net.toFixed(),
  };
}

/** Waits for the customer to pay at the gateway, which this world's customers do within a minute. */
export function deposit(order: FiatOrder, customer: Customer, world: World): Transaction {
  const { fee, net } = prepare('DEPOSIT', order, customer, world);
  const { currency, amount, gateway } = order;
  const transaction = recordTransaction(
    customer,
    { ...describe(order, fee, net), txn_type: 'DEPOSIT', status: 'PEN' },
    world,
    () => {},
  );
  countTowardsLimits({ gateway, action: 'DEPOSIT', amount }, customer, world);
  completeLater(transaction, bankTime, world, () => {
    world.books.post([
      { from: house.outside, to: customer.uuid, currency, amount: net },
      { from: house.outside, to: house.fees, currency, amount: fee },
    ]);
    customer.account.has_balance_entries = true;
  });
  return transaction;
}

/** The money leaves the balance at once and reaches the customer's account elsewhere a minute later. */
export function withdraw(order: FiatOrder, customer: Customer, world: World): Transaction {
  const { fee, net } = prepare('WITHDRAWAL', order, customer, world);
  const { currency, amount, gateway } = order;
  const { transit, fees, outside } = house;
  world.books.post([{ from: customer.uuid, to: transit, currency, amount }]);
  const giveBack = () => world.books.post([{ from: transit, to: customer.uuid, currency, amount }]);
  const transaction = recordTransaction(
    customer,
    { ...describe(order, fee, net), txn_type: 'WITHDRAWAL', status: 'PRO' },
    world,
    giveBack,
  );
  countTowardsLimits({ gateway, action: 'WITHDRAWAL', amount }, customer, world);
  completeLater(transaction, bankTime, world, () =>
    world.books.post([
      { from: transit, to: outside, currency, amount: net },
      { from: transit, to: fees, currency, amount: fee },
    ]),
  );
  return transaction;
}
