import {
  amount,
  amountOrZero,
  anything,
  type Fields,
  flag,
  isRecord,
  nonEmptyText,
  oneOf,
  optional,
  readFields,
  record,
  text,
  type Values,
} from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { findBankAccount, findReceiver } from '../../world/bankAccounts.ts';
import type { Customer } from '../../world/customers.ts';
import { buyForWallet } from '../../world/operations/buyForWallet.ts';
import { deposit, withdraw } from '../../world/operations/fiat.ts';
import { pay } from '../../world/operations/pay.ts';
import { trade } from '../../world/operations/trade.ts';
import { sendToAddress, sendToTag } from '../../world/operations/transfer.ts';
import { checkCode } from '../../world/secondFactor.ts';
import type { ExtraData, Transaction } from '../../world/transactions.ts';
import type { World } from '../../world/world.ts';

type Create<Body> = (body: Body, customer: Customer, world: World) => Transaction;

/** Creates the handler for a kind of transaction, which checks the request body and passes it to `create`. */
function kind<F extends Fields>(fields: F, create: Create<Values<F>>): Create<unknown> {
  return (requestBody, customer, world) => create(readFields(fields, requestBody), customer, world);
}

const fiatFields = {
  txn_type: text,
  amount,
  currency: nonEmptyText,
  gateway: nonEmptyText,
  gateway_data: record,
};

const tradeKind = kind(
  {
    txn_type: oneOf('BUY', 'SELL', 'SWAP'),
    amount,
    currency_pair: nonEmptyText,
    gateway: nonEmptyText,
    gateway_data: record,
    alternative_fee: optional(flag),
    promise: optional(nonEmptyText),
  },
  ({ alternative_fee = false, ...order }, customer, world) => {
    const leavesTheExchange = order.txn_type === 'SELL' && order.gateway !== 'balance';
    if (leavesTheExchange) checkDestination(order, customer, world);
    return trade({ ...order, alternative_fee }, customer, world);
  },
);

/** A purchase whose coins are sent on to the customer's Web3 wallet. */
const buyForWalletKind = kind(
  {
    txn_type: oneOf('BUY'),
    amount,
    currency_pair: nonEmptyText,
    gateway: oneOf('balance'),
    gateway_data: record,
    alternative_fee: flag,
    auto_send: record,
    otp_code: optional(text),
  },
  ({ auto_send, otp_code, ...order }, customer, world) => {
    checkCode(customer, otp_code, world);
    const to = readFields(
      { address_to: nonEmptyText, network: nonEmptyText, network_fee: amountOrZero },
      auto_send,
    );
    return buyForWallet(
      { ...order, address: to.address_to, network: to.network, networkFee: to.network_fee },
      customer,
      world,
    );
  },
);

const sendKind = kind(
  {
    ...fiatFields,
    address_to: optional(nonEmptyText),
    network_fee: optional(amountOrZero),
    otp_code: optional(text),
  },
  ({ otp_code, address_to: address, network_fee: networkFee, ...body }, customer, world) => {
    const { amount, currency, gateway, gateway_data: data } = body;
    checkCode(customer, otp_code, world);
    if (gateway === 'balance') {
      const { to_qz_tag: tag, reason } = readFields({ to_qz_tag: nonEmptyText, reason: text }, data);
      return sendToTag({ amount, currency, tag, reason }, customer, world);
    }
    const details = readFields(
      { network: nonEmptyText, memo_id: optional(nonEmptyText), ln_invoice_desc: optional(nonEmptyText) },
      data,
    );
    if (!address || !networkFee)
      throw new Refusal(400, { address_to: ['This field is required, and so is network_fee.'] });
    return sendToAddress(
      {
        amount,
        currency,
        address,
        networkFee,
        network: details.network,
        memo: details.memo_id ?? null,
        reason: details.ln_invoice_desc,
      },
      customer,
      world,
    );
  },
);

export const transactionKinds: Record<string, Create<unknown>> = {
  BUY: (requestBody, customer, world) =>
    (isRecord(requestBody) && 'auto_send' in requestBody ? buyForWalletKind : tradeKind)(
      requestBody,
      customer,
      world,
    ),
  SELL: tradeKind,
  SWAP: tradeKind,
  SEND: sendKind,
  DEPOSIT: kind(fiatFields, deposit),
  WITHDRAWAL: kind(fiatFields, (order, customer, world) => {
    checkDestination(order, customer, world);
    return withdraw({ ...order, extra_data: describeReceiver(order, customer, world) }, customer, world);
  }),
  PAY: kind(
    { txn_type: text, gateway: nonEmptyText, promise: nonEmptyText, gateway_data: record },
    ({ gateway, promise, gateway_data }, customer, world) => {
      const { destination_payment_id: id } = readFields(
        { destination_payment_id: nonEmptyText },
        gateway_data,
      );
      return pay({ gateway, promise, paymentId: id }, customer, world);
    },
  ),
};

/** The fields that identify the receiving account, by gateway. Other gateways need none. */
const destinations: Record<string, Fields> = {
  'bank-transfer': { bank_account: anything, zelto_bank_account: optional(anything) },
  'bank-transfer-cvu': { bank_account: nonEmptyText },
  pix: { pix_key: nonEmptyText },
  mercadopago: { email: nonEmptyText },
};

/** Returns the receiver's data for the receipt. Only transfers between CVU accounts have it. */
function describeReceiver(
  { gateway, gateway_data }: { gateway: string; gateway_data: Record<string, unknown> },
  customer: Customer,
  world: World,
): ExtraData {
  if (gateway !== 'bank-transfer-cvu') return {};
  const receiver = findReceiver(String(gateway_data.bank_account), customer, world);
  return {
    counterparty_full_name: receiver.owner_name,
    counterparty_cuit: receiver.owner_id,
    counterparty_cbu: receiver.bank_account_number,
    coelsa_txn_id: world.random.hex(22).toUpperCase(),
  };
}

function checkDestination(
  { gateway, gateway_data }: { gateway: string; gateway_data: Record<string, unknown> },
  customer: Customer,
  world: World,
): void {
  const destination = readFields(destinations[gateway] ?? {}, gateway_data);
  if (gateway !== 'bank-transfer') return;
  if (findBankAccount(String(destination.bank_account), customer, world).status !== 'VAD')
    throw new Refusal(400, { bank_account: ['The account has not been validated yet.'] });
}
