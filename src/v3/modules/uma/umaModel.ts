import { Decimal, toDecimal } from '@zelto/core-library';
import { calculateFee } from '@/money/fees';

/** A currency that the recipient can receive. */
interface UmaCurrency {
  code: string;
  /** Price of one unit in bitcoin. */
  rate: number;
  min_amount: number;
  max_amount: number;
}

/** A payment as the back end describes it. The amounts are empty until the payment has a quote. */
export interface UmaPay {
  uuid: string;
  handle: string;
  currencies: UmaCurrency[];
  from_amount: string;
  from_currency: string;
  to_amount: string;
  to_currency: string;
  /** The fee that the recipient's service takes for a hundred units, in bitcoin. */
  external_fee: string;
  expires_at: string;
}

const DECIMALS = 8;
const MIN_AMOUNT_USD = 0.01;

/** Prices in the account's own currency; undefined if there is none. */
interface Prices {
  bitcoin: string | undefined;
  sendCurrency: string | undefined;
}

/** Converts a price or an amount to a decimal, or to undefined if it is missing or 0. */
const toPositiveDecimal = (value: string | number | undefined): Decimal | undefined => {
  const decimal = toDecimal(value ?? '');
  return decimal.isFinite() && decimal.gt(0) ? decimal : undefined;
};

/**
 * Returns what the recipient's amount costs in the currency that pays, converted by way of bitcoin and the
 * account's own currency.
 */
export function calculateAmountToSend(
  amount: string,
  currency: UmaCurrency | undefined,
  prices: Prices,
): string | undefined {
  const priceInBitcoin = toPositiveDecimal(currency?.rate);
  const bitcoinPrice = toPositiveDecimal(prices.bitcoin);
  const sendCurrencyPrice = toPositiveDecimal(prices.sendCurrency);
  if (!priceInBitcoin || !bitcoinPrice || !sendCurrencyPrice) return undefined;
  return toDecimal(amount || 0)
    .times(priceInBitcoin)
    .times(bitcoinPrice)
    .div(sendCurrencyPrice)
    .toDecimalPlaces(DECIMALS, Decimal.ROUND_UP)
    .toFixed();
}

interface AmountToValidate {
  /** In plain digits, in the currency that the recipient gets. */
  amount: string;
  currency: UmaCurrency | undefined;
  /** What the amount costs; undefined without a price. */
  estimate: string | undefined;
  /** Undefined until the balance is known. */
  balance: string | undefined;
  /** Price of one bitcoin in US dollars. */
  bitcoinInUsd: string | undefined;
}

type AmountValidation = { type: 'Default' | 'Success' } | { type: 'Error'; errorKey: string; bound?: number };

/**
 * Checks whether the amount can be sent. While data is missing the result is "Default": the amount can't be
 * sent, but no error is shown.
 */
export function validateAmount({
  amount,
  currency,
  estimate,
  balance,
  bitcoinInUsd,
}: AmountToValidate): AmountValidation {
  const toAmount = toDecimal(amount || 0);
  if (!toAmount.gt(0) || !currency || estimate === undefined || balance === undefined)
    return { type: 'Default' };

  const amountInUsd = toPositiveDecimal(bitcoinInUsd)?.times(currency.rate).times(toAmount);
  const createError = (errorKey: string, bound?: number): AmountValidation => ({
    type: 'Error',
    errorKey,
    bound,
  });
  if (amountInUsd?.lt(MIN_AMOUNT_USD)) return createError('uma_complete_amount_input_error_min_amount_usd');
  if (toAmount.lt(currency.min_amount))
    return createError('uma_complete_amount_input_error_min_amount', currency.min_amount);
  if (toAmount.gt(currency.max_amount))
    return createError('uma_complete_amount_input_error_max_amount', currency.max_amount);
  if (toDecimal(estimate).gt(balance))
    return createError('uma_complete_amount_input_error_insufficient_balance');
  return { type: 'Success' };
}

/** Returns the price and the fee of a quote for the confirmation. What can't be calculated is undefined. */
export function describeQuote(pay: UmaPay) {
  const { from_amount, to_amount, to_currency, external_fee, currencies } = pay;
  const currency = currencies.find(({ code }) => code === to_currency);
  const priceInBitcoin = toPositiveDecimal(currency?.rate);
  const percentage = priceInBitcoin && external_fee ? toDecimal(external_fee).div(priceInBitcoin) : undefined;
  const toAmount = toPositiveDecimal(to_amount);
  return {
    price: toAmount && toDecimal(from_amount).div(toAmount).toSignificantDigits(DECIMALS).toFixed(),
    percentage: percentage?.toDecimalPlaces(2).toFixed(),
    // In `to_currency`, but with the decimals of bitcoin, in which the recipient's service takes the fee.
    fee: toAmount && percentage && calculateFee(toAmount, percentage, 'BTC').fee.toFixed(),
  };
}

/**
 * Whether the address belongs to a customer of the exchange. Such customers can be paid free of charge by
 * their payment handle.
 */
export const isZeltoAddress = (address: string, domain: string): boolean => address.includes(`@${domain}`);
