import type { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { checkDestination, findAddressOwner, findNetwork, markInvoicePaid } from '../addresses.ts';
import { house, roundUpToCurrency } from '../books.ts';
import { creditFromExchange } from '../chain/send.ts';
import { currencies } from '../currencies.ts';
import type { Customer } from '../customers.ts';
import { getGatewayFee } from '../gateways.ts';
import { getLimitCurrency } from '../limits.ts';
import { moveMoney } from '../movement.ts';
import { getValueIn } from '../pricing.ts';
import { recordTransaction, type SharedFields, type Transaction } from '../transactions.ts';
import type { World } from '../world.ts';
import { describeAmount } from './amounts.ts';

/** Returns how much of the customer's limits a transfer uses. Refuses gateways that can't send. */
function getLimitUsage(gateway: string, currency: string, amount: Decimal, customer: Customer, world: World) {
  // Throws if the gateway can't send.
  getGatewayFee(customer.account.country, gateway, 'SEND', world);
  if (!currencies.has(currency))
    throw new Refusal(400, { currency: [`There is no currency "${currency}".`] });
  const limitAmount = getValueIn(getLimitCurrency(customer, 'SEND'), currency, amount, world.clock.age());
  return { gateway, action: 'SEND' as const, amount: limitAmount };
}

const getFullName = ({ account }: Customer) => `${account.first_name} ${account.last_name}`;

interface TagTransfer {
  amount: Decimal;
  currency: string;
  tag: string;
  reason: string;
}

/** Sends money to another customer by payment handle, at once and free of charge. */
export function sendToTag({ amount, currency, tag, reason }: TagTransfer, customer: Customer, world: World) {
  const receiver = world.customers.findByTag(tag);
  if (!receiver || receiver === customer)
    throw new Refusal(400, { to_qz_tag: ['There is no such customer.'] });
  const { transit } = house;
  const getSharedFields = (viewer: Customer, contact: Customer) =>
    ({
      txn_class: 'TRANSFER',
      gateway: 'balance',
      ...describeAmount(amount, currency, viewer, world),
      extra_data: {
        reason,
        contact_first_name: contact.account.first_name,
        contact_last_name: contact.account.last_name,
      },
    }) satisfies SharedFields;
  return moveMoney(
    {
      historyEntry: {
        ...getSharedFields(customer, receiver),
        txn_type: 'SEND',
        destiny: getFullName(receiver),
      },
      limit: getLimitUsage('balance', currency, amount, customer, world),
      debits: [{ from: customer.uuid, to: transit, currency, amount }],
      credits: [{ from: transit, to: receiver.uuid, currency, amount }],
      isIrrevocable: true,
      whenDone() {
        const receipt = {
          ...getSharedFields(receiver, customer),
          txn_type: 'RECEIVE',
          status: 'COM' as const,
          origin: getFullName(customer),
        };
        recordTransaction(receiver, receipt, world);
      },
    },
    customer,
    world,
  );
}

interface AddressTransfer {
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
export function sendToAddress(transfer: AddressTransfer, customer: Customer, world: World): Transaction {
  const { amount, currency, address, memo, reason } = transfer;
  const network = findNetwork(currency, transfer.network, world);
  const invoice = checkDestination(address, network.code, customer, world);
  const requestedAmount = invoice?.amount && roundUpToCurrency(invoice.amount, currency);
  if (requestedAmount && !requestedAmount.eq(amount))
    throw new Refusal(400, { amount: [`The invoice asks for ${requestedAmount.toFixed()}.`] });
  if (amount.lt(network.minAmount ?? 0) || amount.gt(network.maxAmount ?? amount))
    throw new Refusal(400, {
      amount: [`${network.name} carries from ${network.minAmount} to ${network.maxAmount}.`],
    });
  const fee = roundUpToCurrency(network.fee, currency);
  if (!fee.eq(transfer.networkFee)) throw new Refusal(400, { network_fee: [`The fee is ${fee.toFixed()}.`] });

  const { transit, fees, outside } = house;
  const account = customer.uuid;
  const receiver = findAddressOwner(address, memo, world);
  const sharedFields = {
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
        ...sharedFields,
        ...describeAmount(amount, currency, customer, world, fee),
        txn_type: 'SEND',
        network_fee: fee.toFixed(),
        address_to_memo: memo,
        // Only the sender sees this text, so it isn't in `sharedFields`.
        extra_data: reason ? { ln_invoice_desc: reason } : {},
      },
      limit: getLimitUsage('crypto', currency, amount, customer, world),
      duration: { as: 'PRO', minutes: 1 },
      debits: [
        { from: account, to: transit, currency, amount },
        { from: account, to: fees, currency, amount: fee },
      ],
      credits: [{ from: transit, to: receiver?.uuid ?? outside, currency, amount }],
      isIrrevocable: true,
      whenDone() {
        if (!receiver) return creditFromExchange({ address, network: network.code, currency, amount }, world);
        const receipt = {
          ...sharedFields,
          ...describeAmount(amount, currency, receiver, world),
          txn_type: 'RECEIVE',
          txn_class: 'BALANCE',
          status: 'COM' as const,
        };
        recordTransaction(receiver, receipt, world);
      },
    },
    customer,
    world,
  );
  markInvoicePaid(address, world);
  return transaction;
}
