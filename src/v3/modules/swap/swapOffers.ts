import { CurrencyActionTypes, CurrencyTypes } from '@/app/shared/currencyKinds';
import { isBalanceMoreThanDust } from '@/money/amounts';
import { hasEnabledAction } from '@/money/currencies/currenciesModel';
import { SWAP_GATEWAY } from '@/money/quotes/swapModel';
import type { BalanceEntry } from '@/store/slices/balance';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { CurrencySwapType } from './swapEntry';

const { BUY, SELL, SWAP } = CurrencyActionTypes;

interface SwapSectionsOptions {
  /** The side for which a currency is chosen. */
  side: CurrencySwapType;
  /** The currency on the other side. */
  otherCurrency: string | undefined;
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
function canBeExchangedFor(
  from: CurrencyInfo,
  to: CurrencyInfo,
  pairs: readonly CurrencyPairInfo[],
): boolean {
  const isPairActionEnabled = (ticker: string, action: string) => {
    const pair = pairs.find((candidate) => candidate.ticker === ticker);
    return hasEnabledAction(pair?.actions ?? [], [action], SWAP_GATEWAY);
  };
  // Exchanging fiat money for a coin is a purchase, and a coin for fiat money a sale. Fiat money can't be
  // exchanged for other fiat money.
  if (isFiat(from) && isFiat(to)) return false;
  if (isFiat(from)) return isPairActionEnabled(`${to.ticker}_${from.ticker}`, BUY);
  if (isFiat(to)) return isPairActionEnabled(`${from.ticker}_${to.ticker}`, SELL);
  return [from, to].every(({ actions }) => hasEnabledAction(actions, [SWAP], SWAP_GATEWAY));
}

/**
 * Returns the currencies that can be exchanged with the one on the other side. Those that the customer holds
 * come first.
 */
export function getSwapSections(options: SwapSectionsOptions): SwapSection[] {
  const { side, otherCurrency, search, balances, currencies, pairs } = options;
  const infos = new Map(currencies.map((currency) => [currency.ticker, currency]));
  const otherInfo = otherCurrency === undefined ? undefined : infos.get(otherCurrency);
  const isExchangeable = (info: CurrencyInfo): boolean => {
    if (!canBeExchanged(info)) return false;
    if (!otherInfo) return true;
    return side === 'FROM'
      ? canBeExchangedFor(info, otherInfo, pairs)
      : canBeExchangedFor(otherInfo, info, pairs);
  };

  const searchText = search.trim().toUpperCase();
  const rows = balances.flatMap((balance) => {
    const info = infos.get(balance.currency);
    const isMatch = balance.currency !== otherCurrency && balance.currency.includes(searchText);
    return info && isMatch && isExchangeable(info) ? [{ balance, info }] : [];
  });

  const ownedRows = rows.filter(({ balance }) => isBalanceMoreThanDust(balance.amount));
  const otherRows = rows.filter((row) => !ownedRows.includes(row));
  return [
    { titleKey: 'swap_currencies_with_balance_item_title', rows: ownedRows },
    { titleKey: 'swap_currencies_without_balance_item_title', rows: otherRows },
  ].filter((section) => section.rows.length > 0);
}
