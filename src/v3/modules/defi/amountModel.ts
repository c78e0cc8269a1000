import { cutDecimals, type Decimal, plainText, toDecimal } from '@zelto/core-library';
import { endpoints } from '@/api/endpoints';
import { takeFee } from '@/money/fees';
import { removeFirstWord } from '@/money/yields/defiModel';
import { TYPES } from '@/store/constants/defiTypes';
import type { DefiInvestment, DefiProvider, DefiTransactionType } from '@/store/slices/defi';

const DECIMALS_FOR_CRYPTO = 8;

/** Writes an amount with exactly eight decimals. Further decimals are truncated. */
export const amountFormat = (amount: string | number): string =>
  cutDecimals(plainText(amount), DECIMALS_FOR_CRYPTO);

/** Whether an amount is the whole balance. Trailing zeros make no difference. */
const isEverything = (amount: string, balance: string): boolean =>
  toDecimal(amountFormat(amount)).eq(amountFormat(balance));

/** Returns undefined if a limit is missing or 0, which both mean that there is no limit. */
const limitOf = (limit: string | number | null | undefined): Decimal | undefined => {
  const known = toDecimal(limit ?? 0);
  return known.gt(0) ? known : undefined;
};

interface Question {
  /** Unformatted, such as `1234.5`. */
  amount: string;
  balance: string;
  isCashin: boolean;
  investment?: Pick<DefiInvestment, 'limits'>;
  opportunity?: Pick<DefiProvider, 'limits'>;
}

export interface AmountProblem {
  messageKey: 'the_max_amount_is' | 'the_min_amount_is' | 'the_min_investment_required' | 'no_enough_balance';
  /** The bound that the message names. */
  bound?: string;
}

/**
 * Lists the reasons why an amount can't be deposited or withdrawn. For deposits, the minimum applies only to
 * the first one: later ones can be smaller.
 */
export function validateAmount({
  amount,
  balance,
  isCashin,
  investment,
  opportunity,
}: Question): AmountProblem[] {
  const wanted = toDecimal(amount);
  if (!amount || !wanted.isFinite()) return [];
  const least = limitOf(opportunity?.limits?.min_invest);
  const bound = least?.toString() ?? '0';
  const problems: AmountProblem[] = [];
  if (isCashin) {
    const most = limitOf(investment ? investment.limits?.max_increase : opportunity?.limits?.max_invest);
    if (most?.lt(wanted)) problems.push({ messageKey: 'the_max_amount_is', bound: most.toString() });
    if (!investment && least?.gt(wanted)) problems.push({ messageKey: 'the_min_amount_is', bound });
  } else {
    const spare = limitOf(investment?.limits?.max_decrease ?? Number.POSITIVE_INFINITY);
    // `max_decrease` is also 0 if the investment is no larger than the minimum. No part of it can be
    // withdrawn then, so the minimum decides.
    const isTooMuch = spare ? spare.lt(wanted) : least?.gt(toDecimal(balance).minus(wanted));
    if (isTooMuch && !isEverything(amount, balance)) {
      // If the coin is no longer offered, the minimum is unknown: `max_decrease` tells what has to stay.
      const rest = least ?? toDecimal(balance).minus(spare ?? 0);
      problems.push({ messageKey: 'the_min_investment_required', bound: rest.toString() });
    }
  }
  if (wanted.gt(balance)) problems.push({ messageKey: 'no_enough_balance' });
  return problems;
}

export const canContinue = (question: Question): boolean => {
  const wanted = toDecimal(question.amount);
  return wanted.isFinite() && wanted.gt(0) && validateAmount(question).length === 0;
};

/** Estimates what an amount earns in a year, less the service fee. */
export function estimateYear(amount: string, { apy, fees }: Pick<DefiProvider, 'apy' | 'fees'>): Decimal {
  return toDecimal(amount)
    .times(toDecimal(apy).minus(toDecimal(fees?.service ?? 0)))
    .div(100);
}

interface Withdrawal {
  /** As the customer typed it. `balance` is what the investment held at that time. */
  amount: string;
  balance: string;
  /** The investment as it is now. */
  investment?: Partial<Pick<DefiInvestment, 'crypto_amount' | 'carry_fee'>>;
}

/**
 * Calculates what a withdrawal takes from the investment and what the customer receives. If the customer
 * withdraws everything, this includes yields that were added after the amount was typed.
 */
export function withdrawalOf({ amount, balance, investment }: Withdrawal) {
  const held = amountFormat(investment?.crypto_amount ?? 0);
  const isAll = isEverything(amount, balance) || isEverything(amount, held);
  const taken = isAll ? held : amount;
  const { rest: received, fee } = takeFee(taken, investment?.carry_fee ?? 0, 'coins');
  const left = toDecimal(held).minus(taken);
  /** Whether the investment no longer holds enough, since coins were withdrawn elsewhere meanwhile. */
  const isTooMuch = left.lt(0) || toDecimal(taken).isZero();
  return { isAll, taken, received, fee, left, isTooMuch };
}

interface Order extends Withdrawal {
  isCashin: boolean;
  crypto: string;
  protocol: string;
  investment?: Pick<DefiInvestment, 'id'> & Withdrawal['investment'];
}

interface DefiRequest {
  url: string;
  body: Record<string, string | number | boolean>;
  transactionType: DefiTransactionType;
}

/** Builds the request. Returns undefined for a withdrawal without an investment. */
export function requestOf(order: Order): DefiRequest | undefined {
  const { isCashin, amount, crypto, protocol, investment } = order;
  if (!investment) {
    const body = {
      currency: removeFirstWord(crypto),
      provider: protocol.toUpperCase(),
      crypto_amount: Number(amount),
    };
    return isCashin
      ? { url: endpoints.getDefiInvestments, body, transactionType: TYPES.INVESTMENT }
      : undefined;
  }
  const id = String(investment.id);
  if (isCashin) {
    return {
      url: endpoints.getDefiIncrementInvestment,
      body: { investment: id, crypto_amount: Number(amount) },
      transactionType: TYPES.INCREMENT_INVESTMENT,
    };
  }
  const { isAll, received } = withdrawalOf(order);
  return {
    url: endpoints.getDeFiRemoveAndDecrementInvestment,
    body: { investment: id, crypto_amount: received.toNumber(), complete_withdrawal: isAll },
    transactionType: isAll ? TYPES.REMOVE_INVESTMENT : TYPES.DECREMENT_INVESTENT,
  };
}
