import { Decimal, toDecimal } from '@zelto/core-library';
import type { TradeBalance } from '@/store/slices/zeltoTrade';

export type BalanceTab = 'available' | 'inUse';

type Conversion = TradeBalance['conversions'][number];

/** Returns the value of a balance in another currency; undefined if the market sends no conversion to it. */
export const getConversion = (balance: TradeBalance, currency: string | undefined): Conversion | undefined =>
  balance.currency_code === currency
    ? balance
    : balance.conversions.find(({ currency_code }) => currency_code === currency);

/**
 * Returns the totals of the account in the reference currency. A total is undefined if the account holds
 * other coins and none of them has a price in that currency.
 */
export function calculateTotals(balances: readonly TradeBalance[], reference: string | undefined) {
  const sum = (field: 'available_amount' | 'locked_amount') => {
    const nonZeroBalances = balances.filter((balance) => !toDecimal(balance[field]).isZero());
    const otherCoins = nonZeroBalances.filter(({ currency_code }) => currency_code !== reference);
    const hasPrices = otherCoins.some((balance) => getConversion(balance, reference));
    if (otherCoins.length > 0 && !hasPrices) return undefined;
    const worths = nonZeroBalances.map((balance) => getConversion(balance, reference)?.[field] ?? 0);
    return worths.reduce<Decimal>((total, worth) => total.plus(toDecimal(worth)), new Decimal(0)).toFixed();
  };
  return { totalBalanceInFiat: sum('available_amount'), totalLockedBalanceInFiat: sum('locked_amount') };
}

interface Choice {
  tab: BalanceTab;
  search: string;
  shouldHideEmpty: boolean;
  reference: string | undefined;
}

/** The rows of a tab. Those whose available amount is worth most come first, in both tabs. */
export function getVisibleBalances(
  balances: readonly TradeBalance[],
  { tab, search, shouldHideEmpty, reference }: Choice,
): TradeBalance[] {
  const getWorth = (balance: TradeBalance) =>
    toDecimal(getConversion(balance, reference)?.available_amount ?? 0);
  const searchText = search.trim().toLowerCase();
  return balances
    .filter((balance) => balance.currency_code.toLowerCase().includes(searchText))
    .filter((balance) => {
      if (tab === 'inUse') return toDecimal(balance.locked_amount).gt(0);
      return !shouldHideEmpty || !toDecimal(balance.available_amount).isZero();
    })
    .sort((a, b) => getWorth(b).comparedTo(getWorth(a)));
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
  currentBalances: readonly TradeBalance[],
  { balances: updates = [] }: BalanceUpdate,
  reference: string | undefined,
): TradeBalance[] {
  return currentBalances.map((balance) => {
    const update = updates.find(({ currency_code }) => currency_code === balance.currency_code);
    if (!update) return balance;
    const newConversion = update.conversions?.find(({ currency_code }) => currency_code === reference);
    return {
      ...balance,
      available_amount: update.available_amount,
      locked_amount: update.locked_amount,
      conversions: balance.conversions.map((conversion) => {
        if (!newConversion || conversion.currency_code !== reference) return conversion;
        return {
          ...conversion,
          available_amount: newConversion.amount ?? newConversion.available_amount,
          locked_amount: newConversion.locked_amount,
        };
      }),
    };
  });
}
