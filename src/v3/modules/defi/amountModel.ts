import { type Decimal, toDecimal, toPlainDigits, truncateDecimals } from '@zelto/core-library';
import { endpoints } from '@/api/endpoints';
import { calculateFee } from '@/money/fees';
import { removeFirstWord } from '@/money/yields/defiModel';
import { TYPES } from '@/store/constants/defiTypes';
import type { DefiInvestment, DefiProvider, DefiTransactionType } from '@/store/slices/defi';

const DECIMALS_FOR_CRYPTO = 8;

/** Writes an amount with exactly eight decimals. Further decimals are truncated. */
export const amountFormat = (amount: string | number): string =>
  truncateDecimals(toPlainDigits(amount), DECIMALS_FOR_CRYPTO);

/** Whether an amount is the whole balance. Trailing zeros make no difference. */
const isWholeBalance = (amount: string, balance: string): boolean =>
  toDecimal(amountFormat(amount)).eq(amountFormat(balance));

/**
 * Returns undefined if a limit is missing or 0, which both count as no limit. `max_increase` is also 0 if the
 * investment is full. The back end then refuses the deposit.
 */
const parseLimit = (limit: string | number | null | undefined): Decimal | undefined => {
  const parsedLimit = toDecimal(limit ?? 0);
  return parsedLimit.gt(0) ? parsedLimit : undefined;
};

interface AmountInput {
  /** Unformatted, such as `1234.5`. */
  amount: string;
  balance: string;
  isCashin: boolean;
  investment?: Pick<DefiInvestment, 'limits'>;
  opportunity?: Pick<DefiProvider, 'limits'>;
}

export interface AmountProblem {
  messageKey: 'the_max_amount_is' | 'the_min_amount_is' | 'the_min_investment_required' | 'no_enough_balance';
  /** The minimum or maximum amount that the message mentions. */
  bound?: string;
}

function findDepositProblems({ amount, investment, opportunity }: AmountInput): AmountProblem[] {
  const parsedAmount = toDecimal(amount);
  const maximum = parseLimit(investment ? investment.limits?.max_increase : opportunity?.limits?.max_invest);
  // Only the first deposit has a minimum.
  const minimum = investment ? undefined : parseLimit(opportunity?.limits?.min_invest);
  const problems: AmountProblem[] = [];
  if (maximum?.lt(parsedAmount))
    problems.push({ messageKey: 'the_max_amount_is', bound: maximum.toString() });
  if (minimum?.gt(parsedAmount))
    problems.push({ messageKey: 'the_min_amount_is', bound: minimum.toString() });
  return problems;
}

function findWithdrawalProblems({ amount, balance, investment, opportunity }: AmountInput): AmountProblem[] {
  const parsedAmount = toDecimal(amount);
  const minInvestment = parseLimit(opportunity?.limits?.min_invest);
  const maxWithdrawal = parseLimit(investment?.limits?.max_decrease ?? Number.POSITIVE_INFINITY);
  // A `max_decrease` of 0 can mean that there is no limit, or that the investment is no larger than the
  // minimum and can only be withdrawn as a whole. So if it is 0, the minimum is checked instead.
  const isTooMuch = maxWithdrawal
    ? maxWithdrawal.lt(parsedAmount)
    : minInvestment?.gt(toDecimal(balance).minus(parsedAmount));
  if (!isTooMuch || isWholeBalance(amount, balance)) return [];
  // If the coin is no longer offered, the minimum is unknown. `max_decrease` then shows how much has to stay
  // invested.
  const requiredBalance = minInvestment ?? toDecimal(balance).minus(maxWithdrawal ?? 0);
  return [{ messageKey: 'the_min_investment_required', bound: requiredBalance.toString() }];
}

/** Lists the reasons why an amount can't be deposited or withdrawn. */
export function validateAmount(input: AmountInput): AmountProblem[] {
  const parsedAmount = toDecimal(input.amount);
  if (!input.amount || !parsedAmount.isFinite()) return [];
  const problems = input.isCashin ? findDepositProblems(input) : findWithdrawalProblems(input);
  if (parsedAmount.gt(input.balance)) problems.push({ messageKey: 'no_enough_balance' });
  return problems;
}

export const isAmountValid = (input: AmountInput): boolean => {
  const parsedAmount = toDecimal(input.amount);
  return parsedAmount.isFinite() && parsedAmount.gt(0) && validateAmount(input).length === 0;
};

/** Estimates what an amount earns in a year, less the service fee. */
export function estimateYearlyYield(
  amount: string,
  { apy, fees }: Pick<DefiProvider, 'apy' | 'fees'>,
): Decimal {
  const netPercentage = toDecimal(apy).minus(toDecimal(fees?.service ?? 0));
  return toDecimal(amount).times(netPercentage).div(100);
}

interface Withdrawal {
  coin: string;
  /** As the customer typed it. */
  amount: string;
  /** What the investment held when the amount was typed, with eight decimals. */
  balance: string;
  /** The investment as it is now. */
  investment?: Partial<Pick<DefiInvestment, 'crypto_amount' | 'carry_fee'>>;
}

/**
 * Calculates what is withdrawn from the investment and what the customer receives. The investment is closed
 * only if the amount is the same text as the balance, as after "Use all my balance". Yields that were added
 * since are then withdrawn too.
 */
export function calculateWithdrawal({ coin, amount, balance, investment }: Withdrawal) {
  const invested = amountFormat(investment?.crypto_amount ?? 0);
  const isFullWithdrawal = amount === balance;
  const withdrawn = isFullWithdrawal ? invested : amount;
  const { rest: received, fee } = calculateFee(withdrawn, investment?.carry_fee ?? 0, coin);
  const remaining = toDecimal(invested).minus(withdrawn);
  /** Whether the investment no longer holds enough, for example after a withdrawal on another device. */
  const isTooMuch = remaining.lt(0) || toDecimal(withdrawn).isZero();
  return { isFullWithdrawal, withdrawn, received, fee, remaining, isTooMuch };
}

interface Order extends Omit<Withdrawal, 'coin'> {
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
export function buildDefiRequest(order: Order): DefiRequest | undefined {
  const { isCashin, amount, protocol, investment } = order;
  const coin = removeFirstWord(order.crypto);
  if (!investment) {
    if (!isCashin) return undefined;
    return {
      url: endpoints.getDefiInvestments,
      body: { currency: coin, provider: protocol.toUpperCase(), crypto_amount: Number(amount) },
      transactionType: TYPES.INVESTMENT,
    };
  }

  const investmentId = String(investment.id);
  if (isCashin) {
    return {
      url: endpoints.getDefiIncrementInvestment,
      body: { investment: investmentId, crypto_amount: Number(amount) },
      transactionType: TYPES.INCREMENT_INVESTMENT,
    };
  }
  const { isFullWithdrawal, received } = calculateWithdrawal({ ...order, coin });
  return {
    url: endpoints.getDeFiRemoveAndDecrementInvestment,
    body: {
      investment: investmentId,
      crypto_amount: received.toNumber(),
      complete_withdrawal: isFullWithdrawal,
    },
    transactionType: isFullWithdrawal ? TYPES.REMOVE_INVESTMENT : TYPES.DECREMENT_INVESTENT,
  };
}
