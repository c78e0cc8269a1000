import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { currencies } from './currencies.ts';
import type { Customer } from './customers.ts';
import {
  type Invoice,
  isLightningAddress,
  LIGHTNING_DOMAIN,
  readInvoice,
  writeInvoice,
} from './lightning.ts';
import { type Network, networksByCode } from './networks.ts';
import { createWorldState } from './state.ts';
import type { World } from './world.ts';

/** Network codes by ticker, the coin's native network first. */
const networkCodes: Record<string, string[]> = {
  BTC: ['bitcoin', 'lightning'],
  USDC: ['ethereum', 'polygon', 'stellar'],
  ETH: ['ethereum', 'polygon', 'arbitrum', 'optimism'],
  BNB: ['bsc'],
  ZUR: ['zurchain'],
  USDT: ['ethereum', 'polygon', 'bsc', 'tron'],
  ADA: ['cardano'],
  LTC: ['litecoin'],
  DOGE: ['dogecoin'],
  DOT: ['polkadot'],
  SOL: ['solana'],
};
const defaultNetworkCodes = ['ethereum', 'polygon'];

export type CurrencyNetwork = Network & { fee: Decimal; native: boolean };

const getNetworkCodes = (ticker: string): string[] => networkCodes[ticker] ?? defaultNetworkCodes;

export const supportsNetwork = (ticker: string, code: string | undefined): boolean =>
  getNetworkCodes(ticker).some((candidate) => candidate === code);

/** Network fees that have been changed since the world was created, in dollars. */
const getChangedFees = createWorldState(() => new Map<string, number>());

export function changeNetworkFee(code: string, dollars: number, world: World): void {
  getChangedFees(world).set(code, dollars);
}

/** Returns the networks of a coin, its native network first. */
export function getNetworks(ticker: string, world: World): CurrencyNetwork[] {
  const currency = currencies.get(ticker);
  if (!currency || currency.type === 'FIAT') throw new Refusal(404, 'Not found.');
  return getNetworkCodes(ticker).flatMap((code, index) => {
    const network = networksByCode.get(code);
    if (!network) return [];
    const feeInDollars = getChangedFees(world).get(code) ?? network.feeInDollars;
    const fee = new Decimal(feeInDollars).div(currency.usdPrice).toDecimalPlaces(currency.decimals);
    return [{ ...network, fee, native: index === 0 }];
  });
}

export function findNetwork(ticker: string, code: string, world: World): CurrencyNetwork {
  const network = getNetworks(ticker, world).find((candidate) => candidate.code === code);
  if (!network) throw new Refusal(400, { network: [`${ticker} doesn't travel on "${code}".`] });
  return network;
}

interface OwnedAddress {
  address: string;
  customer: Customer;
  currency: string;
  network: string;
  /**
   * Null on networks that need no memo. On the others, a transfer without the right memo can't be assigned to
   * a customer and is lost.
   */
  memo: string | null;
}

/** Deposit addresses, by `normalizeAddress`. */
const getAddresses = createWorldState(() => new Map<string, OwnedAddress>());

/**
 * Returns the form in which addresses and invoices are compared: lower case, unless they are case-sensitive. In
 * Ethereum addresses, capitals are only a checksum, which transactions leave out. QR codes often contain
 * addresses and invoices of the other kinds in capitals, because the code is then smaller.
 */
const normalizeAddress = (address: string) =>
  /^(0x|bc1|ltc1|addr1|lnbc|lnurl1)/i.test(address) ? address.toLowerCase() : address;

/** Lightning invoices of customers, by `normalizeAddress`. */
const getInvoices = createWorldState(() => new Map<string, { customer: Customer; isPaid: boolean }>());

export interface DepositAddress {
  address: string | null;
  memo: string | null;
}

/** The customer's deposit address for a coin on a network, if there is one. */
export function getDepositAddress(
  customer: Customer,
  currency: string,
  network: string,
  world: World,
): DepositAddress {
  const match = [...getAddresses(world).values()].find(
    (candidate) =>
      candidate.customer === customer && candidate.currency === currency && candidate.network === network,
  );
  return match ?? { address: null, memo: null };
}

/** Returns the customer's deposit address for a coin on a network. Creates it on the first call. */
export function createAddress(
  customer: Customer,
  currency: string,
  networkCode: string,
  world: World,
): DepositAddress {
  const existing = getDepositAddress(customer, currency, networkCode, world);
  if (existing.address) return existing;
  const network = findNetwork(currency, networkCode, world);
  const address = network.create(world.random.hex(64));
  const memo = network.useMemo ? world.random.digits(9) : null;
  getAddresses(world).set(normalizeAddress(address), {
    address,
    customer,
    currency,
    network: networkCode,
    memo,
  });
  return { address, memo };
}

export function createInvoice(
  { amount, description, expiresAt }: Invoice,
  customer: Customer,
  world: World,
): string {
  const invoice = writeInvoice({ amount, description, expiresAt }, world.clock.now(), world.random.hex(64));
  getInvoices(world).set(normalizeAddress(invoice), { customer, isPaid: false });
  return invoice;
}

const findInvoice = (text: string, world: World) => getInvoices(world).get(normalizeAddress(text));

export const getLightningAddress = ({ account }: Customer): string =>
  `${account.qz_tag}@${LIGHTNING_DOMAIN}`.toLowerCase();

const findByLightningAddress = (address: string, world: World) =>
  world.customers.findBy((customer) => getLightningAddress(customer) === address.toLowerCase());

/** Returns the customer and the coin that a deposit address of the exchange belongs to. */
export const findDepositAddress = (address: string, world: World): OwnedAddress | undefined =>
  getAddresses(world).get(normalizeAddress(address));

/**
 * Returns the customer who receives what is sent to this address. Returns undefined if it is outside the
 * exchange or the memo is wrong.
 */
export function findAddressOwner(address: string, memo: string | null, world: World): Customer | undefined {
  const depositAddress = findDepositAddress(address, world);
  if (depositAddress) {
    const isMemoCorrect = depositAddress.memo === null || depositAddress.memo === memo;
    return isMemoCorrect ? depositAddress.customer : undefined;
  }
  return findInvoice(address, world)?.customer ?? findByLightningAddress(address, world);
}

/** Marks an invoice as paid, so that it can't be paid again. */
export function markInvoicePaid(address: string, world: World): void {
  const invoice = findInvoice(address, world);
  if (invoice) invoice.isPaid = true;
}

/**
 * Checks that coins can be sent to an address and throws an error with a code if they can't. If the address
 * is an invoice, returns the invoice.
 */
export function checkDestination(
  address: string,
  networkCode: string,
  sender: Customer,
  world: World,
): Invoice | undefined {
  const refuse = (code: string): never => {
    const detail = 'Invalid address.';
    throw new Refusal(400, { status: 'error', code: '0003', detail, data: { address: [{ code }] } });
  };
  const network = networksByCode.get(networkCode) ?? refuse('NET_0400');
  const invoice = readInvoice(address);
  if (network.code !== 'lightning') {
    if (invoice) refuse('ADR_0407');
    if (!network.isAddress(address)) refuse('ADR_0004');
    return undefined;
  }
  if (!invoice) {
    const isOwnDomain = address.toLowerCase().endsWith(`@${LIGHTNING_DOMAIN}`);
    const isUnknownCustomer = isOwnDomain && !findByLightningAddress(address, world);
    if (!network.isAddress(address) || isUnknownCustomer)
      refuse(isLightningAddress(address) ? 'LNURL_0400' : 'ADR_0405');
    return undefined;
  }
  const issuedInvoice = findInvoice(address, world);
  if (issuedInvoice?.customer === sender) refuse('ADR_0412');
  if (issuedInvoice?.isPaid) refuse('ADR_0405');
  if (invoice.expiresAt < world.clock.now()) refuse('ADR_0406');
  return invoice;
}
