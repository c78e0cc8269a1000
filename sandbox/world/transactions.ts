import { Refusal } from '../http/refusal.ts';
import { say } from '../http/say.ts';
import type { Customer } from './customers.ts';
import { perCustomer, perWorld } from './state.ts';
import type { World } from './world.ts';

/** COM completed, PEN waits for the customer's payment, PRO on its way, CAN cancelled. */
export type TransactionStatus = 'COM' | 'PEN' | 'PRO' | 'CAN';

const none = null as string | null;

/** What only some movements have. */
const noDetails = {
  gateway_data: null as Record<string, unknown> | null,
  crypto_amount: '',
  rate_currency: '',
  fee: '0',
  alt_fee: none,
  alt_fee_currency: none,
  expiring_date: '',
  description: '',
  origin: '',
  destiny: '',
  address_from: none,
  address_to: none,
  address_to_memo: none,
  network: none,
  network_standard: none,
  network_fee: none,
  amount_network_fee: none,
  txn_hash: none,
  txn_hash_url: none,
  balance_transfer_hash: none,
  barcode: null as { content: string } | null,
  reference_code: none,
  reference_id: none,
  redirect: none,
  invoice_pdf: none,
  voucher_pdf: none,
  investment_id: none,
  is_swap: false,
  phone_refill: null,
};

type Details = typeof noDetails;

interface TransactionCore {
  txn_type: string;
  txn_class: string;
  status: TransactionStatus;
  gateway: string;
  currency_pair: string;
  amount: string;
  currency: string;
}

/** A movement as customers see it. Amounts are texts in plain digits. */
export interface Transaction extends TransactionCore, Details {
  id: string;
  date_created: string;
  total: string;
  txn_money: string;
  extra_data: Record<string, unknown>;
}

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
  fields: TransactionCore & Partial<Transaction>,
  world: World,
  undo?: () => void,
): Transaction {
  numbers(world).last += 1;
  const transaction = {
    ...noDetails,
    id: String(numbers(world).last),
    date_created: world.clock.iso(),
    total: fields.amount,
    txn_money: fields.amount,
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
