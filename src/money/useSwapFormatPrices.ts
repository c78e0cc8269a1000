import { createSelector } from '@reduxjs/toolkit';
import { useSelector } from 'react-redux';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { formatNumber } from '@/lib/core/numberFormats';
import { useNumberStyle } from '@/lib/core/useNumberStyle';
import { currenciesSelector } from '@/store/selectors';
import { isAmountKnown, UNKNOWN } from './amounts';

const localMoneysSelector = createSelector(
  [currenciesSelector],
  (currencies) =>
    new Set(currencies?.filter(({ type }) => type === CurrencyTypes.FIAT).map(({ ticker }) => ticker)),
);

export interface MovingAmount {
  /** Plain digits. */
  value: string | number | null | undefined;
  currency: string;
  withTicker?: boolean;
}

/** Writes what is about to move, with every digit that counts: quotes, limits, fees. */
export function useSwapFormatPrices() {
  const localMoneys = useSelector(localMoneysSelector);
  useNumberStyle();
  const format = ({ value, currency, withTicker = true }: MovingAmount): string => {
    if (!isAmountKnown(value)) return UNKNOWN;
    const text = formatNumber(
      value,
      localMoneys.has(currency) ? 'fiatFormatWithoutTicker' : 'cryptoExtFormat',
    );
    return withTicker ? `${text} ${currency}` : text;
  };
  return { format };
}
