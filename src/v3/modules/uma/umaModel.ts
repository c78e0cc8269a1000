import { Decimal, toDecimal } from '@zelto/core-library';
import { takeFee } from '@/money/fees';

/** A currency that the recipient can receive. */
interface UmaCurrency {
  code: string;
  /** Of one unit, in bitcoin. */
  rate: number;
  min_amount: number;
  max_amount: number;
}

/** A payment as the service holds it; the amounts are there once it has been quoted. */
export interface UmaPay {
  uuid: string;
  handle: string;
  currencies: UmaCurrency[];
  from_amount: string;
  from_currency: string;
  to_amount: string;
  to_currency: string;
  /** What the other side takes of a hundred units, in bitcoin. */
  external_fee: string;
  expires_at: string;
}

const DECIMALS = 8;
const LEAST_IN_USD = 0.01;

/** Prices in the account's money; nothing where there is none. */
interface Prices {
  bitcoin: string | undefined;
  sendCurrency: string | undefined;
}

/** A price of 0 is none either. */
const known = (price: string | number | undefined): Decimal | undefined => {
  const value = toDecimal(price ?? '');
  return value.isFinite() && value.gt(0) ? value : undefined;
};

/** What the recipient's amount costs, in the currency that pays it: by way of bitcoin and the account's money. */
export function calculateAmountToSend(
  amount: string,
  currency: UmaCurrency | undefined,
  prices: Prices,
): string | undefined {
  const [rate, bitcoin, price] = [currency?.rate, prices.bitcoin, prices.sendCurrency].map(known);
  if (!rate || !bitcoin || !price) return undefined;
  return toDecimal(amount || 0)
    .times(rate)
    .times(bitcoin)
    .div(price)
    .toDecimalPlaces(DECIMALS, Decimal.ROUND_UP)
    .toFixed();
}

interface Wish {
  /** Plain digits, in what the recipient receives. */
  amount: string;
  currency: UmaCurrency | undefined;
  /** What that costs; nothing while there is no price. */
  estimate: string | undefined;
  /** Nothing while it isn't known. */
  balance: string | undefined;
  /** Dollars for a bitcoin. */
  bitcoinInUsd: string | undefined;
}

type AmountVerdict = { type: 'Default' | 'Success' } | { type: 'Error'; errorKey: string; bound?: number };

/** Whether the amount can be sent. What can't be judged yet can't be sent either, and is no fault of the customer. */
export function validateAmount({ amount, currency, estimate, balance, bitcoinInUsd }: Wish): AmountVerdict {
  const wanted = toDecimal(amount || 0);
  if (!wanted.gt(0) || !currency || estimate === undefined || balance === undefined)
    return { type: 'Default' };
  const inUsd = known(bitcoinInUsd)?.times(currency.rate).times(wanted);
  const fault = (errorKey: string, bound?: number): AmountVerdict => ({ type: 'Error', errorKey, bound });
  if (inUsd?.lt(LEAST_IN_USD)) return fault('uma_complete_amount_input_error_min_amount_usd');
  if (wanted.lt(currency.min_amount))
    return fault('uma_complete_amount_input_error_min_amount', currency.min_amount);
  if (wanted.gt(currency.max_amount))
    return fault('uma_complete_amount_input_error_max_amount', currency.max_amount);
  if (toDecimal(estimate).gt(balance)) return fault('uma_complete_amount_input_error_insufficient_balance');
  return { type: 'Success' };
}

/** What a quoted payment costs, for its confirmation. Nothing where the service hasn't told enough. */
export function describeQuote(pay: UmaPay) {
  const { from_amount, to_amount, to_currency, external_fee, currencies } = pay;
  const rate = known(currencies.find(({ code }) => code === to_currency)?.rate);
  const percentage = rate && external_fee ? toDecimal(external_fee).div(rate) : undefined;
  const received = known(to_amount);
  return {
    price: received && toDecimal(from_amount).div(received).toSignificantDigits(DECIMALS).toFixed(),
    percentage: percentage?.toDecimalPlaces(2).toFixed(),
    fee: received && percentage && takeFee(received, percentage, 'coins').fee.toFixed(),
  };
}

/** Addresses at the exchange itself are paid by their payment handle, free of charge. */
export const isOwnAddress = (address: string, domain: string): boolean => address.includes(`@${domain}`);
