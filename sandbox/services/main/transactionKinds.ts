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
import { localize } from '../../http/localize.ts';
import { Refusal } from '../../http/refusal.ts';
import { describeReceiver, findBankAccount } from '../../world/bankAccounts.ts';
import type { Customer } from '../../world/customers.ts';
import { buyForWallet } from '../../world/operations/buyForWallet.ts';
import { deposit, withdraw } from '../../world/operations/fiat.ts';
import { payMerchant } from '../../world/operations/pay.ts';
import { trade } from '../../world/operations/trade.ts';
import { sendToAddress, sendToTag } from '../../world/operations/transfer.ts';
import { checkCode } from '../../world/secondFactor.ts';
import type { Transaction } from '../../world/transactions.ts';
import type { World } from '../../world/world.ts';
import { getOwnKeyType } from './pix.ts';

type CreateTransaction<Body> = (body: Body, customer: Customer, world: World) => Transaction;

/** Returns a function that checks the fields of a request body before it creates the transaction. */
function withFields<F extends Fields>(
  fields: F,
  createTransaction: CreateTransaction<Values<F>>,
): CreateTransaction<unknown> {
  return (requestBody, customer, world) =>
    createTransaction(readFields(fields, requestBody), customer, world);
}

const fiatFields = {
  txn_type: text,
  amount,
  currency: nonEmptyText,
  gateway: nonEmptyText,
  gateway_data: record,
};

const createTrade = withFields(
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
    const isPaidOutside = order.txn_type === 'SELL' && order.gateway !== 'balance';
    if (isPaidOutside) checkDestination(order, customer, world);
    return trade({ ...order, alternative_fee }, customer, world);
  },
);

/** A purchase whose coins are sent on to the customer's Web3 wallet. */
const createBuyForWallet = withFields(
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
    const {
      address_to: address,
      network,
      network_fee: networkFee,
    } = readFields({ address_to: nonEmptyText, network: nonEmptyText, network_fee: amountOrZero }, auto_send);
    return buyForWallet({ ...order, address, network, networkFee }, customer, world);
  },
);

const createSend = withFields(
  {
    ...fiatFields,
    address_to: optional(nonEmptyText),
    network_fee: optional(amountOrZero),
    otp_code: optional(text),
  },
  (body, customer, world) => {
    const { amount, currency, gateway, gateway_data, address_to: address, network_fee: networkFee } = body;
    checkCode(customer, body.otp_code, world);
    if (gateway === 'balance') {
      const tagFields = { to_qz_tag: nonEmptyText, reason: text };
      const { to_qz_tag: tag, reason } = readFields(tagFields, gateway_data);
      return sendToTag({ amount, currency, tag, reason }, customer, world);
    }
    const networkFields = {
      network: nonEmptyText,
      memo_id: optional(nonEmptyText),
      ln_invoice_desc: optional(nonEmptyText),
    };
    const { network, memo_id, ln_invoice_desc } = readFields(networkFields, gateway_data);
    if (!address || !networkFee)
      throw new Refusal(400, { address_to: ['This field is required, and so is network_fee.'] });
    return sendToAddress(
      {
        amount,
        currency,
        address,
        networkFee,
        network,
        memo: memo_id ?? null,
        reason: ln_invoice_desc,
      },
      customer,
      world,
    );
  },
);

/** Functions that create a transaction from the body of its request, by `txn_type`. */
export const transactionKinds: Record<string, CreateTransaction<unknown>> = {
  BUY(requestBody, customer, world) {
    const isForWallet = isRecord(requestBody) && 'auto_send' in requestBody;
    const createBuy = isForWallet ? createBuyForWallet : createTrade;
    return createBuy(requestBody, customer, world);
  },
  SELL: createTrade,
  SWAP: createTrade,
  SEND: createSend,
  DEPOSIT: withFields(fiatFields, deposit),
  WITHDRAWAL: withFields(fiatFields, (order, customer, world) => {
    checkDestination(order, customer, world);
    const { gateway, gateway_data } = order;
    const extra_data =
      gateway === 'bank-transfer-cvu'
        ? describeReceiver(String(gateway_data.bank_account), customer, world)
        : {};
    return withdraw({ ...order, extra_data }, customer, world);
  }),
  PAY: withFields(
    { txn_type: text, gateway: nonEmptyText, promise: nonEmptyText, gateway_data: record },
    ({ gateway, promise, gateway_data }, customer, world) => {
      const paymentFields = { destination_payment_id: nonEmptyText };
      const { destination_payment_id: paymentId } = readFields(paymentFields, gateway_data);
      return payMerchant({ gateway, promise, paymentId }, customer, world);
    },
  ),
};

/** The fields that identify the receiving account, by gateway. Other gateways need none. */
const destinationFields: Record<string, Fields> = {
  'bank-transfer': { bank_account: anything, zelto_bank_account: optional(anything) },
  'bank-transfer-cvu': { bank_account: nonEmptyText },
  pix: { pix_key: nonEmptyText },
  mercadopago: { email: nonEmptyText },
};

function checkDestination(
  { gateway, gateway_data }: { gateway: string; gateway_data: Record<string, unknown> },
  customer: Customer,
  world: World,
): void {
  const destination = readFields(destinationFields[gateway] ?? {}, gateway_data);
  if (gateway === 'pix' && !getOwnKeyType(String(destination.pix_key), customer))
    throw new Refusal(400, {
      pix_key: [
        localize(customer.language, {
          es: 'Solo se puede retirar a tus propias claves Pix.',
          pt: 'Você só pode sacar para suas próprias chaves Pix.',
          en: 'You can only withdraw to your own Pix keys.',
        }),
      ],
    });
  if (gateway !== 'bank-transfer') return;
  const bankAccount = findBankAccount(String(destination.bank_account), customer, world);
  if (bankAccount.status !== 'VAD')
    throw new Refusal(400, { bank_account: ['The account has not been validated yet.'] });
}
