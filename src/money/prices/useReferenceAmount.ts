import { useSelector } from 'react-redux';
import { ratesDataSelector, referenceCurrencySelector } from '@/store/selectors';
import { unitsFor, worthOf } from './pricesModel';

interface Amount {
  /** An unformatted number, such as "1234.5". */
  amount: string;
  currency: string;
}

/**
 * Returns a function that converts an amount into the customer's reference currency. It returns undefined
 * without a rate, or if the amount is in that currency already.
 */
export function useReferenceAmount() {
  const reference = useSelector(referenceCurrencySelector);
  const rates = useSelector(ratesDataSelector);
  const sellRate = (ticker: string) => rates.find((rate) => rate.ticker === ticker)?.sell_rate;

  return ({ amount, currency }: Amount): (Amount & { isConverted: true }) | undefined => {
    if (!reference || currency === reference) return undefined;
    const value =
      worthOf(amount, sellRate(`${currency}_${reference}`)) ??
      unitsFor(amount, sellRate(`${reference}_${currency}`));
    return value && Number(value) > 0 ? { amount: value, currency: reference, isConverted: true } : undefined;
  };
}
