import { plainText, toDecimal } from '@zelto/core-library';
import { cryptoToFiat } from '@/lib/core/numberFormats';
import { cleanTyped } from '@/lib/core/strings';
import { type CurrencyNetwork, networkName } from '@/money/addresses/networks';
import type { AddressVerification } from '@/money/addresses/verification';
import { isLightningNetwork } from '@/store/constants/networks';

/** The network on which the customer begins: the coin's own, where it can be sent. */
export function proposedNetwork(networks: readonly CurrencyNetwork[]): string | undefined {
  const sendable = networks.filter(({ send }) => send);
  return (sendable.find(({ native_network }) => native_network) ?? sendable[0])?.network.code;
}

/**
 * As the codes of tills and other wallets write it: "bitcoin:bc1…?amount=0.5". Only the coin's own are read: without its
 * prefix an address of Bitcoin's can pass for one of Litecoin's.
 */
const paymentLinks: Partial<Record<string, RegExp>> = {
  BTC: /^(?:bitcoin|lightning):([^?]*)(.*)/i,
  LTC: /^litecoin:([^?]*)/i,
  DOGE: /^dogecoin:([^?]*)/i,
};

/** What a typed or scanned text gives as the address. Tills put both of Bitcoin's networks into one code. */
export function addressIn(text: string, currency: string, network?: string): string {
  const [, address, query = ''] = paymentLinks[currency]?.exec(text) ?? [];
  const invoice = isLightningNetwork(network) && /[?&]lightning=([^&]+)/i.exec(query)?.[1];
  return invoice || address || text;
}

/** What an invoice asks for in plain digits; nothing where the payer chooses. */
export function invoiceAmount({ invoice_data }: AddressVerification): string | undefined {
  const amount = toDecimal(invoice_data?.amount ?? '');
  return amount.gt(0) ? plainText(amount.toFixed()) : undefined;
}

type NextScreen = 'SendCryptoErrorInvoice' | 'SendCryptoConfirm' | 'SendAmountLN' | 'SendCryptoAmount';

/** Where an accepted destination leads. */
export function screenAfterAddress(
  verification: AddressVerification,
  { fee, network }: CurrencyNetwork,
  balance: string,
): NextScreen {
  const amount = invoiceAmount(verification);
  if (amount)
    return toDecimal(balance).gt(toDecimal(fee).plus(amount))
      ? 'SendCryptoConfirm'
      : 'SendCryptoErrorInvoice';
  return isLightningNetwork(network.code) ? 'SendAmountLN' : 'SendCryptoAmount';
}

/** Whether a currency with so many decimals has such an amount. */
export function isSendable(amount: string, decimals: number): boolean {
  const value = toDecimal(amount);
  return value.isFinite() && value.gt(0) && value.decimalPlaces() <= decimals;
}

/** A send: what the customer confirms, and what goes to the back end. */
export interface SendOrder {
  currency: string;
  address: string;
  /** Plain digits. */
  amount: string;
  fee: string;
  total: string;
  network: CurrencyNetwork['network'];
  networkName: string;
  /** Only on networks that have one. */
  memo: string;
  description: string;
}

/** The smallest part of a coin that is sent. */
const LEAST = '0.00000001';

/** What coins are worth. Money that was typed for them reads as it was, as long as it buys just as many. */
export function worthOfCoins(amount: string, rate: string, typed?: string): string {
  const bought = toDecimal(typed).div(toDecimal(rate));
  const isStillSo = bought.minus(toDecimal(amount)).abs().lt(LEAST);
  return typed && isStillSo ? typed : String(cryptoToFiat(amount, rate));
}

interface Asked {
  currency: string;
  address: string;
  amount: string;
  memo?: string;
  ln_invoice_desc?: string;
}

/** Nothing for an amount that is none. */
export function createOrder(asked: Asked, record: CurrencyNetwork): SendOrder | undefined {
  const amount = toDecimal(asked.amount);
  if (!amount.isFinite() || amount.lt(0)) return undefined;
  const fee = toDecimal(record.fee);
  return {
    currency: asked.currency,
    address: asked.address,
    amount: asked.amount.trim() ? plainText(asked.amount.trim()) : '0',
    fee: record.fee,
    total: amount.plus(fee.isFinite() ? fee : 0).toFixed(),
    network: record.network,
    networkName: networkName(record),
    // With a blank or a sign that copying has taken along, the coins would reach nobody.
    memo: record.network.use_memo ? cleanTyped(asked.memo ?? '') : '',
    description: asked.ln_invoice_desc ?? '',
  };
}

export const bodyOf = (order: SendOrder, otp_code?: string) => ({
  address_to: order.address,
  currency: order.currency,
  amount: order.amount,
  gateway: 'crypto',
  txn_type: 'SEND',
  gateway_data: {
    network: order.network.code,
    ...(order.memo && { memo_id: order.memo }),
    ...(order.description && { ln_invoice_desc: order.description }),
  },
  ...(otp_code && { otp_code }),
  network_fee: order.fee,
});
