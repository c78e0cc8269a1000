import { Decimal } from 'decimal.js';
import { localize } from '../http/localize.ts';
import { Refusal } from '../http/refusal.ts';
import type { Entry } from './books.ts';
import type { Customer } from './customers.ts';
import { getValueIn } from './pricing.ts';
import { createCustomerState, createWorldState } from './state.ts';
import type { World } from './world.ts';

/**
 * COM: completed. PEN: waits for the customer's payment. PRO: being processed.
 * HOLD and PMA: on hold. CAN: cancelled. REF: failed.
 */
export type TransactionStatus = 'COM' | 'PEN' | 'PRO' | 'HOLD' | 'PMA' | 'CAN' | 'REF';

/** Typed so that the fields below accept texts, too. */
const none = null as string | null;

/** Fields that only some transactions use, with the values for all others. */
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

/** What sender and receiver of a transfer both see in `extra_data`. */
interface SharedData {
  reason?: string;
  /** The other customer. */
  contact_first_name?: string;
  contact_last_name?: string;
}

/** Details that the application shows. Only the customer of the transaction sees those that are listed here. */
export interface ExtraData extends SharedData {
  /** The fee of a swap, and its currency. */
  fee?: string;
  source_currency?: string;
  /** What the receiver of a UMA payment gets. */
  to_amount?: string;
  to_currency?: string;
  ln_invoice_desc?: string;
  /** The shop of a card payment. */
  description?: string;
  /** The receiver of a transfer between CVU accounts, for the receipt. */
  counterparty_full_name?: string;
  counterparty_cuit?: string;
  counterparty_cbu?: string;
  coelsa_txn_id?: string;
  /** A payment to a merchant. */
  provider_txn_id?: string;
  detail?: string;
}

/** An entry of the customer's history. Amounts are texts in plain digits. */
export interface Transaction extends TransactionCore, Details {
  id: string;
  date_created: string;
  total: string;
  /** The value in dollars. */
  txn_money: string;
  extra_data: ExtraData;
}

/** The fields of a transfer that sender and receiver both see. Private ones are a type error here. */
export type SharedFields = Omit<Partial<Transaction>, 'extra_data'> & { extra_data?: SharedData };

/** What happens when a pending transaction succeeds or fails. */
interface Settlement {
  /** Booked when the transaction succeeds. */
  credits: Entry[];
  succeed: () => void;
  /** Gives the money back. */
  fail: () => void;
  canBeCancelled: boolean;
}

interface Movement {
  transaction: Transaction;
  /** Undefined for transactions that are recorded when they have already ended. */
  settlement?: Settlement;
}

/** A customer's history, newest first. */
const getMovements = createCustomerState((): Movement[] => []);
const getIdCounter = createWorldState(() => ({ lastId: 100_000 }));

/** Adds a transaction to the customer's history. */
export function recordTransaction(
  customer: Customer,
  fields: TransactionCore & Partial<Transaction>,
  world: World,
  settlement?: Settlement,
): Transaction {
  const idCounter = getIdCounter(world);
  idCounter.lastId += 1;
  const value = getValueIn('USD', fields.currency, new Decimal(fields.amount), world.clock.age());
  const transaction = {
    ...noDetails,
    id: String(idCounter.lastId),
    date_created: world.clock.iso(),
    total: fields.amount,
    txn_money: value.toFixed(2),
    extra_data: {},
    ...fields,
  };
  getMovements(customer, world).unshift({ transaction, settlement });
  return transaction;
}

export function getTransactions(customer: Customer, world: World): Transaction[] {
  return getMovements(customer, world).map(({ transaction }) => transaction);
}

function findMovement(customer: Customer, id: string, world: World): Movement {
  const movement = getMovements(customer, world).find(({ transaction }) => transaction.id === id);
  if (!movement) throw new Refusal(404, 'Not found.');
  return movement;
}

export function findTransaction(customer: Customer, id: string, world: World): Transaction {
  return findMovement(customer, id, world).transaction;
}

const hasEnded = ({ status }: Transaction): boolean => ['COM', 'CAN', 'REF'].includes(status);

export const isPending = (transaction: Transaction): boolean => !hasEnded(transaction);

/**
 * Changes the status of a transaction, and books or returns its money accordingly. A transaction that has
 * ended stays as it is.
 */
export function advanceTransaction(
  customer: Customer,
  id: string,
  status: TransactionStatus,
  world: World,
): Transaction {
  const { transaction, settlement } = findMovement(customer, id, world);
  if (hasEnded(transaction)) return transaction;
  if (status === 'COM') settlement?.succeed();
  if (status === 'CAN' || status === 'REF') settlement?.fail();
  transaction.status = status;
  return transaction;
}

export function cancelTransaction(customer: Customer, id: string, world: World): Transaction {
  const { transaction, settlement } = findMovement(customer, id, world);
  if (hasEnded(transaction) || !settlement?.canBeCancelled)
    throw new Refusal(
      400,
      localize(customer.language, {
        es: 'La operación ya no se puede cancelar.',
        pt: 'A operação não pode mais ser cancelada.',
        en: 'The transaction can no longer be cancelled.',
      }),
    );
  return advanceTransaction(customer, id, 'CAN', world);
}

/** Returns how much of a currency is on its way to the customer. */
export function getPendingAmount(customer: Customer, currency: string, world: World): Decimal {
  return getMovements(customer, world)
    .filter(({ transaction }) => isPending(transaction))
    .flatMap(({ settlement }) => settlement?.credits ?? [])
    .filter((entry) => entry.to === customer.uuid && entry.currency === currency)
    .reduce((sum, { amount }) => sum.plus(amount), new Decimal(0));
}
