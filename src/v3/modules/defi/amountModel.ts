import { cutDecimals, type Decimal, plainText, toDecimal } from '@zelto/core-library';
import { endpoints } from '@/api/endpoints';
import { takeFee } from '@/money/fees';
import { removeFirstWord } from '@/money/yields/defiModel';
import { TYPES } from '@/store/constants/defiTypes';
import type { DefiInvestment, DefiProvider, DefiTransactionType } from '@/store/slices/defi';

const DECIMALS_FOR_CRYPTO = 8;

/** Exactly eight decimals, the rest cut off. */
export const amountFormat = (amount: string | number): string =>
  cutDecimals(plainText(amount), DECIMALS_FOR_CRYPTO);

/** Whether an amount is the whole balance, however many zeros either was written with. */
const isEverything = (amount: string, balance: string): boolean =>
  toDecimal(amountFormat(amount)).eq(amountFormat(balance));

/** An absent limit and one of 0 hold nobody back. */
const limitOf = (limit: string | number | null | undefined): Decimal | undefined => {
  const known = toDecimal(limit ?? 0);
  return known.gt(0) ? known : undefined;
};

interface Question {
  /** Plain digits. */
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

/** Why so much can't be moved. The minimum is what an investment begins with: more can be added bit by bit. */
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
    // Nothing can be spared of an investment that is no larger than the minimum: its limit is 0, too.
    const isTooMuch = spare ? spare.lt(wanted) : least?.gt(toDecimal(balance).minus(wanted));
    if (isTooMuch && !isEverything(amount, balance)) {
      // What is offered no more tells no minimum, but something has to stay all the same.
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

/** What an amount would earn in a year, less what the service takes. */
export function estimateYear(amount: string, { apy, fees }: Pick<DefiProvider, 'apy' | 'fees'>): Decimal {
  return toDecimal(amount)
    .times(toDecimal(apy).minus(toDecimal(fees?.service ?? 0)))
    .div(100);
}

interface Withdrawal {
  /** As it was typed, and what there was then. */
  amount: string;
  balance: string;
  /** What the customer has there now. */
  investment?: Partial<Pick<DefiInvestment, 'crypto_amount' | 'carry_fee'>>;
}

/** What a withdrawal takes and brings. Whoever wanted everything gets what has come to it since, too. */
export function withdrawalOf({ amount, balance, investment }: Withdrawal) {
  const held = amountFormat(investment?.crypto_amount ?? 0);
  const isAll = isEverything(amount, balance) || isEverything(amount, held);
  const taken = isAll ? held : amount;
  const { rest: received, fee } = takeFee(taken, investment?.carry_fee ?? 0, 'coins');
  const left = toDecimal(held).minus(taken);
  /** Too little is left there: it was withdrawn elsewhere meanwhile. */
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

/** What is sent for a deposit or a withdrawal. Nothing where there is nothing to withdraw from. */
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
