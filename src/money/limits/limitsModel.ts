import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountField';
import type { BalanceEntry } from '@/store/slices/balance';
import type { ActionLimit, GatewayLimits } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';
import { getAmounts, SWAP_GATEWAY, type SwapQuote } from '../quotes/swapModel';

export const findLimit = (
  limits: GatewayLimits[],
  gateway: string,
  action: string,
): ActionLimit | undefined =>
  limits.find((entry) => entry.gateway === gateway)?.actions.find((entry) => entry.action === action);

const AMOUNT_LIMITS = [
  { field: 'daily_amount', textKey: 'swap_error_daily_amount_limit_exceeded' },
  { field: 'monthly_amount', textKey: 'swap_error_monthly_amount_limit_exceeded' },
  { field: 'annual_amount', textKey: 'swap_error_annual_amount_limit_exceeded' },
] as const;
const COUNT_LIMITS = [
  { field: 'daily_qty', textKey: 'swap_error_daily_qty_limit_exceeded' },
  { field: 'monthly_qty', textKey: 'swap_error_monthly_qty_limit_exceeded' },
  { field: 'annual_qty', textKey: 'swap_error_annual_qty_limit_exceeded' },
] as const;

/** The limits of an operation that isn't listed, because it isn't allowed at all. */
const NOTHING_ALLOWED: Pick<ActionLimit, 'currency' | 'limits' | 'remaining'> = {
  currency: '',
  limits: { min_amount: 0, max_amount: 0, daily_amount: 0, monthly_amount: 0, annual_amount: 0 },
  remaining: { daily_amount: 0, monthly_amount: 0, annual_amount: 0 },
};

/** An empty list hasn't loaded yet. Its rules are then checked only by the back end. */
interface CustomerData {
  limits: GatewayLimits[];
  balances: BalanceEntry[];
  rates: Rate[];
}

interface BrokenRule {
  /** Translation key of the message. */
  textKey: string;
  /** The allowed amount, in the quote's `from_currency`. */
  amount?: Decimal;
}

/** Returns the first rule that a quoted trade breaks: a limit, or the balance. */
export function findBrokenRule(quote: SwapQuote, customerData: CustomerData): BrokenRule | undefined {
  const paidAmount = toDecimal(getAmounts(quote).amount_from);
  return findExceededLimit(quote, paidAmount, customerData) ?? checkBalance(quote, paidAmount, customerData);
}

/** Returns the first limit that the trade exceeds. The order decides which one the customer is told of. */
function findExceededLimit(
  quote: SwapQuote,
  paidAmount: Decimal,
  { limits, rates }: CustomerData,
): BrokenRule | undefined {
  if (limits.length === 0) return undefined;
  const limit = findLimit(limits, SWAP_GATEWAY, quote.action) ?? NOTHING_ALLOWED;
  const { min_amount, max_amount } = limit.limits;
  const remaining = limit.remaining ?? {};
  const unitValue = getUnitValue(quote, limit.currency, rates);
  /** Converts a limit to `from_currency`. Returns undefined if there is no limit, which is sent as -1. */
  const convertLimit = (limitAmount?: number) =>
    (limitAmount ?? -1) < 0 ? undefined : toDecimal(limitAmount).div(unitValue);

  const decimals = getPrecision(quote.from_currency);
  const minimum = convertLimit(min_amount);
  if (minimum && paidAmount.lt(minimum)) {
    return { textKey: 'swap_error_min_limit', amount: minimum.toDecimalPlaces(decimals, Decimal.ROUND_UP) };
  }
  const upperLimits = [
    { limitAmount: max_amount, textKey: 'swap_error_max_limit' },
    ...AMOUNT_LIMITS.map(({ field, textKey }) => ({ limitAmount: remaining[field], textKey })),
  ];
  for (const { limitAmount, textKey } of upperLimits) {
    const maximum = convertLimit(limitAmount);
    if (!maximum || paidAmount.lte(maximum)) continue;
    return { textKey, amount: maximum.toDecimalPlaces(decimals, Decimal.ROUND_DOWN) };
  }
  return COUNT_LIMITS.find(({ field }) => remaining[field] === 0);
}

/** Returns the value of one unit of `from_currency` in the limits' currency: 1 if both are the same. */
function getUnitValue(quote: SwapQuote, limitCurrency: string, rates: Rate[]): string {
  if (quote.action === 'SWAP') return quote.rate_usd;
  const rate = rates.find(({ ticker }) => ticker === `${quote.from_currency}_${limitCurrency}`)?.sell_rate;
  if (rate && Number(rate) > 0) return rate;
  // Some coins have a price only in the quote.
  return (quote.action === 'SELL' && quote.sell_rate) || '1';
}

function checkBalance(
  quote: SwapQuote,
  paidAmount: Decimal,
  { balances }: CustomerData,
): BrokenRule | undefined {
  const balance = balances.find(({ currency }) => currency === quote.from_currency)?.amount ?? 0;
  const isExceeded = balances.length > 0 && paidAmount.gt(balance);
  return isExceeded ? { textKey: 'transactions_swap_error_balance' } : undefined;
}

type LimitsLeft = 'enough' | 'little' | 'none';

/** If at most this part of a limit is left, the customer is warned. */
const WARNING_SHARE = 0.2;
const LIMIT_FIELDS = [
  'daily_amount',
  'monthly_amount',
  'annual_amount',
  'daily_qty',
  'monthly_qty',
  'annual_qty',
] as const;

/** Returns what is left of the limit closest to being used up. An unreadable number causes no warning. */
export function getRemainingLimits(limit: ActionLimit | undefined): LimitsLeft {
  const { limits, remaining } = limit ?? {};
  if (!limits || !remaining) return 'enough';
  const remainingShares = LIMIT_FIELDS.map((field) => Number(remaining[field]) / Number(limits[field]));
  const smallestShare = Math.min(...remainingShares);
  if (smallestShare === 0) return 'none';
  return smallestShare <= WARNING_SHARE ? 'little' : 'enough';
}
