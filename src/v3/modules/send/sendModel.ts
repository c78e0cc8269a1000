import { Decimal, toDecimal, toPlainDigits } from '@zelto/core-library';
import { cleanInput } from '@/lib/core/strings';
import { type CurrencyNetwork, getAmountScreen } from '@/money/addresses/networks';
import type { AddressVerification } from '@/money/addresses/verification';
import { DIGITS_OF_COINS } from '@/money/useMoneyFormat';
import { isLightningNetwork } from '@/store/constants/networks';

/** Returns the code of the preselected network: the coin's native one, or else the first that can send. */
export function getDefaultNetworkCode(networks: readonly CurrencyNetwork[]): string | undefined {
  const native = networks.find(({ native_network }) => native_network);
  return (native ?? networks.find(({ send }) => send))?.network.code;
}

/**
 * Matches the payment links that shops and other wallets put into QR codes, such as
 * "bitcoin:bc1…?amount=0.5". Only links of the chosen coin are read: without "bitcoin:", a Bitcoin address
 * could be accepted as a Litecoin one.
 */
const paymentLinks: Partial<Record<string, RegExp>> = {
  BTC: /^(?:bitcoin|lightning):([^?]*)(.*)/i,
  LTC: /^litecoin:([^?]*)/i,
  DOGE: /^dogecoin:([^?]*)/i,
};

/**
 * Returns the address in a typed or scanned text. Shops may put a Bitcoin address and a Lightning invoice
 * into one QR code; `network` decides which of them is returned.
 */
export function extractAddress(text: string, currency: string, network?: string): string {
  const [, address, query = ''] = paymentLinks[currency]?.exec(text) ?? [];
  const invoice = isLightningNetwork(network) && /[?&]lightning=([^&]+)/i.exec(query)?.[1];
  return invoice || address || text;
}

/** How many decimals the amount of an invoice can have in bitcoin: down to a thousandth of a satoshi. */
const DIGITS_OF_INVOICES = 11;

/**
 * Returns the amount that an invoice asks for, in plain digits; undefined if the payer chooses it. Invoices may
 * ask for fractions of a satoshi, which can't be sent, so the amount is rounded up.
 */
export function getInvoiceAmount({ invoice_data }: AddressVerification): string | undefined {
  // The back end may send an inexact number, such as 0.30000000000000004, which must not cost a satoshi more.
  const exactAmount = toDecimal(invoice_data?.amount ?? '').toDecimalPlaces(DIGITS_OF_INVOICES);
  const amount = exactAmount.toDecimalPlaces(DIGITS_OF_COINS, Decimal.ROUND_UP);
  return amount.gt(0) ? toPlainDigits(amount.toFixed()) : undefined;
}

/** Returns the screen that follows once the address has been accepted. */
export function getScreenAfterAddress(
  verification: AddressVerification,
  { fee, network }: CurrencyNetwork,
  balance: string,
) {
  const amount = getInvoiceAmount(verification);
  if (amount)
    return toDecimal(balance).gt(toDecimal(fee).plus(amount))
      ? 'SendCryptoConfirm'
      : 'SendCryptoErrorInvoice';
  return getAmountScreen(network.code);
}

/** Whether the amount is positive and has no more than `decimals` decimals. */
export function isSendableAmount(amount: string, decimals: number): boolean {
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
  /**
   * Names the receiver's account at an exchange, on networks where many customers share an address. Everyone
   * can read it. Empty on networks without memos.
   */
  memo: string;
  /** The reason that the customer has typed for a Lightning payment. Sent as `ln_invoice_desc`. */
  reason: string;
}

interface SendParams {
  currency: string;
  address: string;
  amount: string;
  memo?: string;
  ln_invoice_desc?: string;
}

/** Creates the order for a send. Returns undefined if the amount is negative or not a finite number. */
export function createOrder(params: SendParams, networkInfo: CurrencyNetwork): SendOrder | undefined {
  const amount = toDecimal(params.amount);
  if (!amount.isFinite() || amount.lt(0)) return undefined;
  const fee = toDecimal(networkInfo.fee);
  return {
    currency: params.currency,
    address: params.address,
    amount: params.amount.trim() ? toPlainDigits(params.amount.trim()) : '0',
    fee: networkInfo.fee,
    total: amount.plus(fee.isFinite() ? fee : 0).toFixed(),
    network: networkInfo.network,
    // Copying can add blanks and invisible characters. With them, the coins wouldn't reach the receiver.
    memo: networkInfo.network.use_memo ? cleanInput(params.memo ?? '') : '',
    reason: params.ln_invoice_desc ?? '',
  };
}

export const buildSendRequest = (order: SendOrder, otp_code?: string) => ({
  address_to: order.address,
  currency: order.currency,
  amount: order.amount,
  gateway: 'crypto',
  txn_type: 'SEND',
  gateway_data: {
    network: order.network.code,
    ...(order.memo && { memo_id: order.memo }),
    ...(order.reason && { ln_invoice_desc: order.reason }),
  },
  ...(otp_code && { otp_code }),
  network_fee: order.fee,
});
