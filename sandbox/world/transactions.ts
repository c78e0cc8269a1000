import { Refusal } from '../http/refusal.ts';
import { say } from '../http/say.ts';
import type { Customer } from './customers.ts';
import { perCustomer, perWorld } from './state.ts';
import type { World } from './world.ts';

/** COM completed, PEN waits for the customer's payment, PRO on its way, CAN cancelled. */
export type TransactionStatus = 'COM' | 'PEN' | 'PRO' | 'CAN';

/** A movement as customers see it. Amounts are texts in plain digits. */
export interface Transaction {
  id: string;
  txn_type: string;
  txn_class: string;
  status: TransactionStatus;
  gateway: string;
  gateway_data: Record<string, unknown> | null;
  currency_pair: string;
  amount: string;
  crypto_amount: string;
  currency: string;
  rate_currency: string;
  fee: string;
  alt_fee: string | null;
  alt_fee_currency: string | null;
  total: string;
  txn_money: string;
  date_created: string;
  expiring_date: string;
  description: string;
  origin: string;
  destiny: string;
  address_from: string | null;
  address_to: string | null;
  address_to_memo: string | null;
  network: string | null;
  network_standard: string | null;
  network_fee: string | null;
  amount_network_fee: string | null;
  txn_hash: string | null;
  txn_hash_url: string | null;
  balance_transfer_hash: string | null;
  barcode: { content: string } | null;
  reference_code: string | null;
  reference_id: string | null;
  redirect: string | null;
  invoice_pdf: string | null;
  voucher_pdf: string | null;
  investment_id: string | null;
  is_swap: boolean;
  phone_refill: null;
  extra_data: Record<string, unknown>;
}

type Required = 'txn_type' | 'txn_class' | 'status' | 'gateway' | 'currency_pair' | 'amount' | 'currency';

interface Movement {
  transaction: Transaction;
  /** Gives the money back; only movements that are still under way can be cancelled. */
  undo?: () => void;
}

const movements = perCustomer((): Movement[] => []);
const numbers = perWorld(() => ({ last: 100_000 }));

/** Writes a movement into the customer's list, newest first. */
export function recordTransaction(
  customer: Customer,
  fields: Pick<Transaction, Required> & Partial<Transaction>,
  world: World,
  undo?: () => void,
): Transaction {
  numbers(world).last += 1;
  const transaction: Transaction = {
    id: String(numbers(world).last),
    gateway_data: null,
    crypto_amount: '',
    rate_currency: '',
    fee: '0',
    alt_fee: null,
    alt_fee_currency: null,
    total: fields.amount,
    txn_money: fields.amount,
    date_created: world.clock.iso(),
    expiring_date: '',
    description: '',
    origin: '',
    destiny: '',
    address_from: null,
    address_to: null,
    address_to_memo: null,
    network: null,
    network_standard: null,
    network_fee: null,
    amount_network_fee: null,
    txn_hash: null,
    txn_hash_url: null,
    balance_transfer_hash: null,
    barcode: null,
    reference_code: null,
    reference_id: null,
    redirect: null,
    invoice_pdf: null,
    voucher_pdf: null,
    investment_id: null,
    is_swap: false,
    phone_refill: null,
    extra_data: {},
    ...fields,
  };
  movements(customer, world).unshift({ transaction, undo });
  return transaction;
}

export function transactionsOf(customer: Customer, world: World): Transaction[] {
  return movements(customer, world).map(({ transaction }) => transaction);
}

function find(customer: Customer, id: string, world: World): Movement {
  const movement = movements(customer, world).find(({ transaction }) => transaction.id === id);
  if (!movement) throw new Refusal(404, 'Not found.');
  return movement;
}

export function findTransaction(customer: Customer, id: string, world: World): Transaction {
  return find(customer, id, world).transaction;
}

export function cancelTransaction(customer: Customer, id: string, world: World): Transaction {
  const { transaction, undo } = find(customer, id, world);
  if (!undo || !isUnderWay(transaction))
    throw new Refusal(
      400,
      say(customer.language, {
        es: 'La operación ya no se puede cancelar.',
        pt: 'A operação não pode mais ser cancelada.',
        en: 'The transaction can no longer be cancelled.',
      }),
    );
  undo();
  transaction.status = 'CAN';
  return transaction;
}

export function isUnderWay({ status }: Transaction): boolean {
  return status === 'PEN' || status === 'PRO';
}

/** Ends a movement after a while, unless it was cancelled before. */
export function completeLater(
  transaction: Transaction,
  delay: number,
  world: World,
  complete: () => void,
): void {
  world.agenda.after(delay, () => {
    if (!isUnderWay(transaction)) return;
    complete();
    transaction.status = 'COM';
  });
}
