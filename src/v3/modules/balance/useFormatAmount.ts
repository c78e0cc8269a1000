import { type FormatAmountOptions, formatAmount } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import { formatPrice } from '@/lib/core/appHelpers';
import type { RootState } from '@/store/rootReducer';
import { homeCountrySelector } from './services/accountSelectors';

/** Amounts as the customer's bank writes them. The profile that says how may arrive after the first drawing. */
export function useFormatAmount() {
  const language = useSelector(({ user }: RootState) => user.data?.language);
  const country = useSelector(homeCountrySelector);
  const locale = language || (country === 'BR' ? 'pt-BR' : `es-${country}`);
  return (options: FormatAmountOptions) => formatAmount({ locale, ...options });
}

/** A share in percent, all of its digits: "1,41 %". */
export function useFormatPercentage() {
  const country = useSelector(homeCountrySelector);
  return (value: number | string) => formatPrice({ value, isFiat: true, symbol: '%', country });
}
