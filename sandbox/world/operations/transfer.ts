import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { checkDestination, closeInvoice, findNetwork, ownerOf } from '../addresses.ts';
import { house, roundUpToCurrency } from '../books.ts';
import { creditFromExchange } from '../chain/send.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { feeOf } from '../gateways.ts';
import { limitCurrency } from '../limits.ts';
import { moveMoney } from '../movement.ts';
import { valueIn } from '../pricing.ts';
import { recordTransaction, type SharedFields, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';
import { describeAmount } from './amounts.ts';

/** Returns how much of the customer's limits a transfer uses. Refuses gateways that can't send. */
function limitUsageOf(gateway: string, currency: string, amount: Decimal, customer: Customer, world: World) {
  feeOf(customer.account.country, gateway, 'SEND', world);
  if (!currencies.has(currency))
    throw new Refusal(400, { currency: [`There is no currency "${currency}".`] });
  const value = valueIn(limitCurrency(customer, 'SEND'), currency, amount, world.clock.age());
  return { gateway, action: 'SEND' as const, amount: value };
}

const fullName = ({ account }: Customer) => `${account.first_name} ${account.last_name}`;

interface Gift {
  amount: Decimal;
  currency: string;
  tag: string;
  reason: string;
}

/** Sends money to another customer by payment handle, at once and free of charge. */
export function sendToTag({ amount, currency, tag, reason }: Gift, customer: Customer, world: World) {
  const receiver = world.customers.findByTag(tag);
  if (!receiver || receiver === customer)
    throw new Refusal(400, { to_qz_tag: ['There is no such customer.'] });
  const { transit } = house;
  const seenByBoth = (viewer: Customer, { account }: Customer) =>
    ({
      txn_class: 'TRANSFER',
      gateway: 'balance',
      ...describeAmount(amount, currency, viewer, world),
      extra_data: {
        reason,
        contact_first_name: account.first_name,
        contact_last_name: account.last_name,
      },
    }) satisfies SharedFields;
  return moveMoney(
    {
      historyEntry: { ...seenByBoth(customer, receiver), txn_type: 'SEND', destiny: fullName(receiver) },
      limit: limitUsageOf('balance', currency, amount, customer, world),
      debits: [{ from: customer.uuid, to: transit, currency, amount }],
      credits: [{ from: transit, to: receiver.uuid, currency, amount }],
      isIrrevocable: true,
      whenDone() {
        const received = { txn_type: 'RECEIVE', status: 'COM' as const, origin: fullName(customer) };
        recordTransaction(receiver, { ...seenByBoth(receiver, customer), ...received }, world);
      },
    },
    customer,
    world,
  );
}

interface CryptoSend {
  amount: Decimal;
  currency: string;
  address: string;
  network: string;
  networkFee: Decimal;
  memo: string | null;
  reason?: string;
}

/**
 * Sends coins to an address on a network. If the address belongs to another customer, that customer receives
 * the coins.
 */
export function sendToAddress(send: CryptoSend, customer: Customer, world: World): Transaction {
  const { amount, currency, address } = send;
  const network = findNetwork(currency, send.network, world);
  const invoice = checkDestination(address, network.code, customer, world);
  if (invoice?.amount && !invoice.amount.eq(amount))
    throw new Refusal(400, { amount: [`The invoice asks for ${invoice.amount.toFixed()}.`] });
  if (amount.lt(network.least ?? 0) || amount.gt(network.most ?? amount))
    throw new Refusal(400, { amount: [`${network.name} carries from ${network.least} to ${network.most}.`] });
  const fee = roundUpToCurrency(network.fee, currency);
  if (!fee.eq(send.networkFee)) throw new Refusal(400, { network_fee: [`The fee is ${fee.toFixed()}.`] });
  const { transit, fees, outside } = house;
  const account = customer.uuid;
  const receiver = ownerOf(address, send.memo, world);
  const seenByBoth = {
    txn_class: 'TRANSFER',
    gateway: 'crypto',
    address_to: address,
    network: network.code,
    network_standard: network.standard,
    txn_hash: world.random.hex(64),
  } satisfies SharedFields;
  const transaction = moveMoney(
    {
      historyEntry: {
        ...seenByBoth,
        ...describeAmount(amount, currency, customer, world, fee),
        txn_type: 'SEND',
        network_fee: fee.toFixed(),
        address_to_memo: send.memo,
        // Only the sender sees this. The fields in `shared` are also in the receiver's transaction.
        extra_data: send.reason ? { ln_invoice_desc: send.reason } : {},
      },
      limit: limitUsageOf('crypto', currency, amount, customer, world),
      duration: { as: 'PRO', minutes: 1 },
      debits: [
        { from: account, to: transit, currency, amount },
        { from: account, to: fees, currency, amount: fee },
      ],
      credits: [{ from: transit, to: receiver?.uuid ?? outside, currency, amount }],
      isIrrevocable: true,
      whenDone() {
        if (!receiver) return creditFromExchange({ address, network: network.code, currency, amount }, world);
        const received = { txn_type: 'RECEIVE', txn_class: 'BALANCE', status: 'COM' as const };
        const amountFields = describeAmount(amount, currency, receiver, world);
        recordTransaction(receiver, { ...seenByBoth, ...amountFields, ...received }, world);
      },
    },
    customer,
    world,
  );
  closeInvoice(address, world);
  return transaction;
}
