import { toDecimal } from '@zelto/core-library';
import { isNumericAmount } from '../amounts';
import type { CurrencyNetwork } from './networks';

/** Converts a value to a decimal. Returns 0 if the value is missing or unreadable. */
const toDecimalOrZero = (value: unknown) => {
  const decimal = toDecimal(value ?? '');
  return decimal.isFinite() ? decimal : toDecimal(0);
};

/** Returns how much of a balance can be sent after the network fee; 0 if the fee is unknown. */
export function getAvailableToSend(balance: string, fee: string): string {
  if (!isNumericAmount(fee)) return '0';
  const available = toDecimalOrZero(balance).minus(fee);
  return available.gt(0) ? available.toFixed() : '0';
}

export type AmountProblem = { kind: 'minimum' | 'maximum'; bound: string } | { kind: 'balance' };

interface TransferAmount {
  /** In the transferred currency, as plain digits. */
  amount: string;
  network: Pick<CurrencyNetwork, 'min_amount' | 'max_amount'>;
  /** The balance that pays. It must cover the amount and the fee. Left out for incoming money. */
  source?: { balance: string; fee: string };
  /** Whether a limit of 0 means that there is no limit. */
  isZeroUnlimited?: boolean;
}

/** Returns the first reason why an amount can't be transferred over a network. */
export function findAmountProblem({
  amount,
  network,
  source,
  isZeroUnlimited = false,
}: TransferAmount): AmountProblem | undefined {
  const requestedAmount = toDecimalOrZero(amount);
  /** Returns undefined if there is no limit. */
  const getLimit = (limit: string | null) => {
    if (!limit || !toDecimal(limit).isFinite()) return undefined;
    return isZeroUnlimited && toDecimal(limit).lte(0) ? undefined : limit;
  };
  const minimum = getLimit(network.min_amount);
  const maximum = getLimit(network.max_amount);
  if (minimum && requestedAmount.lt(minimum)) return { kind: 'minimum', bound: minimum };
  if (maximum && requestedAmount.gt(maximum)) return { kind: 'maximum', bound: maximum };
  if (!source) return undefined;

  const totalCost = requestedAmount.plus(toDecimalOrZero(source.fee));
  return totalCost.gt(toDecimalOrZero(source.balance)) ? { kind: 'balance' } : undefined;
}

/**
 * Returns every reason why an amount can't be sent over Lightning, in the order in which customers read them.
 * A limit of 0 means that there is no limit. If the network lacks one of its limits, nothing is checked here: the
 * confirmation compares the amount with the balance.
 */
export function findLightningProblems({ amount, network, source }: TransferAmount): AmountProblem[] {
  const { min_amount, max_amount } = network;
  if (min_amount === null || max_amount === null) return [];
  const checks = [
    { network: { min_amount, max_amount: null } },
    { network: { min_amount: null, max_amount: null }, source },
    { network: { min_amount: null, max_amount } },
  ];
  return checks.flatMap((check) => findAmountProblem({ amount, isZeroUnlimited: true, ...check }) ?? []);
}

/** Returns the translation key of a warning if the fee takes the whole balance or at least half of it. */
export function getFeeWarningKey({
  balance,
  fee,
  isLightning,
}: {
  balance: string;
  fee: string;
  isLightning?: true;
}) {
  const feeAmount = toDecimalOrZero(fee);
  const balanceAmount = toDecimalOrZero(balance);
  if (balanceAmount.lte(feeAmount)) return 'send_crypto_balance_insufficient_to_fee' as const;
  // For Lightning, the fee is compared with half of the balance that is left after the fee.
  const comparedBalance = isLightning ? balanceAmount.minus(feeAmount) : balanceAmount;
  const isFeeHigh = feeAmount.gte(comparedBalance.div(2));
  return isFeeHigh ? ('send_crypto_fee_is_high' as const) : undefined;
}
