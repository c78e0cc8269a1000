import { type Decimal, toDecimal } from '@zelto/core-library';
import type { BalanceEntry } from '@/store/slices/balance';
import type { ActionLimit, GatewayLimits } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';
import { amountsOf, SWAP_GATEWAY, type SwapQuote } from '../quotes/swapModel';

export const findLimit = (
  limits: GatewayLimits[],
  gateway: string,
  action: string,
): ActionLimit | undefined =>
  limits.find((entry) => entry.gateway === gateway)?.actions.find((entry) => entry.action === action);

const AMOUNTS = [
  { left: 'daily_amount', textKey: 'swap_error_daily_amount_limit_exceeded' },
  { left: 'monthly_amount', textKey: 'swap_error_monthly_amount_limit_exceeded' },
  { left: 'annual_amount', textKey: 'swap_error_annual_amount_limit_exceeded' },
] as const;
const COUNTS = [
  { left: 'daily_qty', textKey: 'swap_error_daily_qty_limit_exceeded' },
  { left: 'monthly_qty', textKey: 'swap_error_monthly_qty_limit_exceeded' },
  { left: 'annual_qty', textKey: 'swap_error_annual_qty_limit_exceeded' },
] as const;

/** Used for an operation that the limits don't list, because it isn't allowed at all. */
const NOTHING_ALLOWED: Pick<ActionLimit, 'currency' | 'limits' | 'remaining'> = {
  currency: '',
  limits: { min_amount: 0, max_amount: 0, daily_amount: 0, monthly_amount: 0, annual_amount: 0 },
  remaining: { daily_amount: 0, monthly_amount: 0, annual_amount: 0 },
};

/** An empty list hasn't loaded yet. Its check is then left to the back end. */
interface KnownOfCustomer {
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
export function findBrokenRule(promise: SwapQuote, customerData: KnownOfCustomer): BrokenRule | undefined {
  const paidAmount = toDecimal(amountsOf(promise).amount_from);
  return brokenLimit(promise, paidAmount, customerData) ?? brokenBalance(promise, paidAmount, customerData);
}

/** Returns the first limit that the trade breaks. The order decides which one the customer is told of. */
function brokenLimit(
  promise: SwapQuote,
  paidAmount: Decimal,
  { limits, rates }: KnownOfCustomer,
): BrokenRule | undefined {
  if (limits.length === 0) return undefined;
  const limit = findLimit(limits, SWAP_GATEWAY, promise.action) ?? NOTHING_ALLOWED;
  const { min_amount, max_amount } = limit.limits;
  const remaining = limit.remaining ?? {};
  const unitValue = valueInLimits(promise, limit.currency, rates);
  const bound = (figure?: number) => ((figure ?? -1) < 0 ? undefined : toDecimal(figure).div(unitValue));

  const least = bound(min_amount);
  if (least && paidAmount.lt(least)) return { textKey: 'swap_error_min_limit', amount: least };
  const most = [
    { figure: max_amount, textKey: 'swap_error_max_limit' },
    ...AMOUNTS.map(({ left, textKey }) => ({ figure: remaining[left], textKey })),
  ];
  for (const { figure, textKey } of most) {
    const amount = bound(figure);
    if (amount && paidAmount.gt(amount)) return { textKey, amount };
  }
  return COUNTS.find(({ left }) => remaining[left] === 0);
}

/** Returns the value of one unit of `from_currency` in the limits' currency: 1 if both are the same. */
function valueInLimits(promise: SwapQuote, currency: string, rates: Rate[]): string {
  if (promise.action === 'SWAP') return promise.rate_usd;
  const listed = rates.find(({ ticker }) => ticker === `${promise.from_currency}_${currency}`)?.sell_rate;
  if (listed && Number(listed) > 0) return listed;
  // Some coins have a price only in the quote.
  return (promise.action === 'SELL' && promise.sell_rate) || '1';
}

function brokenBalance(promise: SwapQuote, paidAmount: Decimal, { balances }: KnownOfCustomer) {
  const balance = balances.find(({ currency }) => currency === promise.from_currency)?.amount ?? 0;
  const isBroken = balances.length > 0 && paidAmount.gt(balance);
  return isBroken ? { textKey: 'transactions_swap_error_balance' } : undefined;
}

type LimitsLeft = 'enough' | 'little' | 'none';

const LITTLE = 0.2;
const FIGURES = [
  'daily_amount',
  'monthly_amount',
  'annual_amount',
  'daily_qty',
  'monthly_qty',
  'annual_qty',
] as const;

/** Returns what is left of the limit closest to being used up. An unreadable figure causes no warning. */
export function getRemainingLimits(limit: ActionLimit | undefined): LimitsLeft {
  const { limits, remaining } = limit ?? {};
  if (!limits || !remaining) return 'enough';
  const smallest = Math.min(...FIGURES.map((figure) => Number(remaining[figure]) / Number(limits[figure])));
  if (smallest === 0) return 'none';
  return smallest <= LITTLE ? 'little' : 'enough';
}
