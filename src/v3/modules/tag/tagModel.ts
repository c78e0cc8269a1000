import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountMask';
import { worthOf } from '@/money/prices/pricesModel';
import type { BalanceEntry } from '@/store/slices/balance';
import type { ActionLimit } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';
import type { TagContact } from '@/store/slices/tag';

const HANDLE_LENGTH = { min: 6, max: 30 };

export const nameOf = ({ first_name, last_name }: TagContact): string =>
  [first_name, last_name].filter(Boolean).join(' ');

/** Returns the translation key of the reason why a text, exactly as typed, can't be a recipient's handle. */
export function findRecipientProblem(text: string, ownHandle: string | null | undefined): string | undefined {
  if (text === '') return undefined;
  if (text === ownHandle) return 'zelto_tag_select_user_same_tag_error';
  if (text.length < HANDLE_LENGTH.min) return 'zelto_tag_select_user_min_length_error';
  if (text.length > HANDLE_LENGTH.max) return 'zelto_tag_select_user_max_length_error';
  return undefined;
}

/** The rules for a new handle. If it breaks several, the customer is told the first one. */
const HANDLE_RULES = [
  { holds: /^[0-9a-z.]{6,30}$/, errorKey: 'edit_zelto_tag_introduce_valid_tag' },
  { holds: /^(?!.*\.\.)/, errorKey: 'edit_zelto_tag_consecutive_dots' },
  { holds: /[a-z]/, errorKey: 'edit_zelto_tag_introduce_one_letter_min' },
  { holds: /^[^.].*[^.]$/, errorKey: 'edit_zelto_tag_cant_start_end_with_dot' },
];

const REFUSALS = [
  { status: 409, errorKey: 'edit_zelto_tag_existing_tag' },
  { status: 429, errorKey: 'edit_zelto_tag_max_intent_block' },
];

/**
 * Returns the translation key of the reason why the back end refused a handle, by the status of the response.
 */
export const refusalOf = (status: number | undefined): string | undefined =>
  REFUSALS.find((refusal) => refusal.status === status)?.errorKey;

/** Returns the translation key of the first rule that a new handle breaks. */
export const findHandleProblem = (handle: string): string | undefined =>
  HANDLE_RULES.find(({ holds }) => !holds.test(handle))?.errorKey;

interface TagCurrencyRow extends BalanceEntry {
  /** The price of one unit in the account's money; undefined if there is none. */
  rateFiat: Rate | undefined;
  /** The value of the whole balance in the account's money; undefined without a price. */
  worth: string | undefined;
  /** Whether the balance is worth nothing or, without a price, is zero. */
  isEmpty: boolean;
}

interface Held {
  tickers: readonly string[];
  balances: readonly BalanceEntry[];
  rates: readonly Rate[];
  local: string;
  /** The rate for the account's own currency, with a price of 1. */
  sameRate: Rate;
}

/** Returns the balances that can be sent, those worth nothing last. */
export function tagCurrencyRows({ tickers, balances, rates, local, sameRate }: Held): TagCurrencyRow[] {
  const rows = tickers.flatMap((ticker) => {
    const balance = balances.find(({ currency }) => currency === ticker);
    if (!balance) return [];
    const rateFiat = ticker === local ? sameRate : rates.find((rate) => rate.ticker === `${ticker}_${local}`);
    const value = worthOf(balance.amount, rateFiat?.buy_rate);
    const worth = value && toDecimal(value).toFixed(getPrecision(local));
    const isEmpty = Number(worth ?? balance.amount) === 0;
    return [{ ...balance, rateFiat, worth, isEmpty }];
  });
  return [...rows.filter(({ isEmpty }) => !isEmpty), ...rows.filter(({ isEmpty }) => isEmpty)];
}

interface Gift {
  /** Plain digits of the currency that is sent. */
  amount: string;
  balance: string;
  limits: ActionLimit['limits'] | undefined;
  /** The price of one unit in the currency of the limits; undefined if there is none. */
  rate: string | number | undefined;
}

type TagTransferProblem = { errorKey: string; bound?: string };

/** Returns why the amount can't be sent. The limits are in the account's money. */
export function findTagTransferProblem({
  amount,
  balance,
  limits,
  rate,
}: Gift): TagTransferProblem | undefined {
  const wanted = toDecimal(amount);
  const inCoins = (limit = -1) =>
    limit === -1 || !Number(rate)
      ? undefined
      : toDecimal(limit)
          .div(rate ?? 1)
          .toDecimalPlaces(8, Decimal.ROUND_DOWN);
  const minimum = inCoins(limits?.min_amount);
  const maximum = inCoins(limits?.max_amount);
  if (wanted.isZero()) return undefined;
  if (minimum && wanted.lt(minimum))
    return { errorKey: 'the_min_amount_send_crypto_is', bound: minimum.toFixed() };
  if (maximum && wanted.gt(maximum))
    return { errorKey: 'the_max_amount_send_crypto_is', bound: maximum.toFixed() };
  return wanted.gt(balance) ? { errorKey: 'no_enough_balance' } : undefined;
}
