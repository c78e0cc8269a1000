import { CurrencyActionTypes, CurrencyTypes } from '@/app/shared/currencyKinds';
import { isBalanceMoreThanDust } from '@/money/amounts';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { SWAP_GATEWAY } from '@/money/quotes/swapModel';
import type { BalanceEntry } from '@/store/slices/balance';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { CurrencySwapType } from './swapEntry';

const { BUY, SELL, SWAP } = CurrencyActionTypes;

interface Question {
  /** The side for which a currency is chosen, and the currency on the other one. */
  side: CurrencySwapType;
  other: string | undefined;
  search: string;
  balances: readonly BalanceEntry[];
  currencies: readonly CurrencyInfo[];
  pairs: readonly CurrencyPairInfo[];
}

export interface SwapSection {
  titleKey: string;
  rows: { balance: BalanceEntry; info: CurrencyInfo }[];
}

const isFiat = ({ type }: CurrencyInfo) => type === CurrencyTypes.FIAT;

export const canBeExchanged = ({ actions }: CurrencyInfo): boolean =>
  hasEnabledAction(actions, [BUY, SELL, SWAP], SWAP_GATEWAY);

/** Whether `from` can be exchanged for `to` at the moment. */
export function canBeExchangedFor(
  from: CurrencyInfo,
  to: CurrencyInfo,
  pairs: readonly CurrencyPairInfo[],
): boolean {
  const isTraded = (ticker: string, action: string) =>
    hasEnabledAction(pairs.find((pair) => pair.ticker === ticker)?.actions ?? [], [action], SWAP_GATEWAY);
  // Exchanging fiat money for a coin is a purchase, and a coin for fiat money a sale. Fiat money can't be
  // exchanged for other fiat money.
  if (isFiat(from) && isFiat(to)) return false;
  if (isFiat(from)) return isTraded(`${to.ticker}_${from.ticker}`, BUY);
  if (isFiat(to)) return isTraded(`${from.ticker}_${to.ticker}`, SELL);
  return [from, to].every(({ actions }) => hasEnabledAction(actions, [SWAP], SWAP_GATEWAY));
}

/**
 * Returns the currencies that can be exchanged with the one on the other side. Those that the customer holds
 * come first.
 */
export function swapSections({ side, other, search, balances, currencies, pairs }: Question): SwapSection[] {
  const infos = new Map(currencies.map((currency) => [currency.ticker, currency]));
  const opposite = other === undefined ? undefined : infos.get(other);
  const fits = (info: CurrencyInfo): boolean => {
    if (!opposite) return canBeExchanged(info);
    const [from, to] = side === 'FROM' ? [info, opposite] : [opposite, info];
    return canBeExchanged(info) && canBeExchangedFor(from, to, pairs);
  };

  // Some responses leave out currencies of which the customer has none, so those are added.
  const held = new Set(balances.map(({ currency }) => currency));
  const others = currencies.filter(({ ticker }) => !held.has(ticker));
  const all = [...balances, ...others.map(({ ticker }) => ({ currency: ticker, amount: '0', pending: '0' }))];
  const rows = all.flatMap((balance) => {
    const info = infos.get(balance.currency);
    const isSought = balance.currency !== other && balance.currency.includes(search.toUpperCase());
    return info && isSought && fits(info) ? [{ balance, info }] : [];
  });
  const owned = rows.filter(({ balance }) => isBalanceMoreThanDust(balance.amount));
  return [
    { titleKey: 'swap_currencies_with_balance_item_title', rows: owned },
    {
      titleKey: 'swap_currencies_without_balance_item_title',
      rows: rows.filter((row) => !owned.includes(row)),
    },
  ].filter((section) => section.rows.length > 0);
}
