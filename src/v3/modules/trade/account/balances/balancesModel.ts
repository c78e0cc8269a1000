import { Decimal, toDecimal } from '@zelto/core-library';
import type { TradeBalance } from '@/store/slices/zeltoTrade';

export type BalanceTab = 'available' | 'inUse';

type Conversion = TradeBalance['conversions'][number];

/** Returns the value of a balance in another currency; undefined if the market sends no conversion to it. */
export const worthIn = (balance: TradeBalance, currency: string | undefined): Conversion | undefined =>
  balance.currency_code === currency
    ? balance
    : balance.conversions.find(({ currency_code }) => currency_code === currency);

/**
 * Returns the totals of the account in the reference currency. A total is undefined if the account holds
 * other coins and none of them has a price in that currency.
 */
export function totalsIn(balances: readonly TradeBalance[], reference: string | undefined) {
  const sum = (field: 'available_amount' | 'locked_amount') => {
    const held = balances.filter((balance) => !toDecimal(balance[field]).isZero());
    const others = held.filter(({ currency_code }) => currency_code !== reference);
    if (others.length > 0 && !others.some((balance) => worthIn(balance, reference))) return undefined;
    const worths = held.map((balance) => worthIn(balance, reference)?.[field] ?? 0);
    return worths.reduce<Decimal>((total, worth) => total.plus(toDecimal(worth)), new Decimal(0)).toFixed();
  };
  return { totalBalanceInFiat: sum('available_amount'), totalLockedBalanceInFiat: sum('locked_amount') };
}

interface Choice {
  tab: BalanceTab;
  search: string;
  hidesEmpty: boolean;
  reference: string | undefined;
}

/** The rows of a tab, the most valuable first. */
export function shownBalances(
  balances: readonly TradeBalance[],
  { tab, search, hidesEmpty, reference }: Choice,
): TradeBalance[] {
  const value = (balance: TradeBalance) => toDecimal(worthIn(balance, reference)?.available_amount ?? 0);
  const wanted = search.trim().toLowerCase();
  return balances
    .filter((balance) => balance.currency_code.toLowerCase().includes(wanted))
    .filter((balance) => {
      if (tab === 'inUse') return toDecimal(balance.locked_amount).gt(0);
      return !hidesEmpty || !toDecimal(balance.available_amount).isZero();
    })
    .sort((one, other) => value(other).comparedTo(value(one)));
}

/** Update from the live feed. Its conversions have the field `amount` instead of `available_amount`. */
export interface BalanceUpdate {
  balances?: (Pick<TradeBalance, 'currency_code' | 'available_amount' | 'locked_amount'> & {
    conversions?: Conversion[];
  })[];
}

/**
 * Returns the balances after an update. Balances that the update doesn't contain stay the same, and new
 * currencies aren't added.
 */
export function mergeBalanceUpdate(
  held: readonly TradeBalance[],
  { balances: updates = [] }: BalanceUpdate,
  reference: string | undefined,
): TradeBalance[] {
  return held.map((balance) => {
    const fresh = updates.find(({ currency_code }) => currency_code === balance.currency_code);
    if (!fresh) return balance;
    const freshConversion = fresh.conversions?.find(({ currency_code }) => currency_code === reference);
    return {
      ...balance,
      available_amount: fresh.available_amount,
      locked_amount: fresh.locked_amount,
      conversions: balance.conversions.map((conversion) =>
        freshConversion && conversion.currency_code === reference
          ? {
              ...conversion,
              available_amount: freshConversion.amount ?? freshConversion.available_amount,
              locked_amount: freshConversion.locked_amount,
            }
          : conversion,
      ),
    };
  });
}
