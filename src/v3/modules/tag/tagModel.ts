import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountField';
import { calculateWorth } from '@/money/prices/pricesModel';
import type { BalanceEntry } from '@/store/slices/balance';
import type { ActionLimit } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';

const HANDLE_LENGTH = { min: 6, max: 30 };

/** Returns the translation key of the reason why a text can't be a recipient's handle. */
export function findRecipientProblem(text: string, ownHandle: string | null | undefined): string | undefined {
  if (text === '') return undefined;
  if (text === ownHandle) return 'zelto_tag_select_user_same_tag_error';
  if (text.length < HANDLE_LENGTH.min) return 'zelto_tag_select_user_min_length_error';
  if (text.length > HANDLE_LENGTH.max) return 'zelto_tag_select_user_max_length_error';
  return undefined;
}

/** The patterns that a new handle must match, in the order in which they are checked. */
const HANDLE_RULES = [
  { pattern: /^[0-9a-z.]{6,30}$/, errorKey: 'edit_zelto_tag_introduce_valid_tag' },
  { pattern: /^(?!.*\.\.)/, errorKey: 'edit_zelto_tag_consecutive_dots' },
  { pattern: /[a-z]/, errorKey: 'edit_zelto_tag_introduce_one_letter_min' },
  { pattern: /^[^.].*[^.]$/, errorKey: 'edit_zelto_tag_cant_start_end_with_dot' },
];

const REFUSALS = [
  { status: 409, errorKey: 'edit_zelto_tag_existing_tag' },
  { status: 429, errorKey: 'edit_zelto_tag_max_intent_block' },
];

/**
 * Returns the translation key of the reason why the back end refused a handle, by the status of the response.
 */
export const getRefusalKey = (status: number | undefined): string | undefined =>
  REFUSALS.find((refusal) => refusal.status === status)?.errorKey;

/** Returns the translation key of the first rule that a new handle breaks. */
export const findHandleProblem = (handle: string): string | undefined =>
  HANDLE_RULES.find(({ pattern }) => !pattern.test(handle))?.errorKey;

interface TagCurrencyRow extends BalanceEntry {
  /** The price of one unit in the account's money; undefined if there is none. */
  rateFiat: Rate | undefined;
  /** The value of the whole balance in the account's money; undefined without a price. */
  worth: string | undefined;
  /** Whether the balance is worth nothing or, without a price, is zero. */
  isEmpty: boolean;
}

interface TagCurrencyRowsOptions {
  tickers: readonly string[];
  balances: readonly BalanceEntry[];
  rates: readonly Rate[];
  localCurrency: string;
  /** The rate of the local currency to itself, with a price of 1. */
  localRate: Rate;
}

/** Returns the balances that can be sent, those worth nothing last. */
export function getTagCurrencyRows(options: TagCurrencyRowsOptions): TagCurrencyRow[] {
  const { tickers, balances, rates, localCurrency, localRate } = options;
  const rows = tickers.flatMap((ticker) => {
    const balance = balances.find(({ currency }) => currency === ticker);
    if (!balance) return [];
    const rateFiat =
      ticker === localCurrency
        ? localRate
        : rates.find((rate) => rate.ticker === `${ticker}_${localCurrency}`);
    const exactWorth = calculateWorth(balance.amount, rateFiat?.buy_rate);
    const worth = exactWorth && toDecimal(exactWorth).toFixed(getPrecision(localCurrency));
    const isEmpty = Number(worth ?? balance.amount) === 0;
    return [{ ...balance, rateFiat, worth, isEmpty }];
  });
  return [...rows.filter(({ isEmpty }) => !isEmpty), ...rows.filter(({ isEmpty }) => isEmpty)];
}

interface TagTransfer {
  /** Plain digits of the currency that is sent. */
  amount: string;
  balance: string;
  limits: ActionLimit['limits'] | undefined;
  /** The price of one unit in the currency of the limits; undefined if there is none. */
  rate: string | number | undefined;
}

type TagTransferProblem = { errorKey: string; bound?: string };

/** Stands for a missing bound in the limits of the back end. */
const NO_LIMIT = -1;

/** Returns why the amount can't be sent. The limits are in the account's money. */
export function findTagTransferProblem(transfer: TagTransfer): TagTransferProblem | undefined {
  const { balance, limits, rate } = transfer;
  const convertLimit = (limit = NO_LIMIT) =>
    limit === NO_LIMIT || !Number(rate)
      ? undefined
      : toDecimal(limit)
          .div(rate ?? 1)
          .toDecimalPlaces(8, Decimal.ROUND_DOWN);
  const minimum = convertLimit(limits?.min_amount);
  const maximum = convertLimit(limits?.max_amount);

  const amount = toDecimal(transfer.amount);
  if (amount.isZero()) return undefined;
  if (minimum && amount.lt(minimum))
    return { errorKey: 'the_min_amount_send_crypto_is', bound: minimum.toFixed() };
  if (maximum && amount.gt(maximum))
    return { errorKey: 'the_max_amount_send_crypto_is', bound: maximum.toFixed() };
  return amount.gt(balance) ? { errorKey: 'no_enough_balance' } : undefined;
}
