import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { addressOwner, findNetwork, isAddress } from '../addresses.ts';
import { charge, house } from '../books.ts';
import { milliseconds } from '../clock.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { feeOf } from '../gateways.ts';
import { checkLimits, countTowardsLimits, limitCurrency } from '../limits.ts';
import { valueIn } from '../pricing.ts';
import { completeLater, recordTransaction, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';

const confirmationTime = milliseconds({ minutes: 1 });

/** Checks a send against the customer's limits and gives back what counts it, once it has gone through. */
function limitSend(gateway: string, currency: string, amount: Decimal, customer: Customer, world: World) {
  feeOf(customer.account.country, gateway, 'SEND');
  if (!currencies.has(currency))
    throw new Refusal(400, { currency: [`There is no currency "${currency}".`] });
  const value = valueIn(limitCurrency(customer, 'SEND'), currency, amount, world.clock.age());
  const movement = { gateway, action: 'SEND' as const, amount: value };
  checkLimits(movement, customer, world);
  return () => countTowardsLimits(movement, customer, world);
}

const fullName = ({ account }: Customer) => `${account.first_name} ${account.last_name}`;

/** To another customer by payment handle: at once and free of charge. */
export function sendToTag(
  { amount, currency, tag, reason }: { amount: Decimal; currency: string; tag: string; reason: string },
  customer: Customer,
  world: World,
): Transaction {
  const receiver = world.customers.all.find(({ account }) => account.qz_tag === tag);
  if (!receiver || receiver === customer)
    throw new Refusal(400, { to_qz_tag: ['There is no such customer.'] });
  const count = limitSend('balance', currency, amount, customer, world);
  world.books.post([{ from: customer.uuid, to: receiver.uuid, currency, amount }]);
  count();
  const shared = {
    txn_class: 'TRANSFER',
    status: 'COM' as const,
    gateway: 'balance',
    currency_pair: `${currency}_${currency}`,
    amount: amount.toFixed(),
    currency,
  };
  const contact = ({ account }: Customer) => ({
    reason,
    contact_first_name: account.first_name,
    contact_last_name: account.last_name,
  });
  recordTransaction(
    receiver,
    { ...shared, txn_type: 'RECEIVE', origin: fullName(customer), extra_data: contact(customer) },
    world,
  );
  return recordTransaction(
    customer,
    { ...shared, txn_type: 'SEND', destiny: fullName(receiver), extra_data: contact(receiver) },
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
  description?: string;
}

/** To an address on a network. When another customer owns it, the money arrives there. */
export function sendToAddress(send: CryptoSend, customer: Customer, world: World): Transaction {
  const { amount, currency, address } = send;
  const network = findNetwork(currency, send.network);
  if (!isAddress(address, network.code))
    throw new Refusal(400, { address_to: ['The address is not valid.'] });
  const fee = charge(network.fee, currency);
  if (!fee.eq(send.networkFee)) throw new Refusal(400, { network_fee: [`The fee is ${fee.toFixed()}.`] });
  const count = limitSend('crypto', currency, amount, customer, world);
  const { transit, fees, outside } = house;
  const account = customer.uuid;
  world.books.post([
    { from: account, to: transit, currency, amount },
    { from: account, to: fees, currency, amount: fee },
  ]);
  count();
  const hash = world.random.hex(64);
  const described = {
    txn_class: 'TRANSFER',
    gateway: 'crypto',
    currency_pair: `${currency}_${currency}`,
    amount: amount.toFixed(),
    currency,
    address_to: address,
    network: network.code,
    network_standard: network.standard,
    txn_hash: hash,
  };
  const transaction = recordTransaction(
    customer,
    {
      ...described,
      txn_type: 'SEND',
      status: 'PRO',
      fee: fee.toFixed(),
      total: amount.plus(fee).toFixed(),
      network_fee: fee.toFixed(),
      address_to_memo: send.memo,
      extra_data: send.description ? { ln_invoice_desc: send.description } : {},
    },
    world,
  );
  completeLater(transaction, confirmationTime, world, () => {
    const receiver = addressOwner(address, world);
    world.books.post([{ from: transit, to: receiver?.uuid ?? outside, currency, amount }]);
    if (receiver)
      recordTransaction(
        receiver,
        { ...described, txn_type: 'RECEIVE', txn_class: 'BALANCE', status: 'COM' },
        world,
      );
  });
  return transaction;
}
