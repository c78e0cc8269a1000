import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { calculateFee, house } from '../books.ts';
import type { Customer } from '../customers.ts';
import { type GatewayAction, getGatewayFee } from '../gateways.ts';
import { type MoneyMovement, moveMoney } from '../movement.ts';
import type { ExtraData, Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

interface FiatOrder {
  amount: Decimal;
  currency: string;
  gateway: string;
  gateway_data: Record<string, unknown>;
  /** What the receipt shows about the other party. */
  extra_data?: ExtraData;
}

/** Returns the parts of a movement that deposits and withdrawals share. */
function createFiatMovement(
  action: GatewayAction,
  { amount, currency, gateway, gateway_data, extra_data = {} }: FiatOrder,
  { account }: Customer,
  world: World,
) {
  if (currency !== account.currency)
    throw new Refusal(400, { currency: [`The account is in ${account.currency}.`] });
  const feePercent = getGatewayFee(account.country, gateway, action, world);
  const fee = calculateFee(amount, feePercent, currency);
  const net = amount.minus(fee);
  const movement: MoneyMovement = {
    historyEntry: {
      txn_type: action,
      txn_class: 'BALANCE',
      gateway,
      gateway_data,
      extra_data,
      currency_pair: `${currency}_${currency}`,
      amount: amount.toFixed(),
      currency,
      fee: fee.toFixed(),
      total: net.toFixed(),
    },
    limit: { gateway, action, amount },
  };
  return { fee, net, movement };
}

/**
 * Creates a deposit that is pending until the customer pays at the gateway. In the sandbox, the payment
 * arrives after one minute.
 */
export function deposit(order: FiatOrder, customer: Customer, world: World): Transaction {
  const { fee, net, movement } = createFiatMovement('DEPOSIT', order, customer, world);
  const { currency } = order;
  return moveMoney(
    {
      ...movement,
      duration: { as: 'PEN', minutes: 1 },
      credits: [
        { from: house.outside, to: customer.uuid, currency, amount: net },
        { from: house.outside, to: house.fees, currency, amount: fee },
      ],
      whenDone() {
        customer.account.has_balance_entries = true;
        if (order.gateway === 'mercadopago') customer.account.mp_email ??= customer.email;
      },
    },
    customer,
    world,
  );
}

/** The money leaves the balance at once and reaches the customer's external account a minute later. */
export function withdraw(order: FiatOrder, customer: Customer, world: World): Transaction {
  const { fee, net, movement } = createFiatMovement('WITHDRAWAL', order, customer, world);
  const { currency, amount } = order;
  const { transit, fees, outside } = house;
  return moveMoney(
    {
      ...movement,
      duration: { as: 'PRO', minutes: 1 },
      debits: [{ from: customer.uuid, to: transit, currency, amount }],
      credits: [
        { from: transit, to: outside, currency, amount: net },
        { from: transit, to: fees, currency, amount: fee },
      ],
    },
    customer,
    world,
  );
}
